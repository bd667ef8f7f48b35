import { WEBSERVICE } from '../endpoints';

/** What addresses of the platform are made of. Anything else in one is a value: a name, a document, a token… */
const WORDS = new Set(Object.values(WEBSERVICE).flatMap((url) => url.split(/[/?&=]/)));
const VALUE = '*';

function hideValues(path: string): string {
  const [route, query] = path.split('?');
  const parts = route.split('/').map((part) => (WORDS.has(part) ? part : VALUE));
  const fields = query?.split('&').map((field) => `${field.split('=')[0]}=${VALUE}`);
  return parts.join('/') + (fields ? `?${fields.join('&')}` : '');
}

/** Only what a value is, so that a missing or wrong field shows. */
const describe = (_: string, value: unknown): unknown =>
  typeof value === 'string' || typeof value === 'number' ? typeof value : value;

/** What the platform is told of a call that broke there: how it was made, and nothing of whom it was about. */
export function traceError(method: string, url: string, body: unknown, requestId?: string): object {
  return {
    requestId,
    url: hideValues(url.replace(/^.*?\/api\//, '')),
    method,
    data: body === undefined ? null : JSON.stringify(body, describe),
  };
}
