/*
 * Makes a long list of finished orders fail while it grows, then refreshes it while it is
 * scrolled, and checks by the number of rows that it recovers each time.
 */
import { expect, test } from './fixtures.ts';

test.describe('with a page that cannot be read', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('a list grows on after a failure, and after a refresh that overtakes it', async ({ page, signIn, sandbox }) => {
    const rows = page.locator('finished-list button');
    const scrollDown = () => rows.last().scrollIntoViewIfNeeded();
    const finished = 'page=2';
    await signIn('gerente');
    await page.goto('/#/orders');
    await page.getByRole('tab', { name: 'Finalizados' }).click();
    await expect(rows).toHaveCount(20);

    await sandbox.control('fault', { path: finished, status: 500 });
    await scrollDown();
    await expect(rows).toHaveCount(20);
    await page.getByRole('button', { name: 'Tentar novamente' }).filter({ visible: true }).click();
    await expect(rows).toHaveCount(40);

    await sandbox.control('fault', { path: finished, delayMs: 3000 });
    await scrollDown();
    // Fires the refresher's event directly instead of pulling. The list has to drop from 40 rows
    // to its first 20.
    await page.locator('#slide-finish-orders ion-refresher').dispatchEvent('ionRefresh');
    await expect(rows).toHaveCount(20);
    await scrollDown();
    // Index 20 is the 21st row, so the list has grown past its first page again after the refresh.
    await expect(rows.nth(20)).toBeAttached();
  });
});
