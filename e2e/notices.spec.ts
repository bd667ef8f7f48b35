/*
 * Drives the app in a browser through what it lays over a page: release notes, notices, modals,
 * questions and toasts. Tests that need a user sign in by the signIn fixture and act by role and
 * visible name, while two modals are opened by their hash alone. Failures are planted through the
 * sandbox fixture before the press that should meet them, and such groups list the resulting
 * messages in expectedErrors. Two of the toast tests compare positions on the screen, because a
 * toast can be visible and still lie over a button.
 */
import type { Page } from '@playwright/test';
import { answer, expect, test } from './fixtures.ts';

/**
 * Waits for the sign-in button before it sets the hash, so that the change reaches a running app
 * and not one that is still loading. Changing the hash loads no second page.
 */
const openRoute = async (page: Page, hash: string) => {
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
  await page.evaluate((route) => (location.hash = route), hash);
};

test.describe('release notes', () => {
  test.use({ greeting: 'all' });
  // Putting the notes off raises a dialog of its own, which has to be answered before the caller
  // goes on.
  const later = async (page: Page) => {
    await page.getByRole('button', { name: 'Ver depois' }).click();
    await expect(page.getByRole('alertdialog').locator('b')).toHaveText('Novidades da versão');
    // until it has gone, its step is being taken out of the browser's history, which breaks off a reload
    await answer(page, 'OK');
  };
  // Each entry becomes a test of its own with the name in its title. The functions resolve to
  // different things, hence unknown; the loop just awaits them.
  const ways: [string, (page: Page) => Promise<unknown>][] = [
    ['read', (page) => page.getByRole('button', { name: 'Ok, entendi' }).click()],
    ['put off', later],
    ['left by a step back', (page) => page.goBack()],
  ];
  for (const [name, leave] of ways) {
    test(`of a version show once: ${name}`, async ({ page, signIn }) => {
      await signIn('gerente');
      const notes = page.locator('whats-new-page');
      // Asks only that the heading is in the DOM, which also holds while it is not visible.
      await expect(notes.getByRole('heading', { name: '2.37.0' })).toBeAttached();
      await leave(page);
      await expect(notes).toBeHidden();
      await page.reload();
      await expect(page.getByRole('button', { name: 'Novidades da versão' })).toBeVisible();
      // they would come a second after the page
      await page.waitForTimeout(1500);
      // toBeHidden passes as soon as it is true, so it proves something only after the pause.
      await expect(notes).toBeHidden();

      // Opened by hand, the notes come back with the button that ends them, but without the one
      // that puts them off.
      await page.getByRole('button', { name: 'Novidades da versão' }).click();
      await expect(notes.getByRole('button', { name: 'Ok, entendi' })).toBeVisible();
      await expect(notes.getByRole('button', { name: 'Ver depois' })).toBeHidden();
    });
  }
});

test.describe('while the platform is down', () => {
  test.use({ expectedErrors: [/status of 503/] });

  test('one notice tells so, however often one tries', async ({ page, sandbox }) => {
    // Two faults for three presses: the first refusal shows the notice, the second shows none, and
    // the third press gets through to the menu.
    await sandbox.control('fault', { path: 'oauth/token', status: 503, times: 2 });
    await page.goto('/');
    await page.getByRole('textbox', { name: 'E-mail' }).fill('gerente@exemplo.com.br');
    await page.getByRole('textbox', { name: 'Senha' }).fill('console123');
    await page.getByRole('button', { name: 'Entrar' }).click();
    await page.getByRole('button', { name: 'Ok, entendi' }).click();
    await expect(page.getByText('em manutenção')).toBeHidden();
    // Starts to listen before the press, since an answer that came earlier than the wait would be
    // missed.
    const refused = page.waitForResponse((response) => response.status() === 503);
    await page.getByRole('button', { name: 'Entrar' }).click();
    await refused;
    await expect(page.getByText('em manutenção')).toBeHidden();
    await page.getByRole('button', { name: 'Entrar' }).click();
    await expect(page.getByRole('navigation', { name: 'Menu principal' })).toBeVisible();
  });
});

test('the push invitation closes without a question in browsers', async ({ page }) => {
  await openRoute(page, '#/modal-notification-permission');
  await page.getByRole('button', { name: 'Permitir' }).click();
  await expect(page.getByText('Permitir notificações')).toBeHidden();
});

test('countries are found by name and dial code', async ({ page }) => {
  await openRoute(page, '#/modal-countries');
  const countries = page.locator('page-modal-countries ion-content').getByRole('button');
  // The full list, counted again at the end to show that blank input filters nothing out.
  await expect(countries).toHaveCount(246);
  await expect(page.locator('page-modal-countries [aria-current]')).toHaveText(/Brazil \(\+55\)/);
  const search = page.getByRole('searchbox', { name: 'Pesquisar' });
  // Each pattern stands for one row, in order, and the number of rows has to fit too. So '55'
  // finds Brazil by +55 and Albania by +355, 'aland' finds Åland without its accent and New
  // Zealand by the middle of its name. An empty array wants no rows: a plus sign or a trailing
  // space is not ignored.
  const cases: [string, RegExp[]][] = [
    ['55', [/Albania/, /Brazil/, /Cambodia/, /Tanzania/]],
    ['aland', [/Åland Islands/, /New Zealand/]],
    ['+55', []],
    ['brazil ', []],
  ];
  for (const [text, found] of cases) {
    await search.fill(text);
    await expect(countries).toHaveText(found);
  }
  await search.fill('  ');
  await expect(countries).toHaveCount(246);
});

