/*
 * Runs `RequestService` and `UserService` together over a scripted `HttpHelper` to check how calls
 * are signed, retried, refused and traced. The requests land in `sent` in order, while `answers`
 * and `tokenAnswer` decide what comes back, so a test sets those first, makes its calls and then
 * reads `sent`. Tokens live in two places that the cases play against each other: the one
 * `RequestService` holds in memory and the one kept by `TokenStore`, here over a map of records.
 * The last block checks how values are put into addresses.
 */
import { TestBed } from '@angular/core/testing';
import { WEBSERVICE } from '../endpoints';
import { RecordStore } from '../platform/record-store';
import { TokenStore } from '../platform/token-store';
import { UserService } from '../session/user.service';
import { AppSettings } from '../settings';
import { Headers, HttpAnswer, HttpHelper, HttpMethod } from './http-helper';
import { RequestService } from './request.service';
import { buildUrlParams, buildUrlPathParams } from './url';

interface Sent {
  method: HttpMethod;
  url: string;
  headers: Headers;
  body?: unknown;
}

const answer = (status: number, body?: unknown): HttpAnswer => ({ status, body, location: undefined });
const ORDERS = `${WEBSERVICE.GET_PENDING_ORDERS}&establishmentId=101`;

describe('RequestService', () => {
  let sent: Sent[];
  /** What the platform says to a call that is no token call, in turn; the last one stays. */
  let answers: HttpAnswer[];
  let tokenAnswer: HttpAnswer;
  let request: RequestService;
  let users: UserService;

  beforeEach(() => {
    sent = [];
    answers = [answer(200, { fine: true })];
    tokenAnswer = answer(200, { access_token: 'new', refresh_token: 'next', expires_in: 3600 });
    const records = new Map<string, unknown>();
    // Token calls and error reports are answered apart and use up nothing from `answers`, so a
    // test lists only the replies to its own calls. The report is itself answered with a 500,
    // which would show up as further reports if failed reports were traced too.
    const send = async (method: HttpMethod, url: string, headers: Headers, body?: unknown) => {
      sent.push({ method, url, headers, body });
      if (url === WEBSERVICE.AUTH_TOKEN) {
        return tokenAnswer;
      }
      return url === WEBSERVICE.LOG_ERROR
        ? answer(500, { requestId: 'x' })
        : answers.length > 1
          ? (answers.shift() as HttpAnswer)
          : answers[0];
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: HttpHelper, useValue: { send } },
        {
          provide: RecordStore,
          useValue: {
            get: async (key: string) => records.get(key),
            set: async (key: string, value: unknown) => void records.set(key, value),
            change: async (key: string, to: (stored: unknown) => unknown) => void records.set(key, to(records.get(key))),
            remove: async (key: string) => void records.delete(key),
          },
        },
      ],
    });
    users = TestBed.inject(UserService);
    request = TestBed.inject(RequestService);
    request.setAuthToken('old');
    // `expiresAt` outlives a test in `localStorage`, and one that has passed would put a token
    // call before the first request.
    localStorage.clear();
  });

  const tokenCalls = () => sent.filter(({ url }) => url === WEBSERVICE.AUTH_TOKEN).length;
  // Turns a rejection into a plain value to compare. A call that succeeds gives undefined, so a
  // test that expects an error fails then.
  const failure = (call: Promise<unknown>) =>
    call.then(
      () => undefined,
      (error: unknown) => error,
    );

  it('cures a refused token once, also for requests at the same time', async () => {
    // Both requests are refused first and use up the two 401s; they then share one refresh, and
    // their retries take 'first' and 'second'.
    answers = [answer(401), answer(401), answer(200, 'first'), answer(200, 'second')];
    expect(await Promise.all([request.getData(ORDERS), request.getData(ORDERS)])).toEqual(['first', 'second']);
    expect(tokenCalls()).toBe(1);
    expect(sent.at(-1)?.headers['Authorization']).toBe('Bearer new');
  });

  it('gives up after the second refusal', async () => {
    // The only answer stays, so the retry is refused as well. One token call shows that the second
    // 401 starts no further refresh.
    answers = [answer(401)];
    expect(await failure(request.getData(ORDERS))).toMatchObject({ status: 401 });
    expect(tokenCalls()).toBe(1);
  });

  it('fails with a 401 when the refresh itself is refused, and forgets the expiry', async () => {
    localStorage.setItem('expiresAt', String(Date.now() + 1000));
    // A 412 with this message must be handled like a refused token. The token call then answers
    // 400, yet the caller has to see a 401 with the message of that answer.
    answers = [answer(412, { message: 'USER.SHOULD_LOGIN_AGAIN' })];
    tokenAnswer = answer(400, { message: 'revogado' });
    expect(await failure(request.getData(ORDERS))).toMatchObject({ status: 401, message: 'revogado' });
    expect(localStorage.getItem('expiresAt')).toBeNull();
  });

  it('refreshes an expired token before it asks', async () => {
    // Expired by one millisecond. The `Basic` call expected below is the refresh and the `Bearer`
    // call the request itself, so the old token is not tried first.
    localStorage.setItem('expiresAt', String(Date.now() - 1));
    await request.getData(ORDERS);
    expect(sent.map(({ headers }) => headers['Authorization']?.split(' ')[0])).toEqual(['Basic', 'Bearer']);
    expect(sent[1].headers['Authorization']).toBe('Bearer new');
  });

  it('leaves a signed-out user signed out when a refresh ends late', async () => {
    // Left running while the user is removed. The token it brings must be dropped both in memory
    // and in the store, or signing out would be undone.
    const refresh = failure(users.refreshToken());
    await users.removeUser();
    await refresh;
    expect(request.getAuthToken()).toBeUndefined();
    expect(await users.getToken('token')).toBeUndefined();
  });

  it('takes the newer token of another window in place of a refresh', async () => {
    // Only the store learns of this token; the service still holds 'old' from `beforeEach`. The
    // two expected calls leave no room for a token call between them.
    await TestBed.inject(TokenStore).set('token', 'newer');
    answers = [answer(401), answer(200)];
    await request.getData(ORDERS);
    expect(sent.map(({ headers }) => headers['Authorization'])).toEqual(['Bearer old', 'Bearer newer']);
  });

  // The last column is the token left afterwards. Only a clear refusal may delete it; an outage,
  // or a 200 without the user's data, must keep it for a later try.
  it.each([
    ['is down', answer(503), 'stored'],
    ['is hidden by the page of a guest network', answer(200), 'stored'],
    ['refuses it', answer(401), undefined],
  ])('treats a stored sign-in rightly while the platform %s', async (_, userInfo, token) => {
    await TestBed.inject(TokenStore).set('token', 'stored');
    answers = [userInfo];
    tokenAnswer = answer(400);
    const error = await failure(users.resumeSignIn());
    // A kept token goes with an error and a deleted one with none, hence `!!token` as the second
    // value expected.
    expect([await users.getToken('token'), !!error]).toEqual([token, !!token]);
  });

  it('sends a staged header with the next request alone, its retry included', async () => {
    // The 401 is for the first try of the post; the 200 then serves its retry and the read that
    // follows, which must no longer carry the header.
    answers = [answer(401), answer(200)];
    request.addParamsHeader('timeout', '60000');
    await request.postData(WEBSERVICE.COPY_MENU_TO_STORE);
    await request.getData(ORDERS);
    const calls = sent.filter(({ url }) => url !== WEBSERVICE.AUTH_TOKEN);
    expect(calls.map(({ headers }) => headers['timeout'])).toEqual(['60000', '60000', undefined]);
  });

  // The postal-code address gets neither token nor key, so that the app's credentials stay with
  // the platform.
  it.each([
    ['public calls', WEBSERVICE.GET_DELIVERY_FEE, undefined, AppSettings.API_KEY],
    ['protected calls', ORDERS, 'Bearer old', AppSettings.API_KEY],
    ['the postal-code service', '/ws/01001000/json/', undefined, undefined],
  ])('gives %s the headers they need', async (_, url, authorization, key) => {
    await request.getData(url);
    expect([sent[0].headers['Authorization'], sent[0].headers['X-Api-Key']]).toEqual([authorization, key]);
  });

  it("prefers the server's own message", async () => {
    // The first 503 has no body and falls back to a key of the language file; the second brings
    // its own text, which wins and is also kept whole in `fullError`.
    answers = [answer(503), answer(503, { message: 'Volte às 9h' })];
    expect(await failure(request.getData(ORDERS))).toMatchObject({ status: 503, message: 'ERRORS.SERVICE_UNAVAILABLE' });
    expect(await failure(request.getData(ORDERS))).toMatchObject({
      message: 'Volte às 9h',
      fullError: { message: 'Volte às 9h' },
    });
  });

  it('traces a server error once, without a word of whom it was about', async () => {
    // This one answer serves the three failing calls below, so they share the request id r1.
    answers = [answer(500, { requestId: 'r1' })];
    await failure(
      request.postData(WEBSERVICE.CANCEL_ORDER, { orderId: 9, reason: 'Ana, 11 98888-7777', items: [{ id: 1 }], paid: true }),
    );
    // The token sits in the query here and the two ids sit in the path in the next call; both
    // kinds must come out as `*`.
    await failure(request.getData(buildUrlPathParams({ token: 'live' }, WEBSERVICE.VERIFY_UPDATE_PASSWORD_LINK)));
    await failure(request.deleteData(buildUrlPathParams({ iuguCustomerId: 'ANA', cardId: 'C1' }, WEBSERVICE.DELETE_CREDIT_CARD)));
    const traces = sent.filter(({ url }) => url === WEBSERVICE.LOG_ERROR).map(({ body }) => body);
    // Texts and numbers are reduced to their type, so 9 becomes "number", while `true` and the
    // shape of the list stay as they were.
    const data = '{"orderId":"number","reason":"string","items":[{"id":"number"}],"paid":true}';
    expect(traces).toEqual([
      { requestId: 'r1', url: 'v3/protected/orders/cancel', method: 'POST', data },
      { requestId: 'r1', url: 'v1/public/users/verifyUpdatePasswordLink?emailToken=*', method: 'GET', data: null },
      { requestId: 'r1', url: 'v1/protected/payment/delete/*/*', method: 'DELETE', data: null },
    ]);
  });
});

describe('addresses', () => {
  it('keep a value in its place', () => {
    // The slash, the question mark and the ampersands would otherwise change the address, and `$&`
    // has a meaning of its own in the replacement text of `String.replace`. An undefined value
    // leaves its placeholder standing.
    expect(buildUrlPathParams({ a: 'x/y &?$&', b: undefined }, 'p/{a}/{b}')).toBe('p/x%2Fy%20%26%3F%24%26/{b}');
    // In a query a space becomes + and the ampersand %26. `false` is a value and is sent, while
    // null drops the field.
    expect(buildUrlParams({ name: 'Zé & Cia', byPlace: false, none: null })).toBe('name=Z%C3%A9+%26+Cia&byPlace=false');
  });
});
