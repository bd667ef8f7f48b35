/*
 * Drives the customer list through a real page: sorting, paging, searching and exporting in the
 * table, the cards of a narrow window, and the suggestions at `#/modal-save-queue`. Each test
 * signs in by itself, and the tests of the list then go through `openCustomers`. What the screen
 * shows is held against the sandbox's log of requests or the exported file. Faults are set right
 * before the action that has to meet them.
 */
import type { Page } from '@playwright/test';
import { readFile } from 'node:fs/promises';
import { answer, expect, openFromMenu, test, type LoggedRequest } from './fixtures.ts';

const PHONE = { width: 390, height: 800 };
/**
 * Keeps the calls for a list of customers, such as `report/stores/101/customers`, and drops
 * everything else that the page asks for.
 */
const reads = (requests: LoggedRequest[]): LoggedRequest[] =>
  requests.filter(({ path }) => /report\/stores\/\d+\/customers/.test(path));
const search = (page: Page) => page.getByRole('searchbox', { name: 'Pesquise por nome, telefone ou e-mail' });

/**
 * Needs a signed-in page. The heading may show before the rows have arrived, so callers wait for
 * the rows or cards themselves.
 */
async function openCustomers(page: Page): Promise<void> {
  await openFromMenu(page, 'CRM');
  await expect(page.getByRole('heading', { name: 'Clientes' })).toBeVisible();
}

