/*
 * Browser tests for settling bills at the store, by table or by customer, through the app's
 * pending payments page. A test first puts orders into the sandbox, then signs in through
 * openPendingPayments, opens a bill with openTableBill or openCustomerBill, and pays or changes it
 * there. Faults and lost answers are armed just before the click they are meant to hit, because an
 * earlier request could use them up. expectTotalOfOrders ties the displayed total to the displayed
 * orders, so it is called once the list has settled. The starting data matters: table 6 already
 * carries two unpaid orders, and several counts build on that.
 */
import type { Page } from '@playwright/test';
import { expect, openFromMenu, loseAnswers, test, type Sandbox } from './fixtures.ts';

/** She owes two orders at table 6. */
const ELISA = 80_005;
const JOAO = 80_040;
const HUGO = 80_053;

/**
 * Ends by waiting for a sector heading, so callers start with the tables on screen. Orders that
 * must be in the first reading have to arrive before this call; those that come later test whether
 * the page catches up.
 */
async function openPendingPayments(page: Page, signIn: (user: string) => Promise<void>): Promise<void> {
  await signIn('atendente');
  await openFromMenu(page, 'Pedidos');
  await page.getByRole('button', { name: 'Pagamentos pendentes' }).click();
  await expect(page.getByText('SETOR SALÃO')).toBeVisible();
}

/**
 * The sandbox's answer to an arrived order. orderNumber is what the page prints after "Pedido #",
 * while orderIds holds the ids with which a later control call addresses the same order.
 */
interface Arrived {
  orderIds: number[];
  orderNumber: number;
}
/** A customer orders, and will pay at the store. */
const arrive = (sandbox: Sandbox, customerId: number, details: object = { how: 'FOR_HERE' }) =>
  sandbox.control<Arrived>('advance', { entity: 'order', event: 'arrive', customerId, ...details });

/**
 * The exact match matters because names match by substring otherwise: "Mesa 1" would also find
 * "Mesa 10".
 */
const table = (page: Page, name: string) => page.getByRole('article', { name: `Mesa ${name}`, exact: true });
const customer = (page: Page, name: string) => page.getByRole('button', { name });
/**
 * Matches by substring on purpose, so it finds the articles of all orders shown, whatever their
 * number.
 */
const order = (page: Page) => page.getByRole('article', { name: 'Pedido #' });
const dialog = (page: Page) => page.locator('page-modal-customer-orders');

/**
 * Takes two clicks: the button on the table opens a popover, and the button inside that leads to
 * the bill.
 */
async function openTableBill(page: Page, name: string): Promise<void> {
  await table(page, name).getByRole('button').click();
  await page.locator('page-popover-orders-table').getByRole('button').click();
}

async function openCustomerBill(page: Page, name: string): Promise<void> {
  await page.getByText('Controle por Cliente').click();
  await customer(page, name).click();
}

/**
 * Turns Brazilian notation into a number: "R$ 1.234,50" loses its dot to become "1234,50", then
 * the comma turns into a point, giving 1234.5. One dot is removed, which suits amounts below a
 * million. Text without an amount gives NaN, and that makes the comparison of totals fail instead
 * of passing as zero.
 */
const readAmount = (text: string): number => Number(/R\$ ([\d.,]+)/.exec(text)?.[1].replace('.', '').replace(',', '.'));

/** What is to be paid is the sum of the orders shown. */
async function expectTotalOfOrders(page: Page): Promise<void> {
  // allInnerTexts reads what is there at this moment and doesn't wait. Callers therefore assert a
  // count or a visible order first; otherwise a half-loaded list would be summed.
  const subtotals = (await order(page).allInnerTexts()).map(readAmount);
  const total = readAmount(
    await dialog(page)
      .getByText(/^TOTAL/)
      .innerText(),
  );
  // Compared with a tolerance of half a cent, since adding decimal fractions leaves tiny rounding
  // differences. With no orders the sum is 0.
  expect(total).toBeCloseTo(subtotals.reduce((sum, amount) => sum + amount, 0));
}

test("settles a table's bill with what was ordered a moment ago", async ({ page, sandbox, signIn }) => {
  await openPendingPayments(page, signIn);
  // Passing details replaces the whole default object, so this order has a table and no "how". It
  // arrives after the page was opened, which is what makes the count of three below meaningful:
  // two owed from the start plus this one.
  await arrive(sandbox, ELISA, { tableId: 7006 });
  await sandbox.control('orders', { settleMs: 900 });
  await openTableBill(page, '6');
  await expect(order(page)).toHaveCount(3);
  await expectTotalOfOrders(page);

  // Confirming without a payment method must be refused with a message and keep the bill open, so
  // that the same bill can be paid in the next steps.
  await page.getByRole('button', { name: 'Confirmar' }).click();
  await expect(page.locator('fault-text').getByText('Selecione um método de pagamento')).toBeVisible();
  await page.getByRole('button', { name: 'Dinheiro' }).click();
  await page.getByRole('textbox', { name: 'CPF/CNPJ na nota' }).fill('12345678909');
  await page.getByRole('button', { name: 'Confirmar' }).click();
  await expect(page.getByText('Pagamento realizado com sucesso')).toBeVisible();
  await expect(table(page, '6')).toContainText('Livre / pago');
  // Opening the table once more shows that nothing is left to pay, beyond the label on the table
  // itself.
  await table(page, '6').getByRole('button').click();
  await expect(page.getByText('Nenhum pagamento pendente para esta mesa')).toBeVisible();
});

