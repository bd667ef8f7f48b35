/*
 * Opens the receivables by their address and reads them to the last page, in a wide and a narrow
 * window, then compares the logged transaction requests with the pages visited. A second test
 * checks that a place user's request carries a placeId and no storeId.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';

/** No menu leads there: only the address does. */
async function openReceivables(page: Page, signIn: (user: string) => Promise<void>, user: string): Promise<void> {
  await signIn(user);
  await page.getByRole('main').waitFor();
  // Changing the hash moves the router without reloading the page. The wait for main comes first,
  // so that sign-in has led somewhere before the address changes.
  await page.evaluate(() => (location.hash = '#/legacy-receivables'));
  await expect(rows(page)).toHaveCount(10);
}

/**
 * Matches table rows as well as list items, so the same counts and clicks serve both widths.
 */
const rows = (page: Page) => page.locator('page-legacy-receivables').locator('tbody tr, li');

for (const width of [1280, 390]) {
  test(`the last receivables are read page by page, at ${width} pixels`, async ({ page, sandbox, signIn }) => {
    await page.setViewportSize({ width, height: 840 });
    await openReceivables(page, signIn, 'gerente');
    await expect(page.getByText('vendas realizadas à partir de 06/02/2024.')).toBeVisible();
    const open = (row: number) => rows(page).nth(row).getByRole('button').click();
    await open(4);
    await expect(page.getByText('Não foi possível obter detalhes do pedido')).toBeVisible();
    await open(0);
    await expect(page.locator('ion-modal').getByText('07/01')).toBeVisible();
    await page.goBack();

    const next = page.getByRole('button', { name: 'Próxima página' });
    await next.click();
    await expect(page.locator('list-pager b')).toHaveText('2');
    await next.click();
    await expect(rows(page)).toHaveCount(3);
    await expect(next).toBeDisabled();
    const asked = (await sandbox.requests()).filter(({ path }) => path === 'v1/protected/transactions');
    expect(asked[0].query).toEqual({ startDate: '2024-01-07', endDate: '2024-02-06', size: '10', page: '1', storeId: '101' });
    // Three pages with 10, 10 and 3 rows make three requests; opening the details of a row must
    // not add one to this path.
    expect(asked).toHaveLength(3);
  });
}

test('a place has receivables of its own', async ({ page, sandbox, signIn }) => {
  await openReceivables(page, signIn, 'local');
  const asked = (await sandbox.requests()).find(({ path }) => path === 'v1/protected/transactions');
  expect(asked?.query).toMatchObject({ placeId: '11' });
  expect(asked?.query).not.toHaveProperty('storeId');
});
