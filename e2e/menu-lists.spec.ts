/*
 * Drives the menu's category and product lists through creating, editing, moving, switching,
 * duplicating and deleting, partly in a phone-sized window. Along the way requests fail, come late
 * or lose their answers, either through faults set in the sandbox or through routes in the
 * browser; such routes stay until they are removed, so tests lift them before trying again. Groups
 * that provoke errors name them in expectedErrors. Where it matters how often or with what
 * something was sent, the sandbox's log of requests is checked besides the screen.
 */
import type { Locator, Page } from '@playwright/test';
import { answer, expect, loseAnswers, openFromMenu, pick, signIn as signInTo, test } from './fixtures.ts';

const PHONE = { width: 390, height: 800 };
const categories = (page: Page): Locator => page.locator('category-row .name');
const products = (page: Page): Locator => page.locator('product-summary .name');
const dialog = (page: Page): Locator => page.locator('page-modal-add-category');
const alert = (page: Page): Locator => page.getByRole('alertdialog');
const saved = (page: Page): Locator => page.getByText('Salvo com sucesso!');

/**
 * Stops at the categories when none is given. Otherwise it opens the first step into the products
 * and waits for their heading, though not for the rows themselves.
 */
async function openMenu(page: Page, category?: string): Promise<void> {
  await openFromMenu(page, 'Cardápio');
  if (category) {
    await categories(page).filter({ hasText: category }).click();
    await expect(page.getByRole('heading', { name: 'Produtos' })).toBeVisible();
  }
}

async function choose(page: Page, item: string, option: string): Promise<void> {
  // The exact name matters once a product has been duplicated: "Opções de X" is also the beginning
  // of "Opções de X (cópia)", and two matches would make the click fail.
  await page.getByRole('button', { name: `Opções de ${item}`, exact: true }).click();
  await page.locator('popover-component').getByRole('button', { name: option }).click();
}