test('Escape answers a question as its cancelling button does', async ({ page, signIn }) => {
  await signIn('gerente');
  await page.getByRole('button', { name: 'Sair' }).click();
  const question = page.getByRole('alertdialog');
  await expect(question).toBeVisible();
  // the release notes may open above it and take the first one
  await expect(async () => {
    // Presses again on each round, since a press taken by another overlay leaves the question
    // open. The short timeout below ends a failed round early.
    await page.keyboard.press('Escape');
    await expect(question).toHaveCount(0, { timeout: 1000 });
  }).toPass();
  // The user is still signed in, so Escape was taken as a no.
  await expect(page.getByRole('button', { name: 'Sair' })).toBeVisible();
});

test.describe('a failure told above the question that led to it', () => {
  test.use({ expectedErrors: [/status of 400/] });

  test('stands alone, then the question and the keyboard are back', async ({ page, sandbox, signIn }) => {
    await signIn('gerente');
    await page.evaluate(() => (location.hash = '#/user'));
    const ask = page.getByRole('button', { name: 'Excluir Carla Nunes' });
    // Opens the question from the keyboard, with the focus on its button, so that the end of the
    // test can check that the focus returns there.
    await ask.focus();
    await page.keyboard.press('Enter');
    const question = page.locator('ion-alert').filter({ hasText: 'Excluir Usuário' }).locator('.alert-wrapper');
    await expect(question).toBeVisible();
    // Bound to DELETE, so that reading users under the same path is not hit.
    await sandbox.control('fault', { path: 'user', method: 'DELETE', status: 400, body: { message: 'Usuário em uso' } });
    await question.getByRole('button', { name: 'Excluir' }).click();
    await expect(page.getByText('Usuário em uso')).toBeVisible();
    // The question steps aside while the failure is told. After OK it shows again with the focus
    // inside, so Escape can close it.
    await expect(question).toBeHidden();
    await page.getByRole('button', { name: 'OK' }).click();
    await expect(question).toBeVisible();
    await expect(question.locator(':focus')).toHaveCount(1);
    await page.keyboard.press('Escape');
    await expect(ask).toBeFocused();
  });
});

test('a toast gives way to what the next press brings', async ({ page, context, signIn }) => {
  // The copy button writes to the clipboard, which the browser may refuse without this grant.
  await context.grantPermissions(['clipboard-write']);
  await signIn('gerente');
  await page.evaluate(() => (location.hash = '#/store-details'));
  await expect(page.getByRole('tab', { name: 'Horários' })).toBeVisible();
  const toast = (text: string) => page.locator('ion-toast').filter({ hasText: text });
  await page.getByRole('button', { name: 'criar link curto' }).click();
  await expect(toast('Função desabilitada')).toHaveCount(1);
  const copy = page.getByRole('button', { name: 'copiar link' });
  // Two presses in a row must leave one toast, not two.
  await copy.click();
  await copy.click();
  await expect(toast('Copiado!')).toHaveCount(1);
  // With a longer timeout, a toast that merely ran out could pass as one that gave way.
  await expect(toast('Função desabilitada')).toHaveCount(0, { timeout: 1500 });
  await page.getByRole('button', { name: 'Sair' }).click();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await expect(toast('Copiado!')).toHaveCount(0, { timeout: 1500 });
});

test('a toast leaves the buttons of a page that opens meanwhile free', async ({ page, context, signIn }) => {
  await context.grantPermissions(['clipboard-write']);
  await signIn('gerente');
  const copied = page.locator('ion-toast').getByText('Copiado!');
  const save = page.getByRole('button', { name: 'Salvar' });
  // Starts over from the home page when the toast has gone before it could be compared with the
  // button.
  await expect(async () => {
    await page.evaluate(() => (location.hash = '#/home'));
    await page.getByRole('button', { name: 'copiar link' }).click();
    await expect(copied).toBeVisible();
    await page.evaluate(() => (location.hash = '#/notification-config'));
    await expect(save).toBeVisible();
    await expect(async () => {
      const [toast, button] = await Promise.all([copied, save].map((element) => element.boundingBox({ timeout: 200 })));
      // The lower edge of the toast may not reach below the upper edge of the button: with y 600
      // and height 50, the button has to begin at 650 or lower. A missing toast counts as Infinity
      // and fails.
      expect((toast?.y ?? Infinity) + (toast?.height ?? 0)).toBeLessThanOrEqual(button?.y ?? 0);
    }).toPass({ intervals: [100], timeout: 2000 });
  }).toPass();
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 } });

  test('a toast leaves the switch free that somebody presses just before it shows', async ({ page, signIn }) => {
    await signIn('gerente');
    await page.goto('/#/orders');
    const scheduled = page.getByRole('button', { name: /Agendados/ });
    await expect(scheduled).toBeVisible();
    // Presses the switch from inside the page, in the moment the toast is added, which separate
    // test calls could not hit reliably.
    await scheduled.evaluate((button: HTMLElement) =>
      new MutationObserver((changes, observer) => {
        if (changes.some(({ addedNodes }) => [...addedNodes].some(({ nodeName }) => nodeName === 'ION-TOAST'))) {
          // Stops watching first, so that a later toast does not press the switch a second time.
          observer.disconnect();
          button.click();
        }
      }).observe(document, { subtree: true, childList: true }),
    );
    await page.getByRole('button', { name: 'Aceitar' }).first().click();
    const toast = page.getByText('Pedido movido para Produção');
    await expect(scheduled).toHaveAttribute('aria-pressed', 'true');
    await expect(async () => {
      const [message, button] = await Promise.all([toast, scheduled].map((element) => element.boundingBox({ timeout: 500 })));
      // Here the toast has to begin below the switch, so the fallbacks are turned round: a missing
      // message counts as 0 and a missing button as Infinity, and both fail.
      expect(message?.y ?? 0).toBeGreaterThan((button?.y ?? Infinity) + (button?.height ?? 0));
    }).toPass({ timeout: 3000 });
  });
});