test('customers are sorted, turned, found and exported', async ({ page, signIn, sandbox }) => {
  await signIn('gerente');
  await openCustomers(page);
  const rows = page.locator('customer-table tbody tr');
  await expect(rows).toHaveCount(10);
  await expect(page.getByText(/^1-10 de \d+$/)).toBeVisible();

  // a page seen before comes back without a request, those of another order don't
  const next = page.getByRole('button', { name: 'Próxima página' });
  await next.click();
  await expect(page.getByText(/^11-20 de/)).toBeVisible();
  await page.getByRole('button', { name: 'Página anterior' }).click();
  await expect(page.getByText(/^1-10 de/)).toBeVisible();
  // Three views, page 1, page 2 and page 1 again, may cost two reads only.
  expect(reads(await sandbox.read('requests'))).toHaveLength(2);
  await page.getByRole('button', { name: 'Nome', exact: true }).click();
  await page.getByRole('button', { name: 'Nome', exact: true }).click();
  await expect(page.getByRole('columnheader', { name: 'Nome' })).toHaveAttribute('aria-sort', 'ascending');
  await expect(rows.first()).toContainText('Ana Andrade');
  await next.click();
  await expect(page.getByText(/^11-20 de/)).toBeVisible();
  const queries = reads(await sandbox.read('requests')).map(({ query }) => query);
  // Turning the page keeps the chosen order, and pages are counted from 1. Page 2 is read anew
  // here, though it was seen in the former order.
  expect(queries.at(-1)).toEqual({ orderBy: 'name', orderType: 'asc', page: '2', size: '10' });

  await search(page).fill('marina');
  // `rows.all()` takes the rows as they are and does not wait, so the ten unfiltered ones have to
  // be gone first.
  await expect(rows).not.toHaveCount(10);
  for (const row of await rows.all()) {
    await expect(row).toContainText('Marina');
  }
  // Listening starts before the click: a download that began earlier would be missed.
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Exportar' }).click();
  expect((await download).suggestedFilename()).toMatch(/^tavimor_clientes_\d+\.csv$/);
  const lines = (await readFile(await (await download).path(), 'utf8')).trim().split('\r\n');
  // One line of headings and one for each row found: three rows make four lines. The export
  // follows the search.
  expect(lines).toHaveLength((await rows.count()) + 1);

  await search(page).fill('ninguém');
  await expect(page.getByText('Nenhum cliente encontrado')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Exportar' })).toBeDisabled();
  // Blanks count as no search, and the order by name chosen above has given way to the initial
  // one.
  await search(page).fill('  ');
  await expect(rows).toHaveCount(10);
  await expect(page.getByRole('columnheader', { name: 'Último atendimento' })).toHaveAttribute('aria-sort', 'descending');
});

test.describe('with a list that can not be read', () => {
  // The browser logs a failed response as a console error, on which the `page` fixture would fail
  // the test.
  test.use({ expectedErrors: [/status of 500/] });

  test('a sort that fails leaves rows and order as they were; a slow answer never covers a later one', async ({
    page,
    signIn,
    sandbox,
  }) => {
    await signIn('gerente');
    await openCustomers(page);
    const rows = page.locator('customer-table tbody tr');
    await expect(rows).toHaveCount(10);
    const first = await rows.first().innerText();
    await sandbox.control('fault', { path: 'report/stores/101/customers', status: 500 });
    await page.getByRole('button', { name: 'Nome', exact: true }).click();
    await answer(page, 'OK');
    expect(await rows.first().innerText()).toBe(first);
    await expect(page.getByRole('columnheader', { name: 'Último atendimento' })).toHaveAttribute('aria-sort', 'descending');

    await sandbox.control('fault', { path: 'report/stores/101/customers', delayMs: 3000 });
    await page.getByRole('button', { name: 'Próxima página' }).click();
    await search(page).fill('marina');
    await expect(rows.first()).toContainText('Marina');
    // Gives the delayed second page time to arrive. Without this wait the last check would pass
    // before the late answer could replace the rows.
    await page.waitForTimeout(2500);
    await expect(rows.first()).toContainText('Marina');
  });
});

test.describe('on a phone', () => {
  test.use({ viewport: PHONE });

  test('customers are cards with their own menu', async ({ page, signIn, context }) => {
    await signIn('gerente');
    await openCustomers(page);
    await page.getByRole('button', { name: /Ordenação/ }).click();
    await page.locator('popover-component').getByRole('button', { name: 'Nome' }).click();
    const cards = page.locator('customer-card');
    await expect(cards.first()).toContainText('Olívia');
    // whom nobody can write to has no menu
    await search(page).fill('Nilo Duarte');
    // Has to come first: on an empty list the check for no buttons would hold as well.
    await expect(cards).toHaveCount(1);
    await expect(cards.getByRole('button')).toHaveCount(0);
    await search(page).fill('Marina Duarte');
    await expect(cards).toContainText('+351 912345678');
    await cards.getByRole('button', { name: 'Opções de Marina Duarte' }).click();
    // The popup is a page of its own, which the routes set on `page` do not cover; the context's
    // route does.
    await context.route(/mensagens\.example/, (route) => route.fulfill({ body: '' }));
    const opened = page.waitForEvent('popup');
    await page.locator('popover-component').getByRole('button', { name: 'Enviar mensagem' }).click();
    expect((await opened).url()).toContain('phone=351912345678&text=Ol%C3%A1!');
  });
});

const IPHONE =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.0 Mobile/15E148 Safari/604.1';
for (const [device, userAgent, stays] of [
  ['a computer', undefined, false],
  ['an iPhone', IPHONE, true],
] as const) {
  test.describe(`on ${device}`, () => {
    test.use({ viewport: PHONE, userAgent });

    test(`found customers ${stays ? 'stay' : 'go'} when the keyboard is put away`, async ({ page, signIn }) => {
      await signIn('gerente');
      await page.evaluate(() => (location.hash = '#/modal-save-queue'));
      await search(page).fill('marina');
      const found = page.locator('customer-autocomplete').getByRole('button', { name: /^Marina/ });
      await expect(found.first()).toBeVisible();
      await search(page).blur();
      // Right after the blur the suggestions may still be on screen, so both outcomes are judged
      // only after this pause.
      await page.waitForTimeout(800);
      await expect(found.first()).toBeVisible({ visible: stays });
      await page.getByText('Dados do cliente').click();
      await expect(found).toHaveCount(0);
    });
  });
}