test.describe('on a phone', () => {
  test.use({ viewport: PHONE });

  test.describe('with a translation that fails', () => {
    test.use({ expectedErrors: [/status of 500/] });

    test('a new category is created once, with the texts as typed', async ({ page, signIn, sandbox }) => {
      await signIn('gerente');
      await openMenu(page);
      await expect(page.getByText('6 ativas de 8')).toBeVisible();
      await page.getByRole('button', { name: 'adicionar' }).click();
      // Saving without a name must leave the dialog open with a message, since the steps below go
      // on in it.
      await dialog(page).getByRole('button', { name: 'Salvar' }).click();
      await expect(page.getByText('Insira um nome válido')).toBeVisible();

      // The name is not typed here: a click on the field opens the dialog for translations, and
      // the text is filled in there.
      await dialog(page).getByRole('textbox', { name: 'Nome da categoria' }).click();
      const texts = page.locator('page-modal-translation');
      // An ampersand and tags show both mistakes: parsing would swallow the tags, and escaping
      // twice would show the entities.
      await texts.getByRole('textbox').fill('Pão & <b>vinho</b>');
      await texts.getByRole('button', { name: 'Adicionar' }).click();
      await pick(page, 'Inglês');
      await answer(page, 'manual');
      await texts.getByRole('textbox').nth(1).fill('Bread & wine');
      await texts.getByRole('button', { name: 'Salvar' }).click();

      // Only the translation request fails, so the first save gets as far as creating the
      // category. The second save has to continue with that category instead of creating another.
      await sandbox.control('fault', { path: 'v1/protected/translation', method: 'POST', status: 500 });
      await dialog(page).getByRole('button', { name: 'Salvar' }).click();
      await answer(page, 'OK');
      await dialog(page).getByRole('button', { name: 'Salvar' }).click();
      await expect(saved(page)).toBeVisible();
      await expect(categories(page).getByText('Pão & <b>vinho</b>')).toHaveCount(1);
      await expect(page.getByText('7 ativas de 9')).toBeVisible();

      await choose(page, 'Pão & <b>vinho</b>', 'Alterar');
      await expect(dialog(page).getByRole('img', { name: 'Inglês' })).toBeVisible();
      const sent = await sandbox.requests();
      // Two saves, one creation. The list alone would not tell a repeated request from a single
      // one if the platform merged them.
      expect(sent.filter(({ method, path }) => method === 'POST' && path === 'v1/protected/categories')).toHaveLength(1);

      // what comes next shows
      await dialog(page).getByRole('button', { name: 'Cancelar' }).click();
      await page.locator('category-row').filter({ hasText: 'Abra para adicionar produtos' }).click();
      await page.getByRole('button', { name: 'Adicionar produto' }).click();
      await expect(page.getByRole('textbox', { name: 'Nome do produto' })).toBeVisible();
    });
  });

  test('a product is paused, taken off a channel, duplicated, moved and deleted', async ({ page, signIn }) => {
    await signIn('gerente');
    await openMenu(page, 'Massas frescas');
    // Matches every card whose text contains the name, so after duplicating it finds the original
    // and its copy, hence the count of 2 below.
    const card = (name: string) => page.locator('product-card').filter({ hasText: name });
    const name = 'Espaguete à carbonara';

    await choose(page, name, 'Inativar');
    await expect(card(name).getByText('Inativo')).toBeVisible();
    await expect(page.getByText('10 ativos de 12')).toBeVisible();

    await choose(page, name, 'Alterar disponibilidade');
    await alert(page).getByRole('checkbox', { name: 'Delivery' }).click();
    await answer(page, 'Salvar');
    await expect(card(name).getByRole('listitem').filter({ hasText: 'delivery' }).getByLabel('Não:')).toBeVisible();
    await expect(card(name).getByLabel('Sim:')).toHaveCount(2);

    await choose(page, name, 'Duplicar');
    await answer(page, 'Duplicar');
    await expect(card(name)).toHaveCount(2);

    const copy = `${name} (cópia)`;
    await choose(page, copy, 'Trocar categoria');
    // Confirming without a choice must keep the question open, because the category is picked in
    // that same question afterwards.
    await alert(page).getByRole('button', { name: 'Trocar' }).click();
    await expect(page.getByText('Selecione uma categoria')).toBeVisible();
    await alert(page).getByRole('radio', { name: 'Pizzas' }).click();
    await answer(page, 'Trocar');
    // Looks for the copy's full name; the original stays in this category and would match the
    // shorter one.
    await expect(card(copy)).toHaveCount(0);

    await page.getByRole('button', { name: 'Massas frescas' }).last().click();
    await page.locator('popover-component').getByRole('button', { name: 'Pizzas' }).click();
    // The copy is deleted in the category it was moved to, which also shows that it has arrived
    // there.
    await choose(page, copy, 'Excluir');
    await answer(page, 'Excluir');
    await expect(page.getByText('Excluído com sucesso')).toBeVisible();
    await expect(card(copy)).toHaveCount(0);
  });
});

