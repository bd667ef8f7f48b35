/*
 * Puts the app through starts and moments that go wrong: no network, failing answers, missing
 * texts, code that does not load, refused storage and an expired token. The usual course is to
 * sign in, make one kind of request fail through a sandbox fault or a Playwright route, and check
 * that the user can go on without signing in again. A fault, route or init script has to be in
 * place before the load or click that is to meet it. The main navigation serves as the sign that
 * the console has opened.
 */
import type { Route } from '@playwright/test';
import { expect, openFromMenu, test } from './fixtures.ts';

const menu = { name: 'Menu principal' };

test.describe('a device that starts', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('before its network stays signed in and goes on by itself', async ({ page, sandbox, signIn }) => {
    await signIn('gerente');
    // Init scripts run ahead of the page's own, so the app finds onLine false from the beginning.
    // This one takes effect with the reload below, not on the page already open.
    await page.addInitScript(() => {
      if (!sessionStorage.getItem('back')) {
        Object.defineProperty(navigator, 'onLine', { value: false, configurable: true });
      }
    });
    await page.reload();
    await expect(page.getByText('sem internet')).toBeVisible();
    // The test leaves onLine at false, so the event is what announces the network, and no button
    // is pressed.
    await page.evaluate(() => dispatchEvent(new Event('online')));
    await expect(page.getByRole('navigation', menu)).toBeVisible();
    // Waiting for the network must not end the session, so no DELETE may have gone out.
    expect(await sandbox.read('requests')).not.toContainEqual(expect.objectContaining({ method: 'DELETE' }));
  });

  test('while the platform is down stays signed in, or lets another user in', async ({ page, sandbox, signIn }) => {
    await signIn('gerente');
    await expect(page.getByRole('navigation', menu)).toBeVisible();
    // the page before may still be reading the user: the trouble is for the next one
    await page.goto('about:blank');
    // Two faults cover the start and the first retry, so the second retry gets through. The nine
    // set further down outlast the reload, which leaves the other account as the way on.
    await sandbox.control('fault', { path: 'users/info', status: 503, times: 2 });
    await page.goto('/');
    const again = page.getByRole('button', { name: 'Tentar agora' });
    await again.click();
    await again.click();
    await expect(page.getByRole('navigation', menu)).toBeVisible();

    await sandbox.control('fault', { path: 'users/info', status: 503, times: 9 });
    await page.reload();
    await page.getByRole('button', { name: 'Entrar com outra conta' }).click();
    await expect(page.getByRole('textbox', { name: 'E-mail' })).toBeVisible();
  });

  test('stays signed in through whatever else than a refusal', async ({ page, sandbox, signIn }) => {
    await signIn('gerente');
    await expect(page.getByRole('navigation', menu)).toBeVisible();
    // Neither status says that the token was refused, so the app must offer another try instead of
    // asking for the password.
    for (const status of [404, 429]) {
      await page.goto('about:blank');
      await sandbox.control('fault', { path: 'users/info', status });
      await page.goto('/');
      await page.getByRole('button', { name: 'Tentar agora' }).click();
      await expect(page.getByRole('navigation', menu)).toBeVisible();
    }
    // the public pages start without the user
    await page.goto('/#/establishment-registration');
    // Going to an address that differs just in its hash does not load the page again. The reload
    // makes the app start on the public page.
    await page.reload();
    await expect(page.getByText('Etapa 1 de 3')).toBeVisible();
    // Set once the public page is up, the fault meets the reading of the user that the move to the
    // orders calls for.
    await sandbox.control('fault', { path: 'users/info', status: 503 });
    await page.evaluate(() => (location.hash = '#/orders'));
    await page.getByRole('button', { name: 'Tentar agora' }).click();
    await expect(page.locator('orders-page')).toBeVisible();
    await expect(page.getByText('Não foi possível conectar')).toBeHidden();
  });

  test('without the texts at first gets them later', async ({ page }) => {
    const troubles = [
      (route: Route) => route.abort(),
      (route: Route) => route.fulfill({ status: 503, json: { message: 'Volte já' } }),
    ];
    // Each request takes the first entry off the list: the first is aborted, the second gets a
    // 503, and with the list empty ?? falls back to letting it through.
    await page.route('**/i18n/pt.json*', (route) => (troubles.shift() ?? ((route) => route.continue()))(route));
    await page.goto('/');
    for (const left of [1, 0]) {
      // Waits until the request of this round has used up its trouble, leaving 1 after the start
      // and 0 after the first retry. A click made sooner could hit the button of the round before.
      await expect.poll(() => troubles.length).toBe(left);
      await page.getByRole('button', { name: 'Tentar agora' }).click();
    }
    await expect(page.getByRole('textbox', { name: 'E-mail' })).toBeVisible();
  });
});

test('the texts are on their way before the script asks for them', async ({ page }) => {
  const requests: string[] = [];
  // Listening has to begin before the page is opened, or the earliest requests would be missed.
  page.on('request', (request) => requests.push(request.url()));
  await page.goto('/');
  await expect(page.getByRole('textbox', { name: 'E-mail' })).toBeVisible();
  // a second one would mean that the address in index.html is not the one asked for
  expect(requests.filter((url) => url.includes('/i18n/'))).toHaveLength(1);
});

