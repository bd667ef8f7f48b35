import { startSandbox, type SandboxOptions } from '../sandbox.ts';

export interface Reply {
  status: number;
  /** The parsed body, `{}` when empty. */
  body: Record<string, unknown>;
  headers: Headers;
}

const client = `Basic ${btoa('console-sandbox:sandbox-secret')}`;

/** Noon of a Wednesday in the restaurants: tests hold on any day and at any hour. */
export const NOW = Date.parse('2026-03-11T12:00:00-03:00');

/** A running sandbox and the calls that the console makes, over real HTTP. */
export async function startClient(options?: SandboxOptions) {
  const sandbox = await startSandbox({ now: new Date(NOW).toISOString(), ...options });

  async function send(method: string, path: string, body?: unknown, headers: Record<string, string> = {}): Promise<Reply> {
    const form = body instanceof URLSearchParams;
    const response = await fetch(sandbox.url + path, {
      method,
      headers: { 'X-Api-Key': 'SANDBOXCHAVES', ...(!form && { 'Content-Type': 'application/json' }), ...headers },
      ...(body !== undefined && { body: form ? body : JSON.stringify(body) }),
    });
    const text = await response.text();
    const json = response.headers.get('content-type')?.includes('json');
    return {
      status: response.status,
      body: (json ? JSON.parse(text) : {}) as Record<string, unknown>,
      headers: response.headers,
    };
  }

  const token = (fields: Record<string, string>, authorization = client): Promise<Reply> =>
    send('POST', '/api/v1/oauth/token', new URLSearchParams({ client_type: 'partner', ...fields }), {
      Authorization: authorization,
    });
  const signIn = (who: string, password = 'console123'): Promise<Reply> =>
    token({ grant_type: 'password', username: `${who}@exemplo.com.br`, password });

  return {
    ...sandbox,
    send,
    token,
    signIn,
    refresh: (refreshToken: unknown) => token({ grant_type: 'refresh_token', refresh_token: String(refreshToken) }),
    signOut: (accessToken: unknown) =>
      send('DELETE', '/api/v1/oauth/token', undefined, {
        Authorization: client,
        RevokeAccessToken: String(accessToken),
      }),
    /** Calls the API with an access token. */
    call: (accessToken: unknown, method: string, path: string, body?: unknown) =>
      send(method, `/api/${path}`, body, { Authorization: `Bearer ${String(accessToken)}` }),
    /** Signs in and yields the API as that person sees it. */
    async as(who: string) {
      const { access_token: access } = (await signIn(who)).body;
      return (method: string, path: string, body?: unknown) => this.call(access, method, path, body);
    },
    control: (path: string, body?: unknown) => send(body === undefined ? 'GET' : 'POST', `/__test/${path}`, body),
    /** The newest message sent to an address. */
    async mailTo(address: string): Promise<{ link?: string; code?: string }> {
      const response = await fetch(`${sandbox.url}/__test/outbox`);
      const messages = (await response.json()) as { to: string; link?: string; code?: string }[];
      const message = messages.findLast(({ to }) => to === address);
      if (!message) throw new Error(`No message for ${address}`);
      return message;
    },
  };
}