test.describe('with an answer that gets lost', () => {
  test.use({ expectedErrors: [/ERR_|status of 500/] });

  test('a new category is found again, and its translations are never taken for none', async ({ page, signIn, sandbox }) => {
    await signIn('gerente');
    await openMenu(page);
    await expect(categories(page).first()).toBeVisible();
    await page.getByRole('button', { name: 'adicionar' }).click();
    const name = dialog(page).getByRole('textbox', { name: 'Nome da categoria' });
    const texts = page.locator('page-modal-translation');
    await name.click();
    await texts.getByRole('textbox').fill('Vinhos');
    await texts.getByRole('button', { name: 'Salvar' }).click();

    // Kept in a constant because unroute removes a route only when it is given the same function
    // that set it up.
    const creation = (url: URL) => url.pathname.endsWith('v1/protected/categories');
    await loseAnswers(page, creation);
    await dialog(page).getByRole('button', { name: 'Salvar' }).click();
    await answer(page, 'OK');
    // The route must go before the second save, or that answer would be lost as well.
    await page.unroute(creation);
    await dialog(page).getByRole('button', { name: 'Salvar' }).click();
    await expect(saved(page)).toBeVisible();
    // The first save may have reached the platform although the page saw an error, so a second row
    // named Vinhos would mean that the retry created it anew.
    await expect(categories(page).getByText('Vinhos', { exact: true })).toHaveCount(1);

    // what is not read yet is waited for; what can't be read keeps the dialog closed
    const edit = page
      .locator('category-row')
      .filter({ hasText: 'Entradas' })
      .getByRole('button', { name: 'Alterar', exact: true });
    // Two failures cover two reads: the one on opening the dialog, answered with OK, and the one
    // after the first click on the name. The second click then reads the texts and finds three
    // fields.
    await sandbox.control('fault', { path: 'v1/protected/translation', method: 'GET', status: 500, times: 2 });
    await edit.click();
    await answer(page, 'OK');
    await name.click();
    await expect(page.getByText('Não foi possível carregar as traduções')).toBeVisible();
    // An empty form at this point would look as if the category had no translations, and saving it
    // could overwrite them.
    await expect(texts).toBeHidden();
    await name.click();
    await expect(texts.getByRole('textbox')).toHaveCount(3);
  });
});

test.describe('with a connection that drops', () => {
  test.use({ expectedErrors: [/ERR_|status of 412/] });

  test('a product is duplicated once, and what is gone counts as deleted', async ({ page, signIn }) => {
    await signIn('gerente');
    await openMenu(page, 'Sobremesas');
    const rows = page.locator('product-row').filter({ hasText: 'Torta de limão' });
    // the platform acts; then nothing can be read for a while
    const failOnce = async (action: string) => {
      await rows.first().getByRole('button', { name: action }).click();
      // The two patterns do not overlap: changes go to the protected path and reads to the public
      // one. So a change can get through while the page cannot check what became of it.
      const changes = /v1\/protected\/products\//;
      const reads = /v1\/public\/products/;
      await page.route(reads, (route) => route.abort());
      await loseAnswers(page, changes);
      // the question stays for another try
      await alert(page).getByRole('button', { name: action }).click();
      await answer(page, 'OK');
      await page.unroute(reads);
      await page.unroute(changes);
      // With both routes lifted, the same question is confirmed a second time. The page can now
      // read the list and find out that the first try had worked.
      await answer(page, action);
    };
    await failOnce('Duplicar');
    // A retry that duplicated blindly would leave three rows here.
    await expect(rows).toHaveCount(2);
    // The second confirmation meets a product that is already gone. That has to end in the success
    // message, and with only one of the two rows removed.
    await failOnce('Excluir');
    await expect(page.getByText('Excluído com sucesso')).toBeVisible();
    await expect(rows).toHaveCount(1);
  });
});

