/*
 * Sends HTTP calls and turns what comes back into data or an `ApiError`. Each data call packs its
 * details into a `Request` and goes through `run`, which allows at most two tries: `attempt`
 * builds the headers and sends, and a refusal that a new token may cure leads to a refresh and one
 * more try. The token is shared by all requests, while staged headers go to the next request that
 * starts. A refresh needs `setUserService` to have been called; without it the second try goes out
 * with no refresh before it.
 */
import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../endpoints';
import { lastPress } from '../platform/last-press';
import { NetworkStatus } from '../platform/network-status';
import { textStore, windowStore } from '../platform/preferences';
import { API_BASE, AppSettings, Environment } from '../settings';
import { getIdFromLocationPath } from '../text/plain';
import { ApiError } from './api-error';
import { traceError } from './error-trace';
import { Headers, HttpAnswer, HttpHelper, HttpMethod } from './http-helper';

export interface Located<T> {
  location: string | undefined;
  data: T | undefined;
}

interface Request {
  method: HttpMethod;
  url: string;
  body?: unknown;
  /**
   * Kept with the request, so that a second try carries the same headers as the first.
   */
  staged: Headers;
  /** What it was sent with last. */
  token?: string;
  send: (headers: Headers) => Promise<HttpAnswer>;
}

/** What the client needs of the sign-in state. */
export interface TokenRefresher {
  refreshToken(refused?: string): Promise<void>;
}

/** The body of a failed call. */
interface Refusal {
  requestId?: string;
  errorMessage?: string;
  message?: string;
  errors?: string;
  erros?: unknown;
}

/**
 * Used when the body of a failed call brings no message of its own; a status that isn't listed
 * gets `ERRORS.GENERIC`.
 */
const MESSAGE_BY_STATUS: Readonly<Record<number, string>> = {
  403: 'ERRORS.ACCESS_DENIED',
  500: 'ERRORS.SERVER_ERROR',
  502: 'ERRORS.SERVICE_UNAVAILABLE',
  503: 'ERRORS.SERVICE_UNAVAILABLE',
  504: 'ERRORS.TIMEOUT',
};
export const SHOULD_LOGIN_AGAIN = 'USER.SHOULD_LOGIN_AGAIN';

const RELOAD_STAMP = 'accessDeniedReload';
const RELOAD_PAUSE = 60_000;

const isTokenCall = (url: string): boolean => url.includes(WEBSERVICE.AUTH_TOKEN);
const isExternal = (url: string): boolean => url.startsWith(`${Environment.postalCodeService}ws/`) || url.includes('/public/');
const isPlatform = (url: string): boolean => url.startsWith(API_BASE);

/** A lost right is cured by loading the app anew, but not by doing so for ever. */
const mayReload = (): boolean =>
  Date.now() - Number(windowStore.get(RELOAD_STAMP) ?? 0) >= RELOAD_PAUSE && windowStore.set(RELOAD_STAMP, String(Date.now()));

/** The only road to the platform's server. Services call it; pages never do. */
@Injectable({ providedIn: 'root' })
export class RequestService {
  private readonly http = inject(HttpHelper);
  private readonly network = inject(NetworkStatus);
  private token?: string;
  private userService?: TokenRefresher;
  private header: Record<string, string> = {};

  setUserService(userService: TokenRefresher): void {
    this.userService = userService;
  }

  setAuthToken(token?: string): void {
    this.token = token;
  }

  getAuthToken(): string | undefined {
    return this.token;
  }

  /** Stages a header for the next request alone. */
  addParamsHeader(name: string, value: string): void {
    this.header[name] = value;
  }

  async getData<T>(url: string, forceBrowser = false): Promise<T | undefined> {
    return (await this.request('GET', url, undefined, forceBrowser)).body as T | undefined;
  }

  async postData<T>(url: string, body: unknown = {}): Promise<T | undefined> {
    return (await this.request('POST', url, body)).body as T | undefined;
  }

  /** A creation: the new item's id is the last part of the location. */
  async postForLocation<T>(url: string, body: unknown = {}): Promise<Located<T>> {
    const answer = await this.request('POST', url, body);
    return { location: answer.location, data: answer.body as T | undefined };
  }

  /** A creation that yields the new item's id, or nothing when the answer doesn't tell it. */
  async postForId(url: string, body?: unknown): Promise<number | undefined> {
    // A missing location ends as NaN and turns into undefined, and so does an id of 0; "42" yields
    // 42.
    return Number(getIdFromLocationPath((await this.postForLocation(url, body)).location)) || undefined;
  }

  async putData<T>(url: string, body: unknown = {}): Promise<T | undefined> {
    return (await this.request('PUT', url, body)).body as T | undefined;
  }

  async patchData<T>(url: string, body: unknown = {}): Promise<T | undefined> {
    return (await this.request('PATCH', url, body)).body as T | undefined;
  }

  async deleteData<T>(url: string): Promise<T | undefined> {
    return (await this.request('DELETE', url)).body as T | undefined;
  }

  /** Saves the answer as a file on the device; yields its data, or on phones its address. */
  async downloadFile(url: string, fileName: string): Promise<Blob | string> {
    // `run` yields the whole answer, so the file is carried out through this variable; a second
    // try overwrites what the first one left.
    let file: Blob | string | undefined;
    await this.run({
      method: 'GET',
      url,
      staged: this.takeHeaders(),
      send: async (headers) => {
        const answer = await this.http.download(url, headers, fileName);
        file = answer.file;
        return answer;
      },
    });
    if (!file) {
      throw new ApiError(-1, 'Falha ao baixar o arquivo.');
    }
    return file;
  }

