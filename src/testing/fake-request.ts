import { TestBed } from '@angular/core/testing';
import { RequestService } from '../app/core/rest/request.service';

interface Sent {
  method: string;
  /** From behind "/api/". */
  url: string;
  /** As it travels. */
  body?: unknown;
  headers: Record<string, string>;
}

/** Stands in for the REST client: answers with `answer` and notes what was sent. */
export class FakeRequest {
  readonly sent: Sent[] = [];
  answer: unknown;
  failure?: Error;
  private headers: Record<string, string> = {};

  readonly getData = (url: string) => this.send('GET', url);
  readonly postData = (url: string, body: unknown = {}) => this.send('POST', url, body);
  readonly putData = (url: string, body: unknown = {}) => this.send('PUT', url, body);
  readonly deleteData = (url: string) => this.send('DELETE', url);
  readonly postForLocation = async (url: string, body: unknown) => ({ location: (await this.send('POST', url, body)) as string, data: undefined });

  addParamsHeader(name: string, value: string): void {
    this.headers[name] = value;
  }

  private async send(method: string, url: string, body?: unknown): Promise<unknown> {
    const travelled: unknown = body === undefined ? undefined : JSON.parse(JSON.stringify(body));
    this.sent.push({ method, url: url.replace(/^.*?\/api\//, ''), body: travelled, headers: this.headers });
    this.headers = {};
    if (this.failure) {
      throw this.failure;
    }
    return this.answer;
  }
}

/** @example const request = fakeRequest(); const service = TestBed.inject(OrderService); */
export function fakeRequest(): FakeRequest {
  const request = new FakeRequest();
  TestBed.configureTestingModule({ providers: [{ provide: RequestService, useValue: request }] });
  return request;
}
