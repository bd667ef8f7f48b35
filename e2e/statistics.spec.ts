/*
 * Checks the statistics of a store, of a place and of reservations, from the charts through the
 * reports to the exported files. Several checks hold figures against one another, such as the days
 * against the revenue or the lines of a file against the report's total, for which toNumber and
 * sum turn the shown text into numbers. Choosing a period fills in the field and search then asks
 * for the figures, so the two go in that order. Other tests let requests fail or arrive late, to
 * see that figures of one period do not stand under another.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { answer, expect, pick, test } from './fixtures.ts';

/**
 * The heading is matched exactly, as a short one such as 'Vendas' would otherwise also find any
 * longer heading that contains it.
 */
const card = (page: Page, heading: string) =>
  page.locator('chart-card').filter({ has: page.getByRole('heading', { name: heading, exact: true }) });

async function choose(page: Page, field: string, name: string): Promise<void> {
  await page.getByRole('textbox', { name: field }).click();
  await pick(page, name);
}
const choosePeriod = (page: Page, name: string) => choose(page, 'Período', name);
const search = (page: Page) => page.getByRole('button', { name: 'Pesquisar' }).click();

/**
 * Reads amounts in Brazilian notation: 'R$ 1.234,56' is cut down to '1234,56' and becomes 1234.56.
 * A text with neither digits nor a comma gives 0.
 */
const toNumber = (text: string): number => Number(text.replace(/[^\d,]/g, '').replace(',', '.'));
/**
 * Rounds to cents after adding, because binary fractions leave a remainder: 0.1 + 0.2 is
 * 0.30000000000000004 and becomes 0.3. An empty list gives 0.
 */
const sum = (values: number[]): number => Math.round(values.reduce((all, value) => all + value, 0) * 100) / 100;

for (const width of [1280, 390]) {
  test(`at ${width} pixels the days of the report add up to the revenue, and open to their orders`, async ({ page, signIn }) => {
    await page.setViewportSize({ width, height: 800 });
    await signIn('gerente');
    await page.goto('/#/statistics');
    const revenue = card(page, 'Faturamento').locator('b');
    await expect(revenue).toHaveText(/R\$ \d/);
    const rows = page.locator('orders-report tbody tr');
    // allTextContents takes what is there without waiting, so the rows must have arrived first.
    // Otherwise the sum would be 0.
    await expect(rows).not.toHaveCount(0);
    const received = await rows.locator('td:nth-child(3)').allTextContents();
    expect(sum(received.map(toNumber))).toBe(toNumber(await revenue.innerText()));
    // drawn charts tell their figures
    const days = card(page, 'Pedidos por data').getByRole('table', { name: 'Pedidos por data' });
    // The role cell leaves out header cells, whose text would turn the sum into NaN.
    const drawn = await days.getByRole('cell').allTextContents();
    expect(sum(drawn.map(Number))).toBe(Number(await card(page, 'Pedidos finalizados').locator('b').innerText()));

    // This is the second row of the report. Its day needs more than ten orders, or there would be
    // no next page to turn to.
    const day = rows.nth(1);
    const count = await day.locator('td').first().innerText();
    // Opened with the keyboard here. The same key closes the day again further down.
    await day.getByRole('button').press('Enter');
    await expect(page.locator('day-orders .range')).toHaveText(`1-10 de ${count}`);
    await page.locator('day-orders').getByRole('button', { name: 'Próxima página' }).click();
    await expect(page.locator('day-orders .range')).toContainText('11-');
    await day.getByRole('button').press('Enter');
    await expect(page.locator('day-orders')).toBeHidden();
    // Opened once more, the day must show the page it was left at, starting with order 11, and not
    // the first one.
    await day.getByRole('button').press('Enter');
    await expect(page.locator('day-orders .range')).toContainText(`de ${count}`);
    await expect(page.locator('day-orders .range')).toContainText('11-');
    const order = page.locator('day-orders li button').first();
    const customer = await order.locator('b').innerText();
    await order.click();
    await expect(page.locator('modal-order-detail')).toContainText(customer);
  });
}