  private request(method: HttpMethod, url: string, body?: unknown, forceBrowser = false): Promise<HttpAnswer> {
    const send = (headers: Headers) => this.http.send(method, url, headers, body, forceBrowser);
    return this.run({ method, url, body, staged: this.takeHeaders(), send });
  }

  /**
   * Swaps in an empty object, so that no later request gets these headers. The callers reach this
   * before they wait for anything, so a request started right after staging is the one that takes
   * them.
   */
  private takeHeaders(): Headers {
    const staged = this.header;
    this.header = {};
    return staged;
  }

  private async run(request: Request): Promise<HttpAnswer> {
    // Read before the first wait, so that the error carries the value from the start of the
    // request and not from its failure.
    const pressedAt = lastPress();
    try {
      return await this.attemptTwice(request);
    } catch (error) {
      if (error instanceof ApiError) {
        error.pressedAt = pressedAt;
      }
      throw error;
    }
  }

  private async attemptTwice(request: Request): Promise<HttpAnswer> {
    if (!this.network.online()) {
      throw new ApiError(AppSettings.ERRORS.OFFLINE, 'Você está offline.');
    }
    try {
      return await this.attempt(request);
    } catch (error) {
      if (!(error instanceof ApiError && error.tryAgain)) {
        throw error;
      }
      // Cleared before the refresh, because `refreshAfter` may throw this same error on to the
      // caller, who must not read it as worth another try.
      error.tryAgain = false;
      // Passes the token this try was sent with, not the current one: another request may have
      // renewed it meanwhile, and the refresh can then tell the newer one from the refused one.
      await this.refreshAfter(error, request.token);
    }
    try {
      return await this.attempt(request);
    } catch (error) {
      if (error instanceof ApiError) {
        error.tryAgain = false;
      }
      throw error;
    }
  }

  private async refreshAfter(refusal: ApiError, token: string | undefined): Promise<void> {
    try {
      await this.userService?.refreshToken(token);
    } catch (error) {
      // An `ApiError` of the refresh takes the place of the refusal; for any other failure the
      // caller gets the refusal that led here.
      throw error instanceof ApiError ? error : refusal;
    }
  }

  private async attempt(request: Request): Promise<HttpAnswer> {
    const headers = await this.buildHeaders(request);
    let answer: HttpAnswer;
    try {
      answer = await request.send(headers);
    } catch (error) {
      const timedOut = error instanceof DOMException && error.name === 'TimeoutError';
      // Status 0 stands for a call without an answer, which `mayHaveActed` counts as doubtful: the
      // server may have done the work.
      throw new ApiError(0, timedOut ? 'ERRORS.TIMEOUT' : 'ERRORS.GENERIC');
    }
    if (answer.status >= 400) {
      throw await this.toError(request, answer);
    }
    return answer;
  }

  private async buildHeaders(request: Request): Promise<Headers> {
    const { url, staged } = request;
    // A copy, so that the Authorization added below doesn't stay in the staged headers and reach
    // the second try with an old token.
    const headers: Record<string, string> = { ...staged };
    // Token calls bring their own Authorization header, and a refresh is itself a token call:
    // without this exception it would ask for another refresh first.
    if (this.token && !isTokenCall(url) && !isExternal(url)) {
      const expiresAt = textStore.get('expiresAt');
      if (expiresAt && Date.now() > Number(expiresAt)) {
        // a refused refresh shows in the request's own answer
        await this.userService?.refreshToken().catch(() => undefined);
      }
      // Set after the wait, since a refresh may have replaced the token; a sign-out may also have
      // removed it, hence the second check below.
      request.token = this.token;
      if (this.token) {
        headers['Authorization'] = `Bearer ${this.token}`;
      }
    }
    if (isPlatform(url)) {
      headers['X-Api-Key'] = AppSettings.API_KEY;
    }
    return headers;
  }

  private async toError(request: Request, answer: HttpAnswer): Promise<ApiError> {
    const body = answer.body as Refusal | undefined;
    // `mayReload` comes last because it also writes the stamp, which only a 403 of the platform
    // should do. The promise never settles, so the caller shows no error while the page reloads. A
    // second 403 within 60 seconds skips this and ends as `ERRORS.ACCESS_DENIED`, unless the body
    // has a message.
    if (answer.status === 403 && isPlatform(request.url) && mayReload()) {
      location.reload();
      return new Promise(() => undefined);
    }
    if (answer.status === 500 && body) {
      this.sendLogError(request, body.requestId);
    }
    // `||` rather than `??`, so that an empty message falls through to the next source.
    const message = body?.errorMessage || body?.message || body?.errors || MESSAGE_BY_STATUS[answer.status] || 'ERRORS.GENERIC';
    const tokenCall = isTokenCall(request.url);
    // A token call answered with 400 is reported as 401, yet stays without a second try because
    // `tokenCall` rules that out below. For other calls a 401 is tried again, and a 412 only with
    // the message `USER.SHOULD_LOGIN_AGAIN`.
    const error = new ApiError(tokenCall && answer.status === 400 ? 401 : answer.status, String(message));
    error.fullError = body;
    error.refused = body?.erros;
    error.tryAgain = !tokenCall && (answer.status === 401 || (answer.status === 412 && message === SHOULD_LOGIN_AGAIN));
    return error;
  }

  /**
   * Goes straight to the helper instead of through `run`, so a log call that fails can't cause
   * another one. Nobody waits for it, and its failure is dropped.
   */
  private sendLogError({ method, url, body }: Request, requestId?: string): void {
    const trace = traceError(method, url, body, requestId);
    this.http.send('POST', WEBSERVICE.LOG_ERROR, { 'X-Api-Key': AppSettings.API_KEY }, trace).catch(() => undefined);
  }
}
