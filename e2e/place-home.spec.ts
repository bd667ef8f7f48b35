/*
 * Browser tests for the home page of a place's administrator: the sales chart, the stores bound to
 * the place, and the settings for delivery and payment. Controlled faults and lost answers show
 * what the page makes of a removal that failed or whose outcome is unknown. Two tests use a narrow
 * screen, and one opens a second page in the same browser context to play a colleague who edits
 * the same place.
 */
import type { Locator, Page } from '@playwright/test';
import { answer, expect, loseAnswers, openFromMenu, test } from './fixtures.ts';

const stores = (page: Page): Locator => page.locator('bound-stores').getByRole('listitem');
const option = (page: Page, name: string): Locator => page.locator('popover-component').getByRole('button', { name });

test("a place's administrator sees what its stores sold", async ({ page, signIn }) => {
  await signIn('local');
  await expect(page.getByRole('heading', { name: 'Vila das Figueiras' })).toBeVisible();
  const sales = page.locator('chart-card', { hasText: 'Vendas por loja' });
  // The \s* allows for a line break between the store and its amount, which may sit in separate
  // elements. The amount itself is matched by form, such as "R$ 1.234,56", so the test doesn't
  // depend on the figures.
  await expect(sales).toContainText(/Grelha da Vila\s*R\$ [\d.]+,\d\d/);
  await expect(sales).toContainText(/Atualizado às \d\d:\d\d/);
  await sales.getByRole('button', { name: 'Gráfico de barras' }).click();
  await expect(sales).toContainText(/Total: R\$ [\d.]+,\d\d/);
  await sales.getByRole('button', { name: 'Ver mais' }).click();
  await expect(page).toHaveURL(/#\/place-statistics$/);
});

test.describe('with trouble on the way', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('a store leaves the place, though the answer is lost', async ({ page, sandbox, signIn }) => {
    await signIn('local');
    await expect(stores(page)).toHaveCount(2);
    // The first attempt really fails, in contrast to the second below, where just the answer is
    // lost. Both stores must still be listed after it.
    await sandbox.control('fault', { path: 'removeStoreFromplace', status: 500 });
    await page.getByRole('button', { name: 'Remover vínculo: Pastel da Figueira' }).click();
    // Takes the first dialog because the error message opens as another one while the question
    // stays. That is also why "Cancelar" is still to be answered after "OK".
    const question = page.getByRole('alertdialog').first();
    await expect(question).toContainText('estabelecimento Pastel da Figueira com Vila das Figueiras?');
    await question.getByRole('button', { name: 'Remover' }).click();
    await answer(page, 'OK');
    await expect(stores(page)).toHaveCount(2);
    await answer(page, 'Cancelar');

    // Without the exact match this would also find the button "Remover vínculo: Pastel da
    // Figueira", whose name contains the store's.
    await page.getByRole('button', { name: 'Pastel da Figueira', exact: true }).click();
    const detail = page.locator('page-modal-store-detail');
    await expect(detail).toContainText('(11) 3000-2003');
    // This time the removal is carried out and its answer withheld. The page must recognise that
    // the store is gone, report success and close the detail.
    await loseAnswers(page, /removeStoreFromplace/);
    await detail.getByRole('button', { name: 'Remover vínculo' }).click();
    await answer(page, 'Remover');
    await expect(page.getByText('Removido com sucesso!')).toBeVisible();
    await expect(detail).toHaveCount(0);
    // An array of one pattern also demands exactly one list item, so it proves that the other
    // store has left.
    await expect(stores(page)).toHaveText([/Grelha da Vila/]);
  });
});

test('a place takes over a store only when it can deliver and be paid', async ({ page, sandbox, signIn }) => {
  await page.setViewportSize({ width: 390, height: 800 });
  // Used as a prepared answer more than as a failure: status 200 with an empty list makes the
  // place look as if it had no delivery fees. It must be set before signing in, ahead of the first
  // reading.
  await sandbox.control('fault', { path: 'deliveryFees', body: [], status: 200 });
  await signIn('local');
  const pastel = stores(page).filter({ hasText: 'Pastel da Figueira' });
  await expect(pastel).toContainText('Não gerenciado');
  // Walks through the menus up to choosing the kind of management. It runs twice, once while the
  // fees seem to be missing and once after they were read properly.
  const manage = async () => {
    await pastel.getByRole('button', { name: 'Opções' }).click();
    await option(page, 'Gerenciar loja').click();
    await option(page, 'Entrega e pagamento').click();
  };
  await manage();
  await expect(page.getByRole('alertdialog')).toContainText('ao menos uma taxa de entrega');
  // The refusal leads on to the settings, where the fees dialog does show an amount: the empty
  // list was answered for the earlier reading alone.
  await answer(page, 'Configurar');
  await page.locator('place-sales-card').getByRole('button', { name: 'Taxas de entrega' }).click();
  await expect(page.locator('page-modal-delivery')).toContainText('R$');

  // Drops the empty list the page still holds, so that the second attempt gets the real fees and
  // ends in a question that can be confirmed.
  await page.reload();
  await manage();
  await answer(page, 'Gerenciar');
  await expect(page.getByText('Salvo com sucesso!')).toBeVisible();
  await expect(pastel).toContainText('Entrega e pagamento');
  const saved = (await sandbox.requests()).filter(({ path }) => path === 'v1/protected/params');
  // Counted over the whole test, so a single POST says two things: the refused attempt saved
  // nothing, and the confirmed one saved once.
  expect(saved.filter(({ method }) => method === 'POST')).toHaveLength(1);
});

test('customers of a place may pay later as its administrator says', async ({ page, context, signIn }) => {
  await page.setViewportSize({ width: 390, height: 800 });
  await signIn('local');
  await openFromMenu(page, 'Configurações do Local');
  const choice = page.getByRole('checkbox', { name: 'Permitir que os clientes paguem depois' });
  await expect(choice).toBeChecked();

  // meanwhile a colleague gives the place another name
  const colleague = await context.newPage();
  // No second sign-in is needed, because pages of one browser context share cookies and local
  // storage.
  await colleague.goto('/');
  await openFromMenu(colleague, 'Configurações do Local');
  const data = colleague.locator('place-data-card');
  await data.getByRole('textbox', { name: 'Nome Fantasia' }).fill('Vila Nova');
  await data.getByRole('button', { name: 'Salvar' }).click();
  const saved = colleague.getByText('Dados atualizados com sucesso!');
  await expect(saved).toBeVisible();

  // This page was loaded before the renaming. The heading "Vila Nova" after the save shows that
  // changing the choice didn't write the old name back.
  await choice.click();
  await expect(page.getByText('Salvo com sucesso!')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Vila Nova' })).toBeVisible();
  // and does not bring the old choice back
  await expect(saved).toHaveCount(0);
  // The colleague's page still knows the old choice. It had to wait for its first success message
  // to vanish, or that message would pass for the answer to this save.
  await data.getByRole('button', { name: 'Salvar' }).click();
  await expect(saved).toBeVisible();
  // Reads the stored state anew, as the checkbox on screen would merely show the last click.
  await page.reload();
  await openFromMenu(page, 'Configurações do Local');
  await expect(choice).not.toBeChecked();
});