test.describe('with figures that cannot be read', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('those of the period before never stand under the new one', async ({ page, signIn, sandbox }) => {
    await signIn('gerente');
    await page.goto('/#/statistics');
    const revenue = card(page, 'Faturamento');
    await expect(revenue.locator('b')).toHaveText(/R\$ \d/);
    const before = await revenue.locator('b').innerText();

    // Two faults, so that both the revenue and the report below it fail for the new period.
    await sandbox.control('fault', { path: 'SALES_BY_STORE', status: 500 });
    await sandbox.control('fault', { path: 'report/statistics', status: 500 });
    await choosePeriod(page, 'Últimos 30 dias');
    await search(page);
    await page.getByRole('button', { name: 'OK' }).click();
    await expect(revenue.getByRole('alert')).toBeVisible();
    // The earlier amount has to be gone, not just joined by the alert, as the field above already
    // names the new period.
    await expect(revenue.locator('b')).toHaveCount(0);
    await expect(page.locator('orders-report tbody tr')).toHaveCount(0);
    await revenue.getByRole('button', { name: 'Tentar novamente' }).click();
    await expect(revenue.locator('b')).toHaveText(/R\$ \d/);
    // Thirty days must bring in more than the period shown at first. An equal amount would mean
    // that the retry had brought back the old figures.
    expect(toNumber(await revenue.locator('b').innerText())).toBeGreaterThan(toNumber(before));
  });
});

test('of two searches in a row the later one counts, whichever answer comes first', async ({ page, signIn, sandbox }) => {
  await signIn('gerente');
  await page.goto('/#/statistics');
  const orders = card(page, 'Pedidos finalizados').locator('b');
  await expect(orders).toHaveText(/\d/);
  const ofSevenDays = await orders.innerText();
  // Holds an answer back for four seconds, so that the thirty days, asked for first, arrive after
  // the seven days.
  await sandbox.control('fault', { path: 'ORDERS_BY_DATE', delayMs: 4000 });
  await choosePeriod(page, 'Últimos 30 dias');
  // Waiting starts before the click and is awaited after it, so the request cannot slip by
  // unnoticed.
  const asked = page.waitForRequest(/ORDERS_BY_DATE/);
  await search(page);
  // The second search may start once the first request is out. Otherwise the delay could fall on
  // the later search and the test would prove nothing.
  const slow = await asked;
  await choosePeriod(page, 'Últimos 7 dias');
  await search(page);
  await expect(orders).toHaveText(ofSevenDays);
  // The late answer must have come in completely, and the page needs a moment to deal with it.
  // Without both waits the last check could pass before the old answer had its chance to overwrite
  // the figures.
  await (await slow.response())?.finished();
  await page.waitForTimeout(200);
  await expect(orders).toHaveText(ofSevenDays);
});

