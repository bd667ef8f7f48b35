/*
 * Tests the captcha service against a hand-made library that records each rendered widget and
 * shows nothing. A test plays the outside service: it fires `load` or `error` on the script tag
 * that `solve` has put into the page, then calls the recorded widget's callbacks. The `widgets`
 * list is shared by the library and the tests, and is emptied before each of them.
 */
import { TestBed } from '@angular/core/testing';
import { Environment } from '../settings';
import { Captcha, CaptchaMissing } from './captcha';

const SCRIPT = 'https://captcha.example/api.js';

/** What the service's library is told to do with a widget. */
interface Widget {
  element: HTMLElement;
  sitekey: string;
  callback(token?: string): void;
  'error-callback'(error?: unknown): void;
}

describe('Captcha', () => {
  let widgets: Widget[];
  const library = {
    ready: (done: () => void) => done(),
    // `push` returns the new length, so one less is the index of the widget just stored: the first
    // gets 0, the number that `execute` is expected to receive.
    render: (element: HTMLElement, options: Omit<Widget, 'element'>) => widgets.push({ ...options, element }) - 1,
    execute: vi.fn(),
  };
  const answerScript = (event: 'load' | 'error') =>
    document.querySelector(`script[src^="${SCRIPT}"]`)?.dispatchEvent(new Event(event));
  /** The riddle is on its way to the person. */
  const start = async (captcha: Captcha) => {
    const count = widgets.length;
    const token = captcha.solve();
    // A test may look at the token much later; this handler keeps a rejection until then from
    // counting as unhandled.
    token.catch(() => undefined);
    // `solve` runs up to appending the tag before it returns, so the tag can be answered right
    // away. On later starts the load is already settled and the event changes nothing.
    answerScript('load');
    await vi.waitFor(() => expect(widgets).toHaveLength(count + 1));
    return { token, widget: widgets[count] };
  };

  beforeEach(() => {
    widgets = [];
    Object.assign(Environment, { recaptchaScript: SCRIPT, recaptchaKey: 'site' });
  });
  afterEach(() => {
    Object.assign(Environment, { recaptchaScript: '', recaptchaKey: '' });
    vi.unstubAllGlobals();
  });

  it('is missing when its script cannot be fetched, and is fetched anew at the next try', async () => {
    const captcha = TestBed.inject(Captcha);
    const first = captcha.solve();
    answerScript('error');
    await expect(first).rejects.toBeInstanceOf(CaptchaMissing);

    vi.stubGlobal('grecaptcha', library);
    const { token, widget } = await start(captcha);
    expect(widget.sitekey).toBe('site');
    expect(library.execute).toHaveBeenCalledWith(0);
    widget.callback('token');
    expect(await token).toBe('token');
    expect(widget.element.isConnected).toBe(false);
  });

  it('yields nothing without an answer, or once it is asked anew; an error of the service is passed on', async () => {
    vi.stubGlobal('grecaptcha', library);
    const captcha = TestBed.inject(Captcha);
    const closed = await start(captcha);
    const empty = await start(captcha);
    // The second `start` made `solve` call the `finish` left by the first, which resolves the
    // older token with nothing.
    expect(await closed.token).toBeUndefined();
    empty.widget.callback('');
    expect(await empty.token).toBeUndefined();

    const failed = await start(captcha);
    failed.widget['error-callback']('offline');
    await expect(failed.token).rejects.toBe('offline');
  });
});