test('a window with an old list leaves what a colleague has changed since', async ({
  page,
  signIn,
  openOtherBrowser,
  sandbox,
}) => {
  await signIn('gerente');
  await openMenu(page, 'Pizzas');
  const row = page.locator('product-row').filter({ hasText: 'Portuguesa' });
  await expect(row).toBeVisible();

  const other = await openOtherBrowser();
  await signInTo(other, 'admin');
  // The admin has to choose a store first; the change must land in the one whose list the first
  // window shows.
  await other.locator('page-modal-stores').getByRole('button', { name: 'Cantina' }).click();
  await openMenu(other, 'Pizzas');
  await other.getByRole('button', { name: 'Portuguesa', exact: true }).click();
  const price = other.locator('produtct-registration-page').getByRole('textbox', { name: 'Preço' });
  await price.press('End');
  await price.pressSequentially('0');
  await other.getByRole('button', { name: 'Salvar', exact: true }).click();
  await expect(saved(other)).toBeVisible();
  // The first window stays untouched until here, so its list still dates from before the new
  // price.
  await other.context().close();

  const sent = async () =>
    (await sandbox.requests())
      .filter(({ method, path }) => method === 'POST' && path === 'v1/protected/products')
      .map(({ body }) => [body['price'], body['status'], body['servesPeople']]);
  // Remembers how many saves the log already holds, the colleague's among them, so that slicing
  // leaves just those of this window.
  const before = await sent();
  // opened from the old list, then changed in it
  await row.getByRole('button', { name: 'Portuguesa', exact: true }).click();
  const editor = page.locator('produtct-registration-page');
  await editor.getByRole('textbox', { name: /pessoas/i }).fill('3');
  await editor.getByRole('button', { name: 'Salvar', exact: true }).click();
  await expect(saved(page)).toBeVisible();
  // The price of 700 is the colleague's and the 3 people are from this window. Had the editor been
  // filled from the old list, the save would have carried the former price.
  expect((await sent()).slice(before.length)).toEqual([[700, 'ACTIVE', 3]]);
});

test('one category at most is highlighted', async ({ page, signIn, sandbox }) => {
  await signIn('gerente');
  await openMenu(page);
  const edit = (name: string) =>
    page.locator('category-row').filter({ hasText: name }).getByRole('button', { name: 'Alterar', exact: true }).click();

  // Another category still holds the highlight, so this try ends in a message and the dialog is
  // cancelled without saving.
  await edit('Pizzas');
  await dialog(page).getByRole('button', { name: 'Destacar' }).click();
  await expect(alert(page)).toContainText('Primeiro remova o destaque da categoria Massas frescas.');
  await answer(page, 'OK');
  await dialog(page).getByRole('button', { name: 'Cancelar' }).click();

  await edit('Massas frescas');
  // The button is labelled with the current state, so pressing "Em destaque" takes the highlight
  // away.
  await dialog(page).getByRole('button', { name: 'Em destaque' }).click();
  await dialog(page).getByRole('button', { name: 'Salvar' }).click();
  await expect(page.getByRole('img', { name: 'Em destaque' })).toHaveCount(0);
  await edit('Pizzas');
  await dialog(page).getByRole('button', { name: 'Destacar' }).click();
  await dialog(page).getByRole('button', { name: 'Salvar' }).click();
  await expect(
    page.locator('category-row').filter({ hasText: 'Pizzas' }).getByRole('img', { name: 'Em destaque' }),
  ).toBeVisible();

  const sent = (await sandbox.requests()).filter(({ method }) => method === 'PUT');
  // Exactly two updates, in this order: the highlight is given up before another category gets it.
  // The refused try at the start has sent nothing.
  expect(sent.map(({ body }) => [body['name'], body['highlightType']])).toEqual([
    ['Massas frescas', null],
    ['Pizzas', 'FIXED'],
  ]);
});

test.describe('with lists that cannot be read', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('they do not look empty, and are read again', async ({ page, signIn, sandbox }) => {
    const failed = page.getByText('Não foi possível carregar a lista.').filter({ visible: true });
    // The fault is used up by one request, so trying again reads the list without anything having
    // to be reset.
    const fail = (path: string) => sandbox.control('fault', { path, status: 500 });
    await signIn('gerente');
    await fail('v1/public/categories');
    await openFromMenu(page, 'Cardápio');
    await answer(page, 'OK');
    await expect(failed).toBeVisible();
    await page.getByRole('button', { name: 'Tentar novamente' }).click();
    await expect(categories(page)).toHaveCount(8);

    await fail('v1/public/products');
    await categories(page).filter({ hasText: 'Pizzas' }).click();
    await answer(page, 'OK');
    await expect(failed).toBeVisible();
    await page.getByRole('button', { name: 'Tentar novamente' }).filter({ visible: true }).click();
    await expect(products(page).first()).toHaveText(/Pizza meio a meio/);

    // the same message shows once in 3 seconds
    await page.waitForTimeout(3000);
    await fail('v1/public/products');
    // Unlike a first read that fails, a failed refresh has rows to fall back on: they stay, and
    // the message speaks of updating instead of loading.
    await page.locator('products-page ion-refresher').dispatchEvent('ionRefresh');
    await answer(page, 'OK');
    await expect(page.getByText('Não foi possível atualizar a lista.')).toBeVisible();
    await expect(products(page).first()).toHaveText(/Pizza meio a meio/);
  });
});

