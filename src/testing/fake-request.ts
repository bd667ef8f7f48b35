import { TestBed } from '@angular/core/testing';
import { Headers, HttpAnswer, HttpHelper, HttpMethod } from '../app/core/rest/http-helper';

interface Sent {
  /** Method and address, from behind "/api/". */
  call: string;
  /** As it travels. */
  body?: unknown;
  headers: Headers;
}

/** Stands in for the platform: notes each request and gives the same answer to all. */
export class FakeRequest {
  readonly sent: Sent[] = [];
  answer: unknown;
  status = 200;
  location?: string;

  get calls(): string[] {
    return this.sent.map(({ call }) => call);
  }

  readonly send = async (method: HttpMethod, url: string, headers: Headers, body?: unknown): Promise<HttpAnswer> => {
    const travelled: unknown = body === undefined ? undefined : JSON.parse(JSON.stringify(body));
    this.sent.push({ call: `${method} ${url.replace(/^.*?\/api\//, '')}`, body: travelled, headers });
    return { status: this.status, body: this.answer, location: this.location };
  };
}

/** @example const request = fakeRequest(); const service = TestBed.inject(OrderService); */
export function fakeRequest(): FakeRequest {
  const request = new FakeRequest();
  TestBed.configureTestingModule({ providers: [{ provide: HttpHelper, useValue: request }] });
  return request;
}
