/*
 * Follows single orders through the dialogs that open from them: detail, receipt, rejection,
 * change of table and hand-over. The openBoard fixture lets an order arrive in the sandbox, signs
 * in, opens the board and returns the card, so that a test works on an order of its own. What
 * happened on the screen is often matched with the request bodies the sandbox recorded. The last
 * test does without the fixture, because it starts from the pending payments.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, openFromMenu, test as base, type Sandbox } from './fixtures.ts';

/** The board with one more order in its queue. */
const test = base.extend<{ openBoard: (wish: object) => Promise<Locator> }>({
  // Hands the test a function instead of a ready card, since the tests wish for different orders.
  // The order arrives before the sign-in, so the board has it from its first reading.
  openBoard: async ({ page, sandbox, signIn }, use) => {
    await use(async (wish) => {
      const { orderNumber } = await sandbox.control<{ orderNumber: number }>('advance', {
        entity: 'order',
        event: 'arrive',
        ...wish,
      });
      await signIn('gerente');
      await openFromMenu(page, 'Pedidos');
      await page.getByRole('button', { name: 'Gestor de pedidos' }).click();
      return page.locator('queue-card').filter({ hasText: `#${orderNumber}` });
    });
  },
});

/** What was sent to the calls that end so. */
async function bodiesOf(sandbox: Sandbox, call: string): Promise<unknown[]> {
  // The slash belongs to the comparison, so a call is matched by its whole last segment. The
  // bodies keep the order of the recorded requests, on which the tests rely when they compare
  // lists.
  const requests = await sandbox.requests();
  return requests.filter(({ path }) => path.endsWith(`/${call}`)).map(({ body }) => body);
}

const detail = (page: Page) => page.locator('modal-order-detail');
const openDetail = (card: Locator) => card.getByRole('button', { name: 'Ver mais detalhes' }).click();

test('the receipt of a cash delivery prints, with the tips before the first one only', async ({ page, openBoard }) => {
  // Replaces print before the page's scripts run, also in its frames, so that no print dialog
  // holds up the test.
  await page.addInitScript(() => (window.print = () => undefined));
  await openDetail(await openBoard({ how: 'DELIVERY', paymentMethod: 'LOCAL_MONEY' }));
  await expect(detail(page).getByText('Receber depois com Dinheiro')).toBeVisible();
  // Both amounts are read off the detail and looked for on the receipt, so the test needs no fixed
  // prices.
  const change = await detail(page).getByText('Levar R$').innerText();
  const total = await detail(page).locator('.total .amount').innerText();

  const print = detail(page).getByRole('button', { name: 'Imprimir' });
  const frame = page.locator('iframe[id^="order-receipt-"]');
  // A double press may open one hint only: the visibility check below would fail on two matches.
  await print.dblclick();
  await page.getByRole('button', { name: 'Ampliar a imagem' }).click();
  const picture = page.getByRole('dialog', { name: 'Imagem ampliada' });
  await expect(picture).toBeVisible();
  // Escape closes the enlarged picture alone, and the hint beneath it stays open.
  await page.keyboard.press('Escape');
  await expect(picture).toBeHidden();
  await expect(page.getByText('Dicas para impressão')).toBeVisible();
  await expect(frame).toHaveCount(0);
  await page.locator('page-modal-print-hint').getByRole('button', { name: 'Ok, entendi' }).click();
  // The first receipt follows from confirming the hint, the second from the button. Nothing
  // confirms a hint in the second round, so one that came again would keep the receipt away.
  for (const time of ['first', 'second']) {
    const receipt = frame.contentFrame();
    await expect(receipt.getByText(`Cobrar do cliente: ${total}`), time).toBeAttached();
    await expect(receipt.getByText(change)).toBeAttached();
    // As print is replaced, the browser sends no afterprint. The test sends it instead, and the
    // app then removes the frame.
    await frame.evaluate((element: HTMLIFrameElement) => element.contentWindow?.dispatchEvent(new Event('afterprint')));
    await expect(frame).toHaveCount(0);
    if (time === 'first') {
      await print.click();
    }
  }
});