test.describe('a connection lost while code loads', () => {
  test.use({ movesTime: true, expectedErrors: [/Failed to load resource/] });

  test('is told, and the console opens by itself once it is back', async ({ page, signIn }) => {
    await signIn('cozinha');
    await page.route(/chunk-.*\.js/, (route) => route.abort());
    await page.reload();
    const trouble = page.getByText('Não foi possível conectar');
    await expect(trouble).toBeVisible();
    await page.context().setOffline(true);
    // runFor fires the timers due within one minute of the page's clock without waiting that long.
    // Whatever they set off, the message must still be there.
    await page.clock.runFor(60_000);
    await expect(trouble).toBeVisible();
    // The route is lifted before the connection returns. The other way round, an attempt made at
    // once on coming online could still be aborted.
    await page.unroute(/chunk-.*\.js/);
    await page.context().setOffline(false);
    await expect(page.getByRole('navigation', menu)).toBeVisible();
  });

  // Each list is a path through the menu: 'Reservas' is opened first to reach 'Gestor de
  // Reservas'. The last entry gives the test its name.
  for (const entries of [['Ferramentas'], ['Reservas', 'Gestor de Reservas']]) {
    test(`leaves ${entries.at(-1)} of a version that is gone to the new one`, async ({ page, signIn }) => {
      // nothing is fetched ahead
      await page.addInitScript(() => (window.requestIdleCallback = () => 0));
      await signIn('gerente');
      await expect(page.getByRole('navigation', menu)).toBeVisible();
      const open = async () => {
        for (const entry of entries) {
          await openFromMenu(page, entry);
        }
      };
      // Cut off after the menu has appeared, so the code still to come is what goes missing. Had
      // it been loaded in idle time, opening the page would not ask for it and the 404 would not
      // show.
      await page.route(/chunk-.*\.js/, (route) => route.fulfill({ status: 404 }));
      await open();
      await expect(page.getByText('Não foi possível abrir a tela')).toBeVisible();
      await page.unroute(/chunk-.*\.js/);
      await page.getByRole('button', { name: 'Atualizar', exact: true }).click();
      await expect(page.getByText('Não foi possível abrir a tela')).toBeHidden();
      // The update does not have to bring up the page that failed, so the way through the menu is
      // taken again, now with the files available.
      await open();
      await expect(page).toHaveURL(/tools|reservation-list/);
    });
  }

  test('leaves word in place of the menu', async ({ page, signIn }) => {
    const scripts = /chunk-.*\.js/;
    // A chunk's name does not tell what is in it, so each one is fetched and searched for a text
    // of the menu. The one that has it is aborted, the others are passed on as fetched.
    await page.route(scripts, async (route) => {
      const response = await route.fetch();
      const isMenu = (await response.text()).includes('Novidades da versão');
      await (isMenu ? route.abort() : route.fulfill({ response }));
    });
    await signIn('gerente');
    await expect(page.getByText('Não foi possível carregar o menu')).toBeVisible();
    await page.unroute(scripts);
    await page.getByRole('button', { name: 'Tentar novamente' }).click();
    await expect(page.getByRole('navigation', menu)).toBeVisible();
  });
});

test('a browser that refuses all storage still lets one work', async ({ page, signIn }) => {
  await page.addInitScript(() => {
    // The getters throw as soon as the property is read, so even a plain test for whether
    // localStorage exists fails unless the app catches it.
    const refuse = () => {
      throw new DOMException('Refused.', 'SecurityError');
    };
    for (const name of ['localStorage', 'sessionStorage', 'indexedDB']) {
      Object.defineProperty(window, name, { get: refuse });
    }
  });
  await signIn('gerente');
  await expect(page.getByRole('navigation', menu)).toBeVisible();
});

test.describe('an expired token', () => {
  // the window that comes second may still try the old one
  test.use({ expectedErrors: [/401/], greeting: 'all' });

  test('is renewed once for all windows', async ({ page, context, sandbox, signIn }) => {
    await signIn('gerente');
    const news = page.locator('whats-new-page');
    await news.getByText('Ok, entendi').click();
    await expect(news).toBeHidden();
    const other = await context.newPage();
    await other.goto('/');
    await expect(other.getByRole('navigation', menu)).toBeVisible();
    const renewals = async () => {
      const requests = await sandbox.requests();
      return requests.filter(({ method, path }) => method === 'POST' && path.includes('oauth/token')).length;
    };
    // Signing in may have asked for tokens already, so the count is compared with this one and not
    // with a fixed number.
    const before = await renewals();
    // Both sides have to take the token for expired: the sandbox's clock moves on by 7,200,000 ms,
    // which is two hours, and the expiry in the storage that both windows share is set far into
    // the past.
    await sandbox.control('clock', { advanceMs: 2 * 3_600_000 });
    await page.evaluate(() => localStorage.setItem('expiresAt', '1'));
    // Both windows work at the same time, so both find the token expired and could each renew it.
    // Just one more request than before is allowed.
    await Promise.all(
      [page, other].map(async (window) => {
        await openFromMenu(window, 'Pedidos');
        await window.getByRole('button', { name: 'Pagamentos pendentes' }).click();
        await expect(window).toHaveURL(/tables-payment/);
      }),
    );
    await expect.poll(renewals).toBe(before + 1);
  });
});

test('each page opened counts one view, without what its address carries', async ({ page, signIn }) => {
  await page.goto('/#/password/reset?token=secreto');
  await signIn('gerente');
  // Reads the third argument of each recorded hit. flatMap drops hits without a page_path, as an
  // empty array adds nothing to the list.
  const views = () =>
    page.evaluate(() =>
      ((window as { dataLayer?: ArrayLike<{ page_path?: string }>[] }).dataLayer ?? []).flatMap((hit) => hit[2]?.page_path ?? []),
    );
  await expect.poll(views).toContain('/#/home');
  // Compares the whole list, so a page counted twice or an address with its query would fail. The
  // poll before it waits for the home page to be recorded.
  expect(await views()).toEqual(['/#/login', '/#/home']);
});