test.describe('with a save that fails', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('rows are moved, taken back, and saved again', async ({ page, signIn, sandbox }) => {
    await signIn('gerente');
    await openMenu(page);
    const start = [
      'Entradas',
      'Massas frescas',
      'Pizzas',
      'Carnes e peixes',
      'Sobremesas',
      'Bebidas',
      'Almoço executivo',
      'Noite do vinho',
    ];
    // Pizzas goes from the third place to the second, which pushes Massas frescas down by one;
    // slice(3) keeps the five rows from Carnes e peixes on.
    const moved = ['Entradas', 'Pizzas', 'Massas frescas', ...start.slice(3)];
    const reorder = page.getByRole('button', { name: 'reordenar', exact: true });
    const up = () => page.getByRole('button', { name: 'Mover Pizzas' }).press('ArrowUp');

    await reorder.click();
    await up();
    await expect(categories(page)).toHaveText(moved);
    // While rows are being moved, a click on a category must not open it, or the unsaved order
    // would be left behind.
    await categories(page).first().click();
    await expect(page.getByText('Finalize a reordenação para continuar')).toBeVisible();
    await page.getByRole('button', { name: 'Cancelar' }).click();
    await expect(categories(page)).toHaveText(start);

    await reorder.click();
    await up();
    await sandbox.control('fault', { path: 'categories/reorder', status: 500 });
    await page.getByRole('button', { name: 'Salvar reordenação' }).click();
    await answer(page, 'OK');
    // A failed save keeps the new order and the button for saving, so the next click can send it
    // again without moving anything.
    await expect(categories(page)).toHaveText(moved);
    await page.getByRole('button', { name: 'Salvar reordenação' }).click();
    // The button for reordering comes back once the order is stored, which marks the end of this
    // mode.
    await expect(reorder).toBeVisible();
    await expect(categories(page)).toHaveText(moved);
  });

  test('a channel that could not be switched shows as it was', async ({ page, signIn, sandbox }) => {
    await signIn('gerente');
    await openMenu(page, 'Sobremesas');
    const delivery = page.getByRole('switch', { name: 'Delivery: Tiramisù' });
    await sandbox.control('fault', { path: 'products/menuAvailability', status: 500 });
    await delivery.click();
    await answer(page, 'OK');
    // The switch has to return to on after the failure. Otherwise the next click would switch the
    // channel on instead of off, and the last check would fail.
    await expect(delivery).toBeChecked();
    await delivery.click();
    await expect(saved(page)).toBeVisible();
    await expect(delivery).not.toBeChecked();
  });
});

