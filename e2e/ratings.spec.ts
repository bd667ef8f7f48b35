/*
 * Checks the ratings page: answering a comment, filtering by status, paging and reaching the rated
 * order. `rate` plants a rating in the sandbox before the page is opened, `openRatings` brings the
 * page up, and `shown` limits lookups to the tab in view. The requests the sandbox logged then
 * reveal which reads the page really made.
 */
import type { Locator, Page } from '@playwright/test';
import { answer, expect, loseAnswers, openFromMenu, test, type Sandbox } from './fixtures.ts';

/** Of an order that was just delivered, so it is the first of the list. */
async function rate(sandbox: Sandbox, star: number, comment?: string): Promise<void> {
  const order = { entity: 'order', event: 'arrive', status: 'DELIVERED' };
  // The sandbox picks the number of the new order, so it must be read from this answer before the
  // rating can refer to it.
  const { orderIds } = await sandbox.control<{ orderIds: number[] }>('advance', order);
  await sandbox.control('advance', { entity: 'order', id: orderIds[0], event: 'rate', star, comment });
}

async function openRatings(page: Page): Promise<void> {
  await openFromMenu(page, 'Pedidos');
  await page.getByRole('navigation', { name: 'Menu principal' }).getByRole('button', { name: 'Avaliações' }).click();
  // Expects a full first page, so at least ten ratings must exist.
  await expect(shown(page).getByText(/^1-10 de/)).toBeVisible();
}

/**
 * The content of a tab in the background can remain in the document marked `inert`. Leaving it out
 * keeps a lookup from hitting the same control twice.
 */
const shown = (page: Page): Locator => page.locator('rating-page ion-content:not([inert])');

async function search(page: Page, status: string): Promise<void> {
  await shown(page).getByRole('textbox', { name: 'Status' }).click();
  const option = page.locator('popover-component').getByRole('button', { name: status });
  // A handle is fetched beforehand because `evaluate` can pass an element handle into the page,
  // but not a locator. Both clicks then run in one go, with no waiting for the menu to close in
  // between.
  const search = await shown(page).locator('ion-button[type=submit]').elementHandle();
  // the choice counts before its menu has faded
  await option.evaluate((option: HTMLElement, search) => {
    option.click();
    (search as HTMLElement).click();
  }, search);
}

test.describe('with an answer lost on the way', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('a comment is answered once', async ({ page, sandbox, signIn }) => {
    // The markup in the comment must appear literally in the row, as text and not as bold type.
    await rate(sandbox, 3.5, 'Faltou <b>suco</b>.');
    await signIn('gerente');
    await openRatings(page);
    // Row 0 is the header, so the newest rating is row 1.
    const row = shown(page).getByRole('row').nth(1);
    await expect(row).toContainText('Faltou <b>suco</b>.');
    await row.getByRole('button', { name: 'Responder comentário' }).click();
    const dialog = page.locator('page-modal-answer-comment');
    await expect(dialog.getByRole('img', { name: '3,5 de 5 estrelas' })).toBeVisible();
    const field = dialog.getByRole('textbox', { name: 'Resposta ao comentário' });
    // Blanks alone do not count as an answer: the dialog stays open and asks for one.
    await field.fill('   ');
    await dialog.getByRole('button', { name: 'Responder' }).click();
    await expect(page.getByText('Por favor, responda o comentário')).toBeVisible();
    await field.fill('Desculpe! O próximo é por nossa conta.');
    const restore = await loseAnswers(page, /saveRateResponse/);
    await dialog.getByRole('button', { name: 'Responder' }).click();
    await answer(page, 'OK');
    await restore();
    // After the failure the text must still be there, so nobody has to type it again. The answer
    // was stored all the same: cancelling the dialog reveals it in the row, and the button for
    // answering is gone.
    await expect(field).toHaveValue('Desculpe! O próximo é por nossa conta.');
    await dialog.getByRole('button', { name: 'Cancelar' }).click();
    await expect(row).toContainText('Respondido por Bruno Tavares');
    await expect(row.getByRole('button', { name: 'Responder comentário' })).toHaveCount(0);
  });
});

test('ratings are narrowed by their status, turned page by page, and read with their order', async ({
  page,
  sandbox,
  signIn,
}) => {
  await signIn('gerente');
  await openRatings(page);
  await search(page, 'Removidos');
  // The total may have two digits at most, which tells the narrowed list from a longer one.
  await expect(shown(page).getByText(/^1-\d+ de \d{1,2}$/)).toBeVisible();
  await expect(shown(page).getByRole('button', { name: 'Responder comentário' })).toHaveCount(0);

  await page.getByRole('tab', { name: 'Produtos' }).click();
  await expect(shown(page).getByRole('columnheader', { name: 'Produto' })).toBeVisible();
  await shown(page).getByRole('combobox', { name: 'Página' }).selectOption('3');
  await expect(shown(page).getByText(/^21-30 de/)).toBeVisible();
  await page.getByRole('tab', { name: 'Estabelecimento' }).click();
  await page.getByRole('tab', { name: 'Produtos' }).click();
  // Page 3 at ten per page gives 21-30, and it is still there after a visit to the other tab.
  await expect(shown(page).getByText(/^21-30 de/)).toBeVisible();
  const reads = (await sandbox.requests()).filter(({ path }) => path.endsWith('getRateByFilter'));
  // The four reads are the opening, the filter, the first visit to the products and the turn to
  // page 3. Going back and forth between the tabs adds none, and turning a page does not ask for
  // the total again.
  expect(reads.map(({ query }) => `${String(query['types'])} ${String(query['page'])} ${String(query['count'])}`)).toEqual([
    'ESTABLISHMENT 1 true',
    'ESTABLISHMENT 1 true',
    'PRODUCT 1 true',
    'PRODUCT 3 false',
  ]);

  // On a narrow screen the actions of a rating are reached through an options menu.
  await page.setViewportSize({ width: 390, height: 800 });
  await shown(page).getByRole('button', { name: 'Opções da avaliação' }).first().click();
  await page.locator('popover-component').getByRole('button', { name: 'Ver pedido' }).click();
  await page.getByRole('button', { name: 'Ver avaliação' }).click();
  await expect(page.getByText('Avaliação do estabelecimento')).toBeVisible();
});
