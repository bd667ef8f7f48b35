/*
 * Follows one store's money from the opening of its payment account to the removal of a card. The
 * steps form a single test because later ones build on what earlier ones left in the sandbox: the
 * paid order shows up in the account, money is then sent to the bank, and the recharges add up in
 * one wallet. The test plays the outside world through the sandbox, by moving its clock, paying
 * orders and deposits and making requests fail, and checks the outcome on the page.
 */
import type { Page } from '@playwright/test';
import { answer, expect, loseAnswers, openFromMenu, test } from './fixtures.ts';
import { fillAccount, fillManager, press, saveCard } from './money-forms.ts';

const MINUTE = 60_000;

// the whole way in one go
test.describe.configure({ timeout: 180_000 });
test.use({ expectedErrors: [/Failed to load resource/] });

const newestLine = (page: Page) => page.locator('statement-lines tbody tr').first();
const transfer = (page: Page) => page.locator('page-payment-account').getByRole('button', { name: 'Transferir' });

/**
 * Goes by way of the home page so that the account page is opened afresh and shows what the
 * sandbox has changed since. Waiting for a single heading lets the first change of page finish
 * before the second starts.
 */
async function openAccount(page: Page): Promise<void> {
  await openFromMenu(page, 'Início');
  await expect(page.getByRole('heading', { name: 'Início' })).toHaveCount(1);
  await openFromMenu(page, 'Conta de Pagamentos');
}

/**
 * The amount is given in cents: '1000' adds R$ 10,00 to the wallet.
 */
async function recharge(page: Page, cents: string, way: string): Promise<void> {
  await press(page, 'Fazer recarga manual');
  await page.getByRole('textbox', { name: 'Valor da recarga' }).fill(cents);
  await press(page, way);
  await press(page, 'Confirmar');
}

