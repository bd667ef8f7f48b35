/*
 * Sends requests and downloads files, choosing between the phone's native client and the browser's
 * `fetch`, and brings both to the same `HttpAnswer`. A refusal such as 404 is an answer like any
 * other here; callers have to look at `status`. Both browser paths share the private `fetch`, and
 * both native ones share `requestNative`, which is where time limits are applied. Bodies are sent
 * as a form or as JSON, depending on the `Content-Type` header.
 */
import { inject, Injectable } from '@angular/core';
import type { HttpOptions, HttpResponse } from '@capacitor/core';
import { Device } from '../platform/device';
import { NativePlugins } from '../platform/native-plugins';
import { buildUrlParams } from './url';

export type HttpMethod = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
/**
 * Hides the browser's `Headers` as a type only; `new Headers()` below still makes the browser's
 * object.
 */
export type Headers = Readonly<Record<string, string>>;

export interface HttpAnswer {
  status: number;
  /** The parsed JSON body; nothing for an empty body or one that is no JSON. */
  body: unknown;
  location: string | undefined;
}

/**
 * In milliseconds.
 */
const TIMEOUT = 30000;
const FORM = 'application/x-www-form-urlencoded';

/**
 * The name must be spelled exactly `Content-Type`, as this is a plain record; the value may carry
 * more, such as a charset.
 */
const isForm = (headers: Headers): boolean => (headers['Content-Type'] ?? '').includes(FORM);

function parseJson(text: string): unknown {
  try {
    // Empty text is sorted out first, as `JSON.parse` would throw on it.
    return text ? JSON.parse(text) : undefined;
  } catch {
    return undefined;
  }
}

/** The native client has parsed JSON already when the answer calls itself so. */
const readNativeBody = (data: unknown): unknown => (typeof data === 'string' ? parseJson(data) : data);

/** Carries a request: through the native client on phones and tablets, else through the browser. */
@Injectable({ providedIn: 'root' })
export class HttpHelper {
  private readonly device = inject(Device);
  private readonly plugins = inject(NativePlugins);

  /** Rejects only when no answer came: with a `TimeoutError`, or whatever the connection gave. */
  send(method: HttpMethod, url: string, headers: Headers, body?: unknown, forceBrowser = false): Promise<HttpAnswer> {
    return this.device.isNative && !forceBrowser
      ? this.sendNative(method, url, headers, body)
      : this.sendByBrowser(method, url, headers, body);
  }

  private async sendByBrowser(method: HttpMethod, url: string, headers: Headers, body: unknown): Promise<HttpAnswer> {
    const response = await this.fetch(method, url, headers, body);
    return {
      status: response.status,
      body: parseJson(await response.text()),
      location: response.headers.get('Location') ?? undefined,
    };
  }

  /**
   * The bare `fetch` inside is the browser's function, not this method.
   */
  private fetch(method: HttpMethod, url: string, headers: Headers, body?: unknown): Promise<Response> {
    const form = isForm(headers);
    const sent = new Headers(headers);
    if (body !== undefined && !sent.has('Content-Type')) {
      sent.set('Content-Type', 'application/json');
    }
    // A `timeout` header replaces the limit: '60000' gives a minute, while a missing, zero or
    // non-numeric one falls back to 30000. The signal also covers reading the body, so `text()` or
    // `blob()` can still reject with a `TimeoutError`.
    return fetch(url, {
      method,
      headers: sent,
      body:
        body === undefined ? undefined : form ? (buildUrlParams(body as Record<string, unknown>) ?? '') : JSON.stringify(body),
      signal: AbortSignal.timeout(Number(headers['timeout']) || TIMEOUT),
      cache: 'no-store',
    });
  }

  private async sendNative(method: HttpMethod, url: string, headers: Headers, body: unknown): Promise<HttpAnswer> {
    const form = isForm(headers);
    // A body that is no form is passed on as it is, because the native client does the JSON
    // encoding itself, guided by the content type.
    const answer = await this.requestNative({
      method,
      url,
      headers:
        body === undefined || headers['Content-Type'] ? { ...headers } : { ...headers, 'Content-Type': 'application/json' },
      data: form ? buildUrlParams(body as Record<string, unknown>) : body,
    });
    // Unlike the browser's headers, these are a plain object with the names as they came, so
    // `location` and `Location` must both match.
    const location = Object.entries(answer.headers).find(([name]) => name.toLowerCase() === 'location')?.[1];
    return {
      status: answer.status,
      body: readNativeBody(answer.data),
      location,
    };
  }

  private async requestNative(options: HttpOptions): Promise<HttpResponse> {
    const begin = Date.now();
    try {
      // The `await` is needed: returning the bare promise would let its rejection slip past the
      // `catch`. A connection refused after 200 ms is rethrown unchanged, while a failure at 30000
      // ms or later becomes a `TimeoutError`.
      return await this.plugins.http.request({ ...options, connectTimeout: TIMEOUT, readTimeout: TIMEOUT });
    } catch (error) {
      // phones tell a time-out in their own language
      throw Date.now() - begin < TIMEOUT ? error : new DOMException('No answer in time.', 'TimeoutError');
    }
  }

  /** Saves the answer under the file's name; the result is empty when nothing came. */
  async download(url: string, headers: Headers, fileName: string): Promise<HttpAnswer & { file?: Blob | string }> {
    return this.device.isNative ? this.downloadNative(url, headers, fileName) : this.downloadByBrowser(url, headers, fileName);
  }

  private async downloadByBrowser(url: string, headers: Headers, fileName: string): Promise<HttpAnswer & { file?: Blob }> {
    const response = await this.fetch('GET', url, headers);
    // A refused download carries a message in place of the file, so it is read as JSON and not
    // saved.
    if (!response.ok) {
      return { status: response.status, body: parseJson(await response.text()), location: undefined };
    }
    const file = await response.blob();
    if (file.size > 0) {
      const link = document.createElement('a');
      link.href = URL.createObjectURL(file);
      link.download = fileName;
      link.click();
      // The click only starts the download, so the address has to outlive it; without revoking it
      // later, the page would hold the file in memory until it closes.
      setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
    }
    return { status: response.status, body: undefined, location: undefined, file: file.size > 0 ? file : undefined };
  }

  private async downloadNative(url: string, headers: Headers, fileName: string): Promise<HttpAnswer & { file?: string }> {
    // With `blob` the native client delivers the file's bytes as a base64 string.
    const answer = await this.requestNative({ method: 'GET', url, headers: { ...headers }, responseType: 'blob' });
    if (answer.status >= 400 || !answer.data) {
      return { status: answer.status, body: readNativeBody(answer.data), location: undefined };
    }
    const { Directory, Filesystem } = await this.plugins.filesystem();
    // Without an `encoding`, `writeFile` takes the data as base64 and writes the bytes it stands
    // for, so the string can go in untouched.
    const { uri } = await Filesystem.writeFile({ path: fileName, data: answer.data as string, directory: Directory.Documents });
    return { status: answer.status, body: undefined, location: undefined, file: uri };
  }
}
