import type { Page } from '@playwright/test';
import { elsewhere, expect, openFromMenu, test, type Sandbox } from './fixtures.ts';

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
  const { query } = (await sandbox.requests()).findLast(({ path }) => path === 'v1/public/products')!;
  return elsewhere(sandbox, 'GET', `v1/public/products?categoryId=${query['categoryId']}`);
}

const find = async (sandbox: Sandbox, name: string): Promise<Item> =>
  (await readProducts(sandbox)).find((product) => product.name === name)!;

test('a new order is stored without what a colleague has removed', async ({ page, signIn, sandbox }) => {
  await signIn('gerente');
  await openProducts(page, 'Pizzas');
  await page.getByRole('button', { name: 'reordenar', exact: true }).click();
  await page.getByRole('button', { name: 'Mover Portuguesa' }).press('ArrowUp');
  const names = page.locator('product-summary .name');
  const moved = await names.allInnerTexts();
  const { id } = await find(sandbox, 'Calabresa');
  await elsewhere(sandbox, 'DELETE', `v1/protected/products/${id}`);

  await page.getByRole('button', { name: 'Salvar reordenação' }).click();
  await expect(page.getByText('Não está mais nesta lista: Calabresa.')).toBeVisible();
  await expect(names).toHaveText(moved.filter((name) => !name.includes('Calabresa')));
});
