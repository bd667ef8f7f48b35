/** Calls whose body or query holds a password, a token, a document or a card. */
const SECRET_CALLS = /\/(oauth|users|storeregister|branchs|addStoreToplace|bankAccount|payment|payment-accounts)(\/|\?|$)/;

/** What the platform is told of a call that broke there: never a secret. */
export function traceError(method: string, url: string, body: unknown, requestId?: string): object {
  const path = url.replace(/^.*?\/api\//, '');
  const secret = SECRET_CALLS.test(`/${path}`);
  return {
    requestId,
    url: secret ? path.split('?')[0] : path,
    method,
    data: secret || body === undefined ? null : JSON.stringify(body),
  };
}
