/*
 * Lets a page work from a list that is out of date. The page reads its products first, then
 * elsewhere changes the same products on the platform without the page knowing, and the page goes
 * on to save, delete or switch. Each test then checks that the colleague's change has survived.
 */
import type { Page } from '@playwright/test';
import { answer, elsewhere, expect, openFromMenu, test, type Sandbox } from './fixtures.ts';

interface Item {
  id: number;
  name: string;
}

async function openProducts(page: Page, category: string): Promise<void> {
  await openFromMenu(page, 'Cardápio');
  await page.locator('category-row .name').filter({ hasText: category }).click();
  await expect(page.locator('product-row').first()).toBeVisible();
}

/** The products of the category on screen, as the platform has them. */
async function readProducts(sandbox: Sandbox): Promise<Item[]> {
  // The category comes from the last product request in the log, so a product list must have been
  // opened before. Without one the destructuring throws.
  const { query } = (await sandbox.requests()).findLast(({ path }) => path === 'v1/public/products')!;
  return elsewhere(sandbox, 'GET', `v1/public/products?categoryId=${query['categoryId']}`);
}

const find = async (sandbox: Sandbox, name: string): Promise<Item> =>
  (await readProducts(sandbox)).find((product) => product.name === name)!;

test('a new order is stored without what a colleague has removed', async ({ page, signIn, sandbox }) => {
  await signIn('gerente');
  await openProducts(page, 'Pizzas');
  await page.locator('products-page').getByRole('button', { name: 'reordenar', exact: true }).click();
  await page.getByRole('button', { name: 'Mover Portuguesa' }).press('ArrowUp');
  const names = page.locator('product-summary .name');
  // Taken after the move but before the deletion, so it holds the new order with Calabresa still
  // in it. The order expected in the end is this one without her row.
  const moved = await names.allInnerTexts();
  const { id } = await find(sandbox, 'Calabresa');
  await elsewhere(sandbox, 'DELETE', `v1/protected/products/${id}`);

  await page.getByRole('button', { name: 'Salvar reordenação' }).click();
  await expect(page.getByText('Não está mais nesta lista: Calabresa.')).toBeVisible();
  await expect(names).toHaveText(moved.filter((name) => !name.includes('Calabresa')));
});

test.describe('with a deletion that fails', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('a product that a colleague has moved stays there, as it is by now', async ({ page, signIn, sandbox }) => {
    await signIn('gerente');
    await openProducts(page, 'Pizzas');
    const old = await find(sandbox, 'Calabresa');
    const [{ categoryId }] = await elsewhere<{ categoryId: number }[]>(sandbox, 'GET', 'v1/public/products?categoryId=3001');
    // Guards the premise: were both categories the same, the colleague's save would move nothing
    // and the test would prove nothing.
    expect(old).not.toMatchObject({ categoryId });
    // Saving under the existing id changes the product in place: it gets another category and the
    // price 99, while the page still shows the old row.
    await elsewhere(sandbox, 'POST', 'v1/protected/products', {
      ...old,
      productId: old.id,
      categoryId,
      price: 99,
      originalPrice: 99,
    });

    const row = page.locator('product-row').filter({ hasText: 'Calabresa' });
    await sandbox.control('fault', { path: `v1/protected/products/${old.id}`, status: 500 });
    await row.getByRole('button', { name: 'Excluir' }).click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'Excluir' }).click();
    await answer(page, 'OK');
    // The failed deletion leaves its question open behind the error, so it has to be cancelled
    // before the row can be used again.
    await answer(page, 'Cancelar');
    await row.getByRole('button', { name: 'Alterar status' }).click();
    await expect(page.getByText('Salvo com sucesso!')).toBeVisible();
    await expect(row).toHaveCount(0);
    const there = await elsewhere<Item[]>(sandbox, 'GET', `v1/public/products?categoryId=${categoryId}`);
    // INACTIVE comes from this page and 99 from the colleague. Sending the page's old copy of the
    // product would have brought back the old price and category.
    expect(there).toContainEqual(expect.objectContaining({ id: old.id, status: 'INACTIVE', mainPrice: 99 }));
  });
});

test('a sales channel that a colleague has closed stays closed', async ({ page, signIn, sandbox }) => {
  await signIn('gerente');
  await openProducts(page, 'Pizzas');
  const { id } = await find(sandbox, 'Calabresa');
  await elsewhere(sandbox, 'PUT', 'v1/protected/products/menuAvailability', { productId: id, takeaway: false });
  await page.getByRole('switch', { name: 'Delivery: Calabresa' }).click();
  await expect(page.getByRole('switch', { name: 'Takeaway: Calabresa' })).not.toBeChecked();
  // One value from each side and one untouched: delivery was switched off here, takeaway by the
  // colleague, and localOrder stays as it was.
  expect(await find(sandbox, 'Calabresa')).toMatchObject({ delivery: false, takeaway: false, localOrder: true });
});
