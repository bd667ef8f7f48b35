/*
 * Takes each HTTP request from raw bytes to the sent answer. A path is brought to one form and
 * matched to a route; what is neither API nor route goes to the built console. The rest is logged,
 * may meet a planted fault, and then passes the key check, the domain ticks, the access check and
 * the handler, in that order. Whatever these throw becomes a failed answer, so handlers refuse by
 * throwing.
 */
import { randomUUID } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import type { Fault, LoggedRequest, World } from '../world/world.ts';
import { Answer, malformed, Refusal, unauthorized } from './answers.ts';
import { Call } from './call.ts';
import { hostile } from './hostile.ts';
import { decodePart, type Router } from './router.ts';
import { serveApp } from './static.ts';

const apiBases = ['/proxy/webservice/prod/api/', '/api/'];
const largestBody = 30_000_000;

export interface Site {
  /**
   * Not readonly: a control route puts a new world here.
   */
  world: World;
  readonly router: Router;
  readonly appDir: string;
  readonly apiKey: string;
}

/** Answers one request: the API, the pages and files beside it, or the built console. */
export async function serve(site: Site, request: IncomingMessage, response: ServerResponse): Promise<void> {
  const method = request.method ?? 'GET';
  const url = new URL(request.url ?? '/', 'http://localhost');
  const base = apiBases.find((prefix) => url.pathname.startsWith(prefix));
  // Both bases end up as /api/, the form in which the router keeps its routes:
  // /proxy/webservice/prod/api/v1/x becomes /api/v1/x.
  const path = base ? `/api/${url.pathname.slice(base.length)}` : url.pathname;
  const match = site.router.find(method, path);
  if (!base && !match) {
    if (method !== 'GET' && method !== 'HEAD') return void response.writeHead(405).end();
    return serveApp(site.appDir, decodePart(url.pathname), response);
  }

  const logged: LoggedRequest = {
    method,
    path: path.replace(/^\/api\//, ''),
    query: queryOf(url.searchParams),
    headers: request.headers,
    body: undefined,
  };
  // Control calls stay out of the log, meet no faults and are not spoiled by the hostile scenario,
  // so they work whatever is being tried out.
  const control = path.startsWith('/__test/');
  // Logged before the body is read; body and status are filled in later on the same object. A
  // dropped request therefore stays in the log without a status.
  if (!control) log(site.world.requests, logged);

  let answer: Answer;
  try {
    logged.body = await readBody(request);
    const fault = control ? undefined : takeFault(site.world.faults, method, path + url.search);
    if (fault) await wait(fault.delayMs);
    if (fault?.drop) return void request.socket.destroy();
    // A fault with a status replaces the handler, so nothing in the world changes; one with a
    // delay alone goes on to the real answer.
    if (fault?.status !== undefined) {
      answer = new Answer(fault.status, fault.body);
    } else {
      // Checked before the 404, so an unknown API path without the key answers 401. Pages outside
      // the API bases need no key.
      if (base && request.headers['x-api-key'] !== site.apiKey) {
        throw unauthorized('Chave da API ausente ou inválida (X-Api-Key).');
      }
      if (!match) throw new Refusal(404, `Não há ${method} ${logged.path} nesta plataforma.`);
      for (const domain of site.world.domains) domain.tick?.(site.world);
      const call = new Call(site.world, request.headers, match.params, logged.query, logged.body);
      // Must come before the handler, which may read call.user. It is not awaited, so a check has
      // to throw at once rather than reject later.
      match.route.access(call);
      // Awaited inside the try, so that a rejected promise also reaches failed.
      const result = await match.route.handle(call);
      answer = result instanceof Answer ? result : new Answer(200, result);
    }
  } catch (error) {
    answer = failed(error);
  }
  logged.status = answer.status;
  send(response, site.world.scenario === 'hostile' && !control ? hostile(answer) : answer);
}

/** The older ones go, or a demonstration that runs for days would fill the memory. */
function log(requests: LoggedRequest[], request: LoggedRequest): void {
  requests.push(request);
  if (requests.length > 5000) requests.shift();
}

function failed(error: unknown): Answer {
  const requestId = randomUUID();
  // Only a Refusal shows its message to the client; other errors go to the console and answer 500
  // with just the id.
  if (error instanceof Refusal) return new Answer(error.status, { requestId, message: error.message, erros: error.erros });
  console.error(error);
  return new Answer(500, { requestId });
}

function send(response: ServerResponse, { status, body, headers }: Answer): void {
  // Text and bytes go out as they are and must bring their own Content-Type; other bodies become
  // JSON. The answer's headers come last and win over these defaults.
  const raw = typeof body === 'string' || body instanceof Uint8Array;
  response.writeHead(status, {
    'Cache-Control': 'no-store',
    'X-Content-Type-Options': 'nosniff',
    ...(body !== undefined && !raw && { 'Content-Type': 'application/json; charset=utf-8' }),
    ...headers,
  });
  response.end(body === undefined || raw ? body : JSON.stringify(body));
}

function takeFault(faults: Fault[], method: string, url: string): Fault | undefined {
  // The first match wins, and the path may match anywhere in the address, query included. Without
  // a match the index is -1 and the fault undefined.
  const index = faults.findIndex((fault) => (fault.method ?? method) === method && url.includes(fault.path));
  const fault = faults[index];
  // With times at 2 it strikes twice: the count falls to 1, then to 0, and it is removed.
  if (fault && --fault.times <= 0) faults.splice(index, 1);
  return fault;
}

function queryOf(params: URLSearchParams): Record<string, string | string[]> {
  const query: Record<string, string | string[]> = {};
  for (const name of new Set(params.keys())) {
    const values = params.getAll(name);
    // a=1&a=2&b=3 gives a list for a and a plain text for b.
    query[name] = values.length > 1 ? values : (values[0] ?? '');
  }
  return query;
}

async function readBody(request: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    // Counted while reading, so an oversized body is refused before it is all in memory.
    if (size > largestBody) throw new Refusal(413, 'Arquivo grande demais.');
    chunks.push(chunk);
  }
  // Decoded only once joined, since a character of several bytes may be split between chunks.
  const text = Buffer.concat(chunks).toString();
  // A request without a body is no error, though JSON.parse would throw on the empty text.
  if (text === '') return undefined;
  if (request.headers['content-type']?.includes('application/x-www-form-urlencoded')) {
    return queryOf(new URLSearchParams(text));
  }
  try {
    return JSON.parse(text) as unknown;
  } catch {
    throw malformed('O corpo da requisição não é JSON.');
  }
}
