import { expect, test as base, type BrowserContext, type Page } from '@playwright/test';
import app from '../package.json' with { type: 'json' };
import { startSandbox } from '../sandbox/sandbox.ts';

export interface Sandbox {
  url: string;
  /** Calls a control of the sandbox: `reset`, `clock`, `fault`, `advance`… */
  control<T = unknown>(name: string, body?: object): Promise<T>;
  /** What a control tells, as `outbox`. */
  read<T = unknown>(name: string): Promise<T>;
  /** The calls received so far. */
  requests(): Promise<LoggedRequest[]>;
}

/** Tests begin on this Wednesday at noon, for the platform and for browsers: they hold on any day and at any hour. */
const NOON = '2026-03-11T12:00:00-03:00';

/** The day of the tests, or some days later. */
export function inDays(days: number): Date {
  const date = new Date(NOON);
  date.setDate(date.getDate() + days);
  return date;
}

interface Options {
  scenario: string;
  /** The instant at which the test begins. */
  now: string;
  /** Whether the test moves the page's time and timers, by `page.clock`; they run on by themselves too. */
  movesTime: boolean;
  /** Console errors that a test provokes on purpose. */
  expectedErrors: RegExp[];
  /** What greets after a first sign-in on a device: the release notes and the tour of a new store, or the tour alone. */
  greeting: 'all' | 'tour' | 'none';
}

interface Fixtures extends Options {
  signIn: (user: string) => Promise<void>;
  /** A colleague's browser, which knows nothing of this one's sign-in. */
  openOtherBrowser: () => Promise<Page>;
}

/** Every worker has a sandbox of its own; every test starts from its scenario and fails on an uncaught error. */
export const test = base.extend<Fixtures, { appDir: string; sandbox: Sandbox }>({
  /** The build to test. */
  appDir: [process.env['CONSOLE_APP'] ?? 'dist/sandbox/browser', { option: true, scope: 'worker' }],
  scenario: ['default', { option: true }],
  now: [NOON, { option: true }],
  movesTime: [false, { option: true }],
  expectedErrors: [[], { option: true }],
  greeting: ['none', { option: true }],

  sandbox: [
    async ({ appDir }, use) => {
      const { url, close } = await startSandbox({ appDir });
      const answer = async (response: Response) => {
        expect(response.ok, `${response.url} answered ${response.status}`).toBe(true);
        const text = await response.text();
        return text ? JSON.parse(text) : undefined;
      };
      const read = async (name: string) => answer(await fetch(`${url}/__test/${name}`));
      await use({
        url,
        control: async (name, body = {}) =>
          answer(
            await fetch(`${url}/__test/${name}`, {
              method: 'POST',
              headers: { 'Content-Type': 'application/json' },
              body: JSON.stringify(body),
            }),
          ),
        read,
        requests: () => read('requests'),
      });
      await close();
    },
    { scope: 'worker' },
  ],

  baseURL: async ({ sandbox }, use) => use(sandbox.url),

  page: async ({ page, sandbox, scenario, now, movesTime, expectedErrors, greeting }, use) => {
    await setTime(page.context(), now, movesTime);
    await sandbox.control('reset', { scenario, now });
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(error.message));
    page.on('console', (message) => {
      if (message.type() === 'error') {
        errors.push(message.text());
      }
    });
    await page.addInitScript(watchTexts);
    await page.route(
      (url) => url.origin !== sandbox.url && url.protocol.startsWith('http'),
      (route) => {
        errors.push(`asked for ${route.request().url()}`);
        return route.abort();
      },
    );
    if (greeting !== 'all') {
      await skipGreeting(page, { alreadyRunTourApp: greeting === 'none' });
    }
    await use(page);
    // pages that load ahead may still be asking
    await page.unrouteAll({ behavior: 'ignoreErrors' });
    expect(errors.filter((error) => !expectedErrors.some((expected) => expected.test(error)))).toEqual([]);
  },

  signIn: async ({ page }, use) => use((user) => signIn(page, user)),

  openOtherBrowser: async ({ browser, sandbox, movesTime }, use) =>
    use(async () => {
      const context = await browser.newContext();
      const { now } = await sandbox.control<{ now: string }>('clock');
      await setTime(context, now, movesTime);
      const page = await context.newPage();
      await skipGreeting(page);
      return page;
    }),
});

async function setTime(context: BrowserContext, now: string, movesTime: boolean): Promise<void> {
  if (movesTime) {
    await context.clock.install({ time: now });
  } else {
    // timers and animations stay the browser's own
    await context.addInitScript(shiftDates, Date.parse(now) - Date.now());
  }
}

/** Runs in the page: what it takes for now is some time away. */
function shiftDates(ms: number): void {
  const readClock = Date.now;
  const now = () => readClock() + ms;
  window.Date = new Proxy(Date, {
    construct: (date, parts, target) => Reflect.construct(date, parts.length ? parts : [now()], target) as Date,
    get: (date, key) => (key === 'now' ? now : (Reflect.get(date, key) as unknown)),
  });
}