test('a period of its own needs both days in their order', async ({ page, signIn }) => {
  await signIn('gerente');
  await page.goto('/#/statistics');
  await choosePeriod(page, 'Personalizado');
  await search(page);
  await expect(page.getByText('Campo obrigatório')).toHaveCount(2);
  await choosePeriod(page, 'Este mês');
  // Picking a ready-made period takes the two date fields out of play, so their messages must go
  // as well.
  await expect(page.getByText('Campo obrigatório')).toHaveCount(0);
  await search(page);
  await page.getByRole('button', { name: 'Ver em lista: Vendas' }).click();
  // 'Este mês' runs from the first to the last day of the month, which is why the end has to be a
  // day from 28 to 31, whatever today is.
  await expect(page.locator('modal-report .period')).toHaveText(/^01\/\d\d\/\d{4} à (28|29|30|31)\//);
});

test('the reservations of a period: charts, pages of the report, and the same rows as a file', async ({ page, signIn }) => {
  await signIn('gerente');
  await page.goto('/#/reservation-statistics');
  await expect(card(page, 'Reservas realizadas')).toContainText('checkin realizado');
  const range = page.locator('reservation-report .range');
  const ofSevenDays = await range.innerText();
  await choosePeriod(page, 'Últimos 30 dias');
  await search(page);
  const report = page.locator('reservation-report');
  // The range must have changed before the total is read, or it would be that of the earlier
  // period. Splitting a text like '1-10 de 57' at ' de ' leaves 57.
  await expect(range).not.toHaveText(ofSevenDays);
  const total = Number((await range.innerText()).split(' de ')[1]);
  await report.getByRole('button', { name: 'Próxima página' }).click();
  await expect(range).toHaveText(`11-20 de ${total}`);
  const download = page.waitForEvent('download');
  await report.getByRole('button', { name: 'Exportar' }).click();
  const file = await download;
  expect(file.suggestedFilename()).toMatch(/^tavimor_reservas_\d{4}-\d\d-\d\d_\d{4}-\d\d-\d\d\.csv$/);
  const lines = (await readFile(await file.path(), 'utf8')).trim().split('\r\n');
  // The file must hold the whole period, not just the ten rows on the page, with one line on top
  // of the total. trim removes a closing line break, which would otherwise count as a further
  // line.
  expect(lines).toHaveLength(total + 1);
});

test("a place's stores side by side, only the charts that were asked for, and its orders as a file", async ({ page, signIn }) => {
  await signIn('local');
  await page.goto('/#/place-statistics');
  const products = card(page, 'Produtos mais vendidos');
  const stores = products.getByRole('group', { name: 'Lojas' }).getByRole('button');
  await expect(stores.first()).toHaveAttribute('aria-pressed', 'true');
  const sold = await products.locator('bar-list').innerText();
  await stores.nth(1).click();
  // sold was read as innerText, so the comparison has to use it too. textContent spaces the same
  // list differently, and the check could pass without any change.
  await expect(products.locator('bar-list')).not.toHaveText(sold, { useInnerText: true });

  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Exportar pedidos' }).click();
  expect((await download).suggestedFilename()).toMatch(/^tavimor_pedidos_lojas_/);

  const chooseInformation = (name: string) => choose(page, 'Informação', name);
  // A report of one's own choice with nothing ticked must ask for a choice. With one box ticked, a
  // single chart may remain.
  await chooseInformation('Customizado');
  await search(page);
  await expect(page.getByText('Selecione o tipo do relatório que deseja visualizar')).toBeVisible();
  await page.getByRole('checkbox', { name: 'Taxas de entrega' }).click();
  await search(page);
  await expect(page.locator('chart-card')).toHaveCount(1);
  await expect(card(page, 'Taxas de entrega').locator('b')).toHaveText(/R\$ \d/);

  // Switching to another kind of report and back must not lose the ticked box.
  await chooseInformation('Todos os tipos');
  await chooseInformation('Customizado');
  await expect(page.getByRole('checkbox', { name: 'Taxas de entrega' })).toBeChecked();
});

test.describe('with reservations whose makers cannot be read', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('those that were confirmed are told', async ({ page, signIn, sandbox }) => {
    await signIn('gerente');
    await sandbox.control('fault', { path: 'RESERVATION_CREATED_BY', status: 500 });
    // Fixes this answer so the figures are known, while the request for the makers fails. The card
    // must show what it has instead of giving up altogether.
    await sandbox.control('fault', {
      path: 'addPresent=true',
      status: 200,
      body: [
        { name: 'APPROVED', value: 10 },
        { name: 'PRESENT', value: 7 },
      ],
    });
    await page.goto('/#/reservation-statistics');
    await answer(page, 'OK');
    const held = card(page, 'Reservas realizadas');
    // Of 10 confirmed reservations 7 checked in, which leaves 3 who did not come.
    await expect(held).toContainText(/10\s*7\s*checkin realizado\s*3\s*não compareceram/);
    // Here the makers can be read, so the part that was missing has to appear.
    await held.getByRole('button', { name: 'Tentar novamente' }).click();
    await expect(held).toContainText('Reservado pela loja');
  });
});

test.describe('of a new store', () => {
  test.use({ scenario: 'empty' });

  test('charts without figures say so', async ({ page, signIn }) => {
    await signIn('gerente');
    await page.goto('/#/statistics');
    // Nothing sold is a valid revenue and shows as an amount of zero, while the charts below have
    // nothing to draw and must say so.
    await expect(card(page, 'Faturamento').locator('b')).toHaveText('R$ 0,00');
    for (const heading of ['Formas de entrega', 'Vendas', 'Produtos mais vendidos', 'Pedidos por data']) {
      await expect(card(page, heading).getByRole('status')).toHaveText('Nenhum dado para o período informado');
    }
    // The array also checks that there are seven entries, one for each weekday. The letter
    // required before the 0 rules out a figure such as 10.
    await expect(card(page, 'Dias com mais pedidos').getByRole('listitem')).toHaveText(Array(7).fill(/[a-zá]\s*0$/));
    await expect(page.locator('orders-report')).toContainText('Nenhum dado para o período informado');
  });
});
