/*
 * Checks how the console moves between pages and dialogs, and that its address, the browser's
 * history and the mark in the menu agree afterwards. The tests drive it in the ways a user can:
 * through the menu, by steps back and forward, by typed addresses, by reloading and by keyboard.
 * Many of them provoke a race on purpose, holding back an answer or a script, or tapping twice,
 * and then make sure that nothing late opens, moves or covers a page. Each signs in for itself,
 * save the one about a stranger, so none relies on another.
 */
import type { Page } from '@playwright/test';
import { answer, expect, test } from './fixtures.ts';

const menuOf = (page: Page) => page.getByRole('navigation', { name: 'Menu principal' });
const addDialog = (page: Page) => page.locator('page-modal-add-category');
/**
 * Waits for the first row, not just the page, so that callers can click a category at once.
 */
const openCategories = async (page: Page) => {
  await menuOf(page).getByRole('button', { name: 'Cardápio' }).click();
  await expect(page.locator('category-row').first()).toBeVisible();
};
/**
 * Changing the hash keeps the running console and adds a step to the history, as typing in the
 * address bar does. Setting the hash that is already there would trigger nothing.
 */
const type = (page: Page, hash: string) => page.evaluate((address) => (location.hash = address), hash);

test('steps back close the dialog, then the page, then lead home; a step forward does nothing', async ({ page, signIn }) => {
  await signIn('gerente');
  await openCategories(page);
  await page.locator('category-row').first().click();
  await expect(page).toHaveURL(/#\/products$/);
  await page.goBack();
  await expect(page.locator('products-page')).toHaveCount(0);
  await page.getByRole('button', { name: 'Adicionar' }).click();
  await expect(addDialog(page)).toBeVisible();
  // The dialog has a step of its own in the history, so this one closes it and leaves the category
  // page where it is. The next step back then leaves that page.
  await page.goBack();
  await expect(addDialog(page)).toBeHidden();
  await expect(page).toHaveURL(/#\/category$/);
  await page.goBack();
  await expect(page).toHaveURL(/#\/home$/);
  await expect(menuOf(page).locator('[aria-current]')).toHaveText('Início');
  // The browser still holds the steps taken back, so there is somewhere to go forward to; the
  // console has to stay at home all the same.
  await page.goForward();
  await expect(page).toHaveURL(/#\/home$/);
  await expect(page.getByRole('heading', { name: 'Início' })).toHaveCount(1);
});

test('a reload under an open question leaves no empty step', async ({ page, signIn }) => {
  await signIn('gerente');
  await menuOf(page).getByRole('button', { name: 'Pedidos' }).click();
  await menuOf(page).getByRole('button', { name: 'Gestor de pedidos (KDS)' }).click();
  await expect(page).toHaveURL(/#\/orders$/);
  await menuOf(page).getByRole('button', { name: 'Sair' }).click();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await page.reload();
  await expect(page.locator('orders-page')).toBeVisible();
  // One step above home is right for the orders page. A step left over from the question would
  // make it deeper, and the step back below would then not reach home. It is polled because the
  // depth may settle only after the page is visible.
  await expect.poll(() => page.evaluate(() => (history.state as { depth: number }).depth)).toBe(1);
  await page.goBack();
  await expect(page).toHaveURL(/#\/home$/);
});

test('a step back from a question that bars the page answers it with no', async ({ page, signIn }) => {
  await signIn('admin');
  await page.locator('page-modal-stores').getByRole('button', { name: 'Limoeiro Café' }).click();
  await menuOf(page).getByRole('button', { name: 'Cardápio' }).click();
  await expect(page.getByText('Dados cadastrais incompletos')).toBeVisible();
  // No button is pressed here: the step back alone has to close the question and bring both
  // address and menu mark back to home.
  await page.goBack();
  await expect(page).toHaveURL(/#\/home$/);
  await expect(menuOf(page).locator('[aria-current]')).toHaveText('Início');
});

test('a typed address opens its page; one that leads nowhere changes nothing', async ({ page, signIn }) => {
  await signIn('atendente');
  await type(page, '#/category');
  await expect(page.locator('category-page')).toBeVisible();
  // Each address is refused in turn while the category page stays. The last check of this test
  // relies on it: a single step back reaches home only if none of the three has left a step
  // behind.
  for (const address of ['#/nowhere', '#/popover', '#/user']) {
    await type(page, address);
    await expect(page).toHaveURL(/#\/category$/);
    await expect(page.locator('category-page')).toBeVisible();
  }
  await expect(page.getByText('Ops! Ação não permitida')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(/#\/home$/);
});

test('an address whose page lacks its store, or what it shows, leads home', async ({ page, signIn }) => {
  await signIn('local');
  for (const address of ['#/order-reservation-first-step', '#/wallet', '#/modal-report', '#/modal-custom-alert']) {
    // Each turn starts from the user page. Otherwise the console would already be on the page it
    // should be led to, and from the second address on the checks would pass without anything
    // having happened.
    await type(page, '#/user');
    await expect(page.locator('user-page')).toBeVisible();
    await type(page, address);
    await expect(page.getByRole('heading', { name: 'Vila das Figueiras' })).toBeVisible();
    await expect(page).toHaveURL(/#\/place-home$/);
  }
  // Being led home has to happen silently, with no message for the user from the four addresses.
  await expect(page.locator('ion-toast, ion-alert')).toHaveCount(0);
});

test('a page that needs a store asks for it where none is selected', async ({ page, signIn }) => {
  await signIn('rede');
  const picker = page.locator('page-modal-stores');
  await expect(picker).toBeVisible();
  // a query, so that the console starts anew there
  await page.goto('/?#/orders');
  await picker.getByRole('button', { name: 'Sushi do Canal' }).click();
  await expect(page.getByRole('heading', { name: 'Sushi do Canal' })).toBeVisible();
});

test('a stranger who types an address gets the sign-in alone', async ({ page }) => {
  await page.goto('/#/forgot-password');
  await expect(page.getByRole('heading', { name: 'Esqueci a senha' })).toBeVisible();
  // Nobody has signed in here, so the address of a dialog must bring up the sign-in without
  // opening the dialog or showing an error.
  await type(page, '#/modal-bank-details');
  await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
  await expect(page.locator('ion-toast, ion-alert')).toHaveCount(0);
});

test.describe('in a store without settings', () => {
  test.use({ scenario: 'empty' });

  test('a typed address brings one question, which closes without leaving the console', async ({ page, signIn }) => {
    await signIn('gerente');
    await expect(page).toHaveURL(/#\/home$/);
    await type(page, '#/orders');
    // A question covered by another one can be hidden from assistive technology, and a search by
    // role skips such elements by default. Including them lets the count below notice a second
    // question.
    const questions = page.getByRole('alertdialog', { includeHidden: true });
    await expect(questions).toContainText('Configuração necessária');
    // time for another one to cover it
    await page.waitForTimeout(500);
    await expect(questions).toHaveCount(1);
    await page.getByRole('button', { name: 'Não, obrigado' }).click();
    await expect(questions).toHaveCount(0);
    await expect(page).toHaveURL(/#\/home$/);
    await expect(page.getByRole('heading', { name: 'Início' })).toBeVisible();
  });
});

test('the menu keeps its mark where a page does not open', async ({ page, signIn }) => {
  await signIn('atendente');
  await menuOf(page).getByRole('button', { name: 'Pedidos' }).click();
  await menuOf(page).getByRole('button', { name: 'Configurações' }).click();
  await expect(page.getByText('Ops! Ação não permitida')).toBeVisible();
  // The page was refused, so the mark must not have moved to the entry that was clicked.
  await expect(menuOf(page).locator('[aria-current]')).toHaveText('Início');
  await menuOf(page).getByRole('button', { name: 'Gestor de pedidos (KDS)' }).dblclick();
  await expect(page.locator('orders-page')).toBeVisible();
  await expect(menuOf(page).locator('[aria-current]')).toHaveText('Gestor de pedidos (KDS)');
});

test('an address typed while the one before is taken back counts', async ({ page, signIn }) => {
  await signIn('gerente');
  await expect(page.getByRole('heading', { name: 'Início' })).toBeVisible();
  // Catches the moment at which the console takes back the unknown address. The replaced function
  // works once: it puts the original back, starts the step and sets the new address straight away.
  // As history.go only takes effect later, the new address arrives while the step is still under
  // way.
  await page.evaluate(() => {
    // Bound to its object, because the browser's function fails when called without it.
    const go = history.go.bind(history);
    history.go = (steps) => {
      history.go = go;
      go(steps);
      location.hash = '#/category';
    };
    location.hash = '#/nowhere';
  });
  await expect(page.locator('category-page')).toBeVisible();
  // A second address shows that the console still listens after the disturbed step, and has not
  // gone on ignoring changes.
  await type(page, '#/settings');
  await expect(page.locator('settings-page')).toBeVisible();
});

test('two quick taps open one page and one dialog', async ({ page, signIn }) => {
  await signIn('gerente');
  await openCategories(page);
  // The second click of a double click lands before the page has opened, so it could open another
  // copy on top.
  await page.locator('category-row').first().dblclick();
  await expect(page.locator('products-page')).toHaveCount(1);
  await page.goBack();
  await expect(page.locator('products-page')).toHaveCount(0);
  await page.getByRole('button', { name: 'Adicionar' }).dblclick();
  await expect(addDialog(page)).toHaveCount(1);
});

test.describe('with a list that takes long and then fails', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('a page that still reads can be left by each of its ways, and its late answer says nothing', async ({
    page,
    signIn,
    sandbox,
  }) => {
    await signIn('gerente');
    // One failure for each of the three ways below. The delay leaves time to go away while the
    // list is still being read.
    await sandbox.control('fault', { path: 'categories', delayMs: 4000, status: 500, times: 3 });
    const ring = page.getByRole('status').filter({ hasText: 'Carregando' });
    // Kept as functions so that each way is taken inside the loop, once the page is reading, and
    // not when the list is built.
    const ways = [
      () => page.goBack(),
      () => menuOf(page).getByRole('button', { name: 'Início' }).click(),
      () => menuOf(page).getByRole('button', { name: 'Início' }).press('Enter'),
    ];
    for (const leave of ways) {
      await menuOf(page).getByRole('button', { name: 'Cardápio' }).click();
      await expect(page.locator('category-page')).toBeVisible();
      // Proves that the request is still open at the moment of leaving; without this the test
      // could pass on a page that had finished.
      await expect(ring).toBeVisible();
      await leave();
      await expect(page).toHaveURL(/#\/home$/);
      await expect(page.locator('category-page')).toHaveCount(0);
      await expect(ring).toBeHidden();
    }
    // As long as the delay itself, so that even the answer to the last request, sent before the
    // page was left, has come in before the check for a dialog.
    await page.waitForTimeout(4000);
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
  });
});

test('a page that has saved takes nobody along who has left it meanwhile', async ({ page, signIn, sandbox }) => {
  await signIn('gerente');
  await type(page, '#/queue-config');
  // Without a status the request is only slowed down, and the saving succeeds after the page has
  // been left.
  await sandbox.control('fault', { path: 'v1/protected/queue-config', delayMs: 2500 });
  await page.getByRole('button', { name: 'Salvar' }).click();
  await type(page, '#/customers');
  await expect(page.locator('queue-config-page')).toHaveCount(0);
  await expect(page.getByText('Configurações salvas com sucesso!')).toBeVisible();
  // The success message is already there; this leaves time for a belated change of page, which
  // must not pull the user away from the customers.
  await page.waitForTimeout(500);
  await expect(page).toHaveURL(/#\/customers$/);
});

test('a dialog that arrives late does not open over another page', async ({ page, signIn }) => {
  await signIn('gerente');
  await openCategories(page);
  let arrive = () => {};
  // The promise's function runs at once, so arrive is the real trigger before anything can call
  // it. Until then the scripts asked for from here on are held back.
  const late = new Promise<void>((resolve) => (arrive = resolve));
  let asked = false;
  await page.route('**/*.js', async (route) => {
    asked = true;
    await late;
    await route.continue();
  });
  await page.getByRole('button', { name: 'Adicionar' }).click();
  // Makes sure that the dialog's code is really being waited for. If it had been loaded before,
  // nothing would be late and the test would prove nothing.
  await expect.poll(() => asked).toBe(true);
  await expect(page.locator('.first-load')).toBeVisible();
  await menuOf(page).getByRole('button', { name: 'Início' }).click();
  await expect(page).toHaveURL(/#\/home$/);
  arrive();
  // Waits for the held load to end first; counting dialogs earlier would find none simply because
  // it had not got that far.
  await expect(page.locator('.first-load')).toBeHidden();
  await expect(addDialog(page)).toHaveCount(0);
});

test('the keyboard goes on in the page that opens, and where it was after a step back', async ({ page, signIn }) => {
  await signIn('gerente');
  await menuOf(page).getByRole('button', { name: 'Cardápio' }).press('Enter');
  await expect(page.getByRole('heading', { name: 'Cardápio' })).toBeFocused();
  const row = page.locator('category-row').first().getByRole('button').first();
  await row.press('Enter');
  await expect(page.locator('products-page').getByRole('heading').first()).toBeFocused();
  await page.goBack();
  // The focus returns to the very button that opened the products, so a keyboard user need not
  // start again from the top.
  await expect(row).toBeFocused();
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 800 } });

  test('a step back closes the menu; so does the choice of another store', async ({ page, signIn }) => {
    await signIn('rede');
    const picker = page.locator('page-modal-stores');
    await picker.getByRole('button', { name: 'Sushi do Canal' }).click();
    const openMenu = page.getByRole('button', { name: 'Menu', exact: true });
    await openMenu.click();
    // it has it once it is open for good
    await expect(page.locator('ion-menu')).toBeFocused();
    await page.goBack();
    // Checked by position and not by visibility, as a closed menu may stay in the page, moved off
    // the screen.
    await expect(menuOf(page)).not.toBeInViewport();
    await expect(page).toHaveURL(/#\/home$/);

    await openMenu.click();
    await menuOf(page).getByRole('button', { name: 'Sushi do Canal' }).click();
    await picker.getByRole('button', { name: 'Empório Jatobá' }).click();
    await expect(menuOf(page)).not.toBeInViewport();
    await expect(page.getByRole('heading', { name: 'Início' })).toHaveCount(1);
  });

  test('of two entries tapped in a row the second opens', async ({ page, signIn }) => {
    await signIn('gerente');
    // their code is there from then on
    await page.waitForLoadState('networkidle');
    await page.getByRole('button', { name: 'Menu', exact: true }).click();
    await expect(page.locator('ion-menu')).toBeFocused();
    // Both taps are made inside the page, a tenth of a second apart, so that the second falls
    // while the first is still being handled. Clicks sent from the test would first wait for each
    // entry to be ready and could miss that moment.
    await menuOf(page).evaluate((menu) => {
      const tap = (title: string) => menu.querySelector<HTMLElement>(`[title="${title}"]`)?.click();
      tap('Cardápio');
      setTimeout(() => tap('CRM'), 100);
    });
    await expect(page.locator('customers-page')).toBeVisible();
    // time for the first one to come after it
    await page.waitForTimeout(1000);
    await expect(page).toHaveURL(/#\/customers$/);
    await expect(page.locator('category-page')).toHaveCount(0);
    await expect(page.locator('customers-page')).toBeVisible();
  });
});

test.describe('on a tablet held sideways', () => {
  // The width alone would do for a desktop layout; together with a tablet's user agent the menu
  // has to stay shut behind its button.
  test.use({
    viewport: { width: 1180, height: 820 },
    userAgent: 'Mozilla/5.0 (Linux; Android 14; Tablet) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/140.0.0.0 Safari/537.36',
  });

  test('the menu leaves the whole width to the page', async ({ page, signIn }) => {
    await signIn('gerente');
    await expect(page.getByRole('button', { name: 'Menu', exact: true })).toBeVisible();
    await expect(menuOf(page)).not.toBeInViewport();
  });
});

test.describe('in another browser', () => {
  // Only the name the browser gives itself changes; the tests still run in the same engine.
  test.use({ userAgent: 'Mozilla/5.0 (X11; Linux x86_64; rv:140.0) Gecko/20100101 Firefox/140.0' });

  test('the advice to change it stays until it is read, at each start', async ({ page, signIn }) => {
    await signIn('gerente');
    const advice = page.getByRole('alertdialog', { name: 'Olá!' });
    // until it has gone, its step is being taken out of the browser's history, which breaks off a reload
    await answer(page, 'Ok, entendi');
    await page.reload();
    await expect(menuOf(page)).toBeAttached();
    await expect(advice).toBeVisible();
  });
});