test('a store goes the whole way with money', async ({ page, sandbox, signIn, context }) => {
  // Closed before the sign-in, so that the console starts out with a closed account and the first
  // step has one to open.
  await sandbox.control('advance', { entity: 'paymentAccount', id: 101, event: 'close' });
  await signIn('admin');
  await press(page, 'Cantina do Limoeiro');

  await test.step('its account is opened, and its owner identified', async () => {
    // it is paused, as its bank data are missing
    await answer(page, 'OK');
    await openFromMenu(page, 'Pagamentos');
    await openFromMenu(page, 'Conta de Pagamentos');
    await answer(page, 'Continuar');
    await press(page, 'Adicionar');
    await fillManager(page);
    await fillAccount(page);
    await press(page, 'Salvar');
    await expect(page.getByText('estão em análise no momento')).toBeVisible();
    await answer(page, 'Ok, entendi');
    await sandbox.control('clock', { advanceMs: MINUTE });
    await openAccount(page);
    await press(page, 'Iniciar validação');
    // Listening starts before the click, as a page opened in between would otherwise be missed.
    const check = context.waitForEvent('page');
    await page.locator('modal-kyc-process').getByRole('button', { name: 'Iniciar Validação' }).click();
    await expect((await check).getByText('Recebemos seus documentos')).toBeVisible();
    await press(page, 'Fechar');
    await expect(page.getByText('está em análise no momento')).toBeVisible();
    await sandbox.control('clock', { advanceMs: MINUTE });
  });

  await test.step('a customer pays an order, which the kitchen finishes', async () => {
    const order = { entity: 'order', event: 'arrive', status: 'WAITING_PAYMENT', paymentMethod: 'APP_PIX', how: 'TO_GO' };
    const { orderIds, orderNumber } = await sandbox.control<{ orderIds: number[]; orderNumber: number }>('advance', order);
    await sandbox.control('advance', { entity: 'order', id: orderIds[0], event: 'pay' });
    await openFromMenu(page, 'Pedidos');
    await openFromMenu(page, 'Gestor de pedidos');
    // Matched exactly, or the card of order 123 would also fit when order 12 is wanted. The
    // locator is looked up at each use, so it goes on finding the card as it moves from tab to
    // tab.
    const card = page.getByRole('article', { name: `Pedido #${orderNumber}`, exact: true });
    await press(card, 'Aceitar');
    await page.getByRole('tab', { name: 'Em produção' }).click();
    await press(card, 'Pronto para entrega');
    await expect(page.getByText('Pedido pronto para entrega!')).toBeVisible();
    await page.getByRole('tab', { name: 'Entrega pendente' }).click();
    await press(card, 'Confirmar entrega');
    await answer(page, 'Confirmar');
    await expect(page.getByText('Entrega confirmada com sucesso')).toBeVisible();
  });

  await test.step('the money goes to the bank, by hand and by itself', async () => {
    await openAccount(page);
    await expect(newestLine(page)).toContainText('PIX');
    await transfer(page).click();
    const withdrawal = page.locator('modal-withdraw');
    await expect(withdrawal).toContainText('Cooperativa Ipê');
    await withdrawal.getByRole('textbox', { name: 'Valor para transferir' }).fill('5000');
    await press(withdrawal, 'Transferir');
    await answer(page, 'OK');
    // The 5000 cents typed above appear as 50,00 taken out, with a second deduction of 3,67 on the
    // same line.
    await expect(newestLine(page)).toContainText(/Transferência TED\s*-50,00\s*-3,67/);

    await press(page, 'Configurações de saque');
    await page.getByText('Saque automático', { exact: true }).click();
    await page.getByRole('textbox', { name: 'Intervalo' }).click();
    await press(page.locator('ion-popover'), 'Diário');
    await expect(page.locator('ion-popover')).toHaveCount(0);
    await press(page, 'Salvar');
    await expect(page.getByText('Saque automático ativado.')).toBeVisible();
    // all that is there leaves in the morning; the sign-in is renewed
    await sandbox.control('clock', { advanceMs: 30 * 60 * MINUTE });
    await openAccount(page);
    // One to three digits right before the comma mean less than a thousand: R$ 12,00 fits, R$
    // 1.200,00 does not, because of its dot.
    await expect(page.locator('chart-card', { hasText: 'Saldo disponível' })).toContainText(/R\$ \d{1,3},/);
  });

  await test.step('the wallet is recharged in three ways', async () => {
    await openFromMenu(page, 'Carteira');
    // The sums below start here: 37,40 and 10,00 make 47,40, another 20,00 make 67,40, and the
    // last 30,00 make 97,40.
    await expect(page.getByText('R$ 37,40')).toBeVisible();
    await recharge(page, '1000', 'Pix');
    await expect(page.getByRole('img', { name: 'QR Code do Pix' })).toBeVisible();
    await press(page, 'Fechar');
    await expect(page.getByText('Você possui um pagamento pendente')).toBeVisible();
    await sandbox.control('advance', { entity: 'deposit', id: 101, event: 'pay' });
    // back from the bank's app
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    await expect(page.getByText('R$ 47,40')).toBeVisible();

    await recharge(page, '2000', 'Boleto');
    const invoice = context.waitForEvent('page');
    await press(page, 'Ver boleto');
    await press(await invoice, 'Pagar');
    await expect((await invoice).getByText('Pagamento recebido')).toBeVisible();
    await press(page, 'Fechar');
    await expect(page.getByText('R$ 67,40')).toBeVisible();

    await recharge(page, '3000', 'Cartão de crédito');
    await press(page, 'Ok, entendi');
    await expect(page.getByText('R$ 97,40')).toBeVisible();
  });

  await test.step('a card is replaced, another one removed', async () => {
    await press(page, 'Fazer recarga manual');
    await press(page, 'Cartão de crédito');
    // Set before the new card is saved: saving must succeed although the deletion fails, and the
    // list then holds two cards.
    await sandbox.control('fault', { path: 'payment/delete', status: 500 });
    await saveCard(page);
    const cards = page.locator('credit-cards li');
    await expect(cards).toHaveCount(2);
    await press(cards.filter({ hasText: '1111' }), 'Excluir');
    // This time the answer gets lost, and the list must still come down to the card just saved,
    // the one ending in 4444.
    await loseAnswers(page, /payment\/delete/);
    await answer(page, 'Excluir');
    await expect(cards).toHaveCount(1);
    await expect(cards).toContainText('4444');
  });
});