/** Runs in the page: reports, as errors, keys without a text and texts from outside that became markup. */
function watchTexts(): void {
  const attributes = ['aria-label', 'placeholder', 'title'];
  const check = (text: string | null) => {
    if (/^\s*[A-Z]{2}[A-Z0-9_]+(\.[A-Z0-9_]+)+\s*$/.test(text ?? '')) {
      console.error(`A key without a text: ${text}`);
    }
  };
  const visit = (node: Node) => {
    if (node instanceof Element) {
      attributes.forEach((name) => check(node.getAttribute(name)));
      if (node.matches('img[src="x" i]')) {
        console.error(`A text became markup in ${node.parentElement?.outerHTML}`);
      }
    } else if (node instanceof Text) {
      check(node.data);
    }
    node.childNodes.forEach(visit);
  };
  new MutationObserver((changes) =>
    changes.forEach(({ type, target, addedNodes }) => (type === 'childList' ? addedNodes.forEach(visit) : visit(target))),
  ).observe(document, { subtree: true, childList: true, characterData: true, attributeFilter: attributes });
}

/** For a window that a test opens by itself: its device has shown the release notes and the tour of a new store. */
export async function skipGreeting(page: Page, { alreadyRunTourApp = true } = {}): Promise<void> {
  await page.addInitScript(remember, { lastLocalVersion: app.version, ...(alreadyRunTourApp && { alreadyRunTourApp }) });
}

/** Runs in the page, ahead of the console: what this device knows from before. */
function remember(known: object): void {
  try {
    const opening = indexedDB.open('app_DB');
    opening.onupgradeneeded = () => opening.result.createObjectStore('records');
    opening.onsuccess = () => {
      const records = opening.result.transaction('records', 'readwrite').objectStore('records');
      const reading = records.get('localConfig');
      reading.onsuccess = () => records.put({ ...(reading.result as object), ...known }, 'localConfig');
    };
  } catch {
    // a browser without storage
  }
}

export async function signIn(page: Page, user: string): Promise<void> {
  await page.goto('/');
  await page.getByRole('textbox', { name: 'E-mail' }).fill(`${user}@exemplo.com.br`);
  await page.getByRole('textbox', { name: 'Senha' }).fill('console123');
  await page.getByRole('button', { name: 'Entrar' }).click();
  await expect(page.getByRole('button', { name: 'Entrar' })).toBeHidden();
}

/** A file for whatever takes a picture. */
export const PICTURE = {
  name: 'logo.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  ),
};

/** A call that the sandbox received. */
export interface LoggedRequest {
  method: string;
  path: string;
  query: Record<string, string | string[]>;
  headers: Record<string, string>;
  status: number;
  body: Record<string, unknown>;
}

/** What is done meanwhile in another window: a call of the platform by whoever is signed in. */
export async function elsewhere<T>(sandbox: Sandbox, method: string, path: string, body?: object): Promise<T> {
  const { headers } = (await sandbox.requests()).findLast((request) => request.headers['authorization']?.startsWith('Bearer'))!;
  const response = await fetch(`${sandbox.url}/api/${path}`, {
    method,
    headers: {
      Authorization: headers['authorization'],
      'X-Api-Key': headers['x-api-key'],
      'Content-Type': 'application/json',
    },
    body: JSON.stringify(body),
  });
  const text = await response.text();
  expect(response.ok, text).toBe(true);
  return (text ? JSON.parse(text) : undefined) as T;
}

/** Opens a page by its entry in the side menu, which phones hide behind a button. */
export async function openFromMenu(page: Page, entry: string): Promise<void> {
  const menu = page.getByRole('navigation', { name: 'Menu principal' });
  const opener = page.getByRole('button', { name: 'Menu', exact: true });
  await expect(menu.or(opener).first()).toBeVisible();
  if (await opener.isVisible()) {
    await opener.click();
  }
  await menu.getByRole('button', { name: entry }).click();
}

/** Presses a button of the question on screen and waits until it has gone: the next one may look the same. */
export async function answer(page: Page, name: string): Promise<void> {
  // what failed tells so above the question, which stays
  const question = page
    .locator('ion-alert, ion-action-sheet')
    .filter({ has: page.getByRole('button', { name }) })
    .last();
  await expect(question).toBeVisible();
  const id = await question.getAttribute('id');
  await question.getByRole('button', { name }).click();
  await expect(page.locator(`#${id}`)).toHaveCount(0);
}

/** Chooses from the small menu on screen and waits until it has gone: it holds the focus so long. */
export async function pick(page: Page, option: string): Promise<void> {
  await page.locator('ion-popover').getByRole('button', { name: option }).click();
  await expect(page.locator('ion-popover')).toHaveCount(0);
}

/** The platform acts, but its answer never arrives. Yields what lets answers through again. */
export async function loseAnswers(page: Page, to: string | RegExp | ((url: URL) => boolean)): Promise<() => Promise<void>> {
  await page.route(to, async (route) => {
    await route.fetch();
    await route.abort();
  });
  return () => page.unroute(to);
}

export { expect };