test('an order is rejected with a reason and a note', async ({ page, sandbox, openBoard }) => {
  const card = await openBoard({ how: 'TABLE' });
  await card.getByRole('button', { name: 'Rejeitar' }).click();
  const dialog = page.locator('modal-reject-order');
  const send = dialog.getByRole('button', { name: 'Rejeitar pedido' });
  // Sent without a reason here and without a note later. Both are refused, and the single cancel
  // request at the end shows that neither went out.
  await send.click();
  await expect(page.locator('fault-text').getByText('Selecione um motivo')).toBeVisible();
  await dialog.getByRole('radio', { name: 'Produto indisponível' }).check();
  await expect(dialog.getByText('inativar o produto')).toBeVisible();
  await dialog.getByRole('radio', { name: 'Outro' }).check();
  await expect(dialog.getByText('inativar o produto')).toBeHidden();
  await send.click();
  await expect(page.getByText('Por favor, descreva o motivo')).toBeVisible();
  // Of 400 characters 300 remain, in the counter as well as in the note that is sent.
  await dialog.getByLabel('Descreva resumidamente').fill('x'.repeat(400));
  await expect(dialog.getByText('300/300')).toBeVisible();
  await send.click();
  await expect(card).toBeHidden();
  expect(await bodiesOf(sandbox, 'cancel')).toMatchObject([{ reason: 'OTHER', note: 'x'.repeat(300) }]);
});

test('all orders of a table move to another one', async ({ page, openBoard }) => {
  const card = await openBoard({ how: 'TABLE', tableId: 7006 });
  await card.getByRole('button', { name: 'Mais opções' }).click();
  await page.getByRole('button', { name: 'Trocar mesa' }).click();
  const dialog = page.locator('modal-change-order-table');
  // Looks for table 12 within one area, as another area may have the same number.
  await dialog.getByRole('region', { name: 'VARANDA' }).getByRole('button', { name: '12' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Trocar' }).click();
  await expect(page.getByText('Os pedidos foram trocados')).toBeVisible();
  await expect(card).toContainText('QR Code 12');
});

test('an order moves on from its detail and is paid at the door', async ({ page, sandbox, openBoard }) => {
  const card = await openBoard({ how: 'DELIVERY', paymentMethod: 'LOCAL_PIX' });
  // a card that is out of view has no inner text
  const number = /#\d+/.exec((await card.textContent()) ?? '')?.[0] as string;
  const move = async (target: string) => {
    await detail(page).getByRole('button', { name: 'Mover' }).click();
    await page.locator('popover-component').getByRole('button', { name: target }).click();
  };
  await openDetail(card);
  await move('Em produção');
  await expect(page.getByText('Pedido movido para Produção')).toBeVisible();
  await expect(card).toBeHidden();

  await page.getByRole('tab', { name: 'Em produção' }).click();
  // The accepted order has left the queue, so the first locator finds it no more and its number
  // leads to the new card.
  await openDetail(page.locator('production-card').filter({ hasText: number }));
  await move('Finalizados');
  // The box comes ticked for an order paid at the door, and its state goes out as confirmPayment.
  await expect(page.getByRole('checkbox', { name: 'Recebi o pagamento' })).toBeChecked();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Confirmar' }).click();
  await expect(page.getByText('Entrega confirmada com sucesso')).toBeVisible();
  await expect(page.locator('production-card').filter({ hasText: number })).toBeHidden();
  // The length of the array counts too, so these two updates and no others were sent, in this
  // order.
  expect(await bodiesOf(sandbox, 'updateStatus')).toMatchObject([
    { status: 'IN_PRODUCTION' },
    { status: 'DELIVERED', confirmPayment: true },
  ]);
});

test('above a page other than the board, the detail itself makes an order ready', async ({ page, sandbox, signIn }) => {
  await signIn('atendente');
  await openFromMenu(page, 'Pedidos');
  await page.getByRole('button', { name: 'Pagamentos pendentes' }).click();
  // Without exact, 'Mesa 6' would also match a name such as 'Mesa 60'.
  await page.getByRole('article', { name: 'Mesa 6', exact: true }).getByRole('button').click();
  await page.locator('page-popover-orders-table').getByRole('button').click();
  const bill = page.locator('page-modal-customer-orders');
  await bill.getByRole('article').filter({ hasText: 'em produção' }).getByRole('button', { name: 'ver detalhes' }).click();
  await detail(page).getByRole('button', { name: 'Mover' }).click();
  await page.locator('popover-component').getByRole('button', { name: 'Entrega pendente' }).click();
  await expect(page.getByText('Pedido pronto para entrega!')).toBeVisible();
  // Pending delivery is sent as FINISHED; DELIVERED belongs to the confirmed hand-over.
  expect(await bodiesOf(sandbox, 'updateStatus')).toMatchObject([{ status: 'FINISHED' }]);
});