test('products that arrive late are not shown under another category', async ({ page, signIn, sandbox }) => {
  await signIn('gerente');
  await openMenu(page, 'Massas frescas');
  await expect(products(page).first()).toHaveText(/Monte sua massa/);

  await sandbox.control('fault', { path: 'v1/public/products', delayMs: 1500 });
  // The wait starts before the refresh, or the request could be gone before anyone listens. It is
  // awaited only later, so that the category can change while the answer is still under way.
  const late = page.waitForRequest(/v1\/public\/products/);
  await page.locator('products-page ion-refresher').dispatchEvent('ionRefresh');
  await page.getByRole('button', { name: 'Massas frescas' }).last().click();
  await page.locator('popover-component').getByRole('button', { name: 'Pizzas' }).click();
  await expect(products(page).first()).toHaveText(/Pizza meio a meio/);
  // Waits until the slow answer for the former category has arrived in full; the short pause after
  // it gives the page time to show those products by mistake. The optional call covers a request
  // that ended without a response.
  await (await (await late).response())?.finished();
  await page.waitForTimeout(200);
  await expect(products(page).first()).toHaveText(/Pizza meio a meio/);

  // the category on show has nothing to read
  const reads = async () => (await sandbox.requests()).filter(({ path }) => path === 'v1/public/products').length;
  const before = await reads();
  await page.getByRole('button', { name: 'Pizzas' }).last().click();
  await page.locator('popover-component').getByRole('button', { name: 'Pizzas' }).click();
  await expect(page.locator('ion-popover')).toHaveCount(0);
  await page.waitForTimeout(200);
  // Keeps the comparison below from passing as 0 equals 0, which would happen if the path in the
  // filter no longer matched any request.
  expect(before).toBeGreaterThan(0);
  expect(await reads()).toBe(before);
});

test('an attendant deletes no product, and changes none that its creator has locked', async ({ page, signIn }) => {
  await signIn('atendente');
  await openMenu(page, 'Carnes e peixes');
  await page.locator('product-row').first().getByRole('button', { name: 'Excluir' }).click();
  await expect(alert(page)).toContainText('Solicite ao seu gerente ou administrador');
  await answer(page, 'OK');

  // Finds the locked product by its icon, not by its name or place in the list.
  const row = page.locator('product-row').filter({ has: page.getByRole('img', { name: 'Bloqueado' }) });
  // Labels match on a part of the text, so "Delivery:" finds the switch whose label goes on with
  // the product's name.
  const controls = ['Alterar status', 'Delivery:', 'Trocar categoria', 'Excluir'].map((label) => row.getByLabel(label));
  // The name is tried as well, since it is the way into the editor. Each refusal must be closed
  // before the next control can be clicked.
  for (const control of [row.locator('.name button'), ...controls]) {
    await control.click();
    await expect(alert(page)).toContainText('só pode ser alterado pelo usuário Bruno Tavares');
    await answer(page, 'OK');
  }
  // Duplicating leaves the locked product as it is, so it is still allowed.
  await row.getByRole('button', { name: 'Duplicar' }).click();
  await answer(page, 'Duplicar');
  await expect(page.getByText('(cópia)')).toBeVisible();
});

test.describe('with names that look like markup', () => {
  test.use({ scenario: 'hostile' });

  test('questions and menus show them as typed', async ({ page, signIn }) => {
    await signIn('gerente');
    await openMenu(page);
    // Builds a name the way this scenario writes it. Comparing the whole of it shows that neither
    // tags nor the ampersand got lost: parsed, "Entradas" would come out as "Entradas & ".
    const typed = (name: string) => `<b>${name}</b> & <img src=x onerror="alert(1)">`;
    await expect(categories(page).first()).toHaveText(typed('Entradas'));
    await page.getByRole('button', { name: 'Excluir' }).first().click();
    await expect(alert(page)).toContainText(`categoria ${typed('Entradas')} e TODOS os seus produtos`);
    await answer(page, 'Cancelar');

    await categories(page).first().click();
    const product = typed('Bruschetta de tomate');
    for (const action of ['Duplicar', 'Trocar categoria', 'Excluir']) {
      await page.locator('product-row').first().getByRole('button', { name: action }).click();
      await expect(alert(page)).toContainText(product);
      // Cancelling keeps the first row in place, so all three questions are about the same
      // product.
      await answer(page, 'Cancelar');
    }
    await page
      .getByRole('button', { name: typed('Entradas') })
      .last()
      .click();
    await expect(page.locator('popover-component').getByRole('button').first()).toHaveText(typed('Entradas'));
  });
});