test("settles a customer's bill", async ({ page, sandbox, signIn }) => {
  const { orderNumber } = await arrive(sandbox, HUGO);
  await arrive(sandbox, JOAO);
  await openPendingPayments(page, signIn);
  await openCustomerBill(page, 'Hugo Duarte');
  await expect(page.getByRole('article', { name: `Pedido #${orderNumber}` })).toBeVisible();
  await expectTotalOfOrders(page);
  await page.getByRole('button', { name: 'Pix no local' }).click();
  // An impatient double click must still end in an ordinary success. João's order is there to show
  // that settling Hugo's bill leaves another customer's alone.
  await page.getByRole('button', { name: 'Confirmar' }).dblclick();
  await expect(page.getByText('Pagamento realizado com sucesso')).toBeVisible();
  await expect(customer(page, 'Hugo Duarte')).toBeHidden();
  await expect(customer(page, 'João Castilho')).toBeVisible();
});

test('an order delivered and paid from its detail leaves the bill', async ({ page, sandbox, signIn }) => {
  // Gives table 2 one order still being made and one that is finished. Just the finished one can
  // be delivered here, so the other has to stay on the bill.
  for (const status of ['IN_PRODUCTION', 'FINISHED']) {
    await arrive(sandbox, ELISA, { tableId: 7002, status });
  }
  await openPendingPayments(page, signIn);
  await openTableBill(page, '2');
  await order(page).filter({ hasText: 'Pedido finalizado' }).getByRole('button', { name: 'ver detalhes' }).click();
  await page.getByRole('button', { name: 'Confirmar entrega' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Confirmar' }).click();
  await expect(page.getByText('Entrega confirmada com sucesso')).toBeVisible();
  // Waits until the delivered order is gone, because the total is then computed from a single
  // reading of the list.
  await expect(order(page)).toHaveCount(1);
  await expectTotalOfOrders(page);
  await expect(order(page)).toContainText('Pedido em produção');
});

test.describe('a payment that fails', () => {
  // These patterns match the text Chromium logs for a refused request, such as "the server
  // responded with a status of 500".
  test.use({ expectedErrors: [/status of (412|500)/] });

  test('changes nothing and can be tried again', async ({ page, sandbox, signIn }) => {
    await openPendingPayments(page, signIn);
    await openTableBill(page, '6');
    await page.getByRole('button', { name: 'Dinheiro' }).click();
    // Armed after the bill was loaded, so it meets the payment. Nothing lifts it later: the second
    // confirmation relies on the first having used it up.
    await sandbox.control('fault', { path: 'v1/protected/payment/manual', status: 500 });
    await page.getByRole('button', { name: 'Confirmar' }).click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    // The failed payment must leave everything in place: both orders, the total, the chosen method
    // and the table's pending mark. That is why the next confirmation needs no new choice of
    // method.
    await expect(order(page)).toHaveCount(2);
    await expectTotalOfOrders(page);
    await expect(page.getByRole('button', { name: 'Dinheiro' })).toHaveAttribute('aria-pressed', 'true');
    await expect(table(page, '6')).toContainText('pendentes');
    await page.getByRole('button', { name: 'Confirmar' }).click();
    await expect(page.getByText('Pagamento realizado com sucesso')).toBeVisible();
  });

  test('because of an order cancelled meanwhile drops that order', async ({ page, sandbox, signIn }) => {
    const { orderIds, orderNumber } = await arrive(sandbox, HUGO);
    // A second order keeps the bill from becoming empty when the first is cancelled, so there is
    // still something to pay at the end.
    await arrive(sandbox, HUGO);
    const cancelled = page.getByRole('article', { name: `Pedido #${orderNumber}` });
    await openPendingPayments(page, signIn);
    await openCustomerBill(page, 'Hugo Duarte');
    await expect(cancelled).toBeVisible();
    // Cancelled behind the page's back while the bill is open, so the page confirms a bill that no
    // longer holds.
    await sandbox.control('advance', { entity: 'order', id: String(orderIds[0]), event: 'cancel' });
    await page.getByRole('button', { name: 'Cartão de débito' }).click();
    await page.getByRole('button', { name: 'Confirmar' }).click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    // Waiting for the order to vanish comes before checking the total, which must now leave its
    // amount out. The card payment chosen earlier stays in force for the next confirmation.
    await expect(cancelled).toBeHidden();
    await expectTotalOfOrders(page);
    await page.getByRole('button', { name: 'Confirmar' }).click();
    await expect(page.getByText('Pagamento realizado com sucesso')).toBeVisible();
  });
});

test.describe('an answer that gets lost', () => {
  test.use({ expectedErrors: [/ERR_FAILED|status of 500/] });

  test('after a payment was taken, counts as paid', async ({ page, signIn }) => {
    await openPendingPayments(page, signIn);
    await openTableBill(page, '6');
    await page.getByRole('button', { name: 'Dinheiro' }).click();
    // Set up after the bill was read and the method chosen, so that the payment's answer is the
    // one that goes missing. The page has to find out that the money was taken and report success,
    // not ask for it again.
    await loseAnswers(page, '**/payment/manual');
    await page.getByRole('button', { name: 'Confirmar' }).click();
    await expect(page.getByText('Pagamento realizado com sucesso')).toBeVisible();
    await expect(table(page, '6')).toContainText('Livre / pago');
  });

  test('after an order was changed, leaves nothing to pay until the bill was read again', async ({ page, sandbox, signIn }) => {
    await openPendingPayments(page, signIn);
    await openTableBill(page, '6');
    await order(page).filter({ hasText: 'em produção' }).getByRole('button', { name: 'ver detalhes' }).click();
    await page.locator('modal-order-detail').getByRole('button', { name: 'Mover' }).click();
    // The path is a piece of the query with which unpaid orders are read. Arming it just before
    // the new status is chosen lets the change go through while the reading after it fails.
    await sandbox.control('fault', { path: 'paymentStatus=PENDING&status=', status: 500 });
    await page.locator('popover-component').getByRole('button', { name: 'Entrega pendente' }).click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    // An outdated bill must not remain payable, so the list is empty until the retry. Afterwards
    // both orders are back, because moving an order to another status doesn't pay it.
    await expect(order(page)).toHaveCount(0);
    await page.getByRole('button', { name: 'Tentar novamente' }).click();
    await expect(order(page)).toHaveCount(2);
    await expectTotalOfOrders(page);
  });
});

test('finds a customer, and the tables that owe', async ({ page, sandbox, signIn }) => {
  await arrive(sandbox, HUGO);
  await arrive(sandbox, JOAO);
  await openPendingPayments(page, signIn);
  await page.getByRole('button', { name: 'Filtros' }).click();
  await page.getByRole('checkbox', { name: 'Somente pendentes' }).click();
  await expect(table(page, '5')).toBeHidden();
  await expect(table(page, '6')).toBeVisible();
  // The button's name gains the number of active filters, here 1, with or without a space before
  // it.
  await expect(page.getByRole('button', { name: /^Filtros ?1$/ })).toBeVisible();
  // Closes the filter choices by keyboard before the view is switched.
  await page.keyboard.press('Escape');

  await page.getByText('Controle por Cliente').click();
  await expect(page.getByRole('button', { name: 'Filtros' })).toBeHidden();
  // Typed in capitals and without the tilde, yet it must find "João": the search ignores case and
  // accents.
  await page.getByRole('searchbox').fill('JOAO');
  await expect(customer(page, 'Hugo Duarte')).toBeHidden();
  await expect(customer(page, 'João Castilho')).toBeVisible();
  await page.getByRole('searchbox').fill('ninguém');
  await expect(page.getByText('Nenhum pagamento pendente encontrado')).toBeVisible();
  // Cancelling the search has to bring back the full list, including Hugo, whom the earlier
  // searches had filtered out.
  await page.getByRole('button', { name: 'Cancelar' }).click();
  await expect(customer(page, 'Hugo Duarte')).toBeVisible();
});

test.describe('a list that could not be read', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('can be read again', async ({ page, sandbox, signIn }) => {
    await arrive(sandbox, HUGO);
    await openPendingPayments(page, signIn);
    // Armed once the tables are loaded, so the failure hits the customer list that is requested on
    // switching the view.
    await sandbox.control('fault', { path: 'pickupOptions=', status: 500 });
    await page.getByText('Controle por Cliente').click();
    await page.getByRole('button', { name: 'Tentar novamente' }).click();
    await expect(customer(page, 'Hugo Duarte')).toBeVisible();
    await expect(page.getByText('Não foi possível atualizar')).toBeHidden();
  });
});

test.describe('offline', () => {
  test.use({ expectedErrors: [/INTERNET_DISCONNECTED/] });

  test('tells of the lost connection, and catches up once it is back', async ({ page, context, sandbox, signIn }) => {
    await openPendingPayments(page, signIn);
    await context.setOffline(true);
    await expect(page.getByText('Sem conexão com a internet')).toBeVisible();
    // Sent directly, as arrive asks for a customer and this order has none. It comes while the
    // page is offline, so "1 pendentes" on table 8 proves that the page read again after
    // reconnecting.
    await sandbox.control('advance', { entity: 'order', event: 'arrive', tableId: 7008 });
    await context.setOffline(false);
    await expect(page.getByText('Conexão ativa!')).toBeVisible();
    await expect(table(page, '8')).toContainText('1 pendentes');
    // The good news must also go away by itself, without a click.
    await expect(page.getByText('Conexão ativa!')).toBeHidden();
  });
});
