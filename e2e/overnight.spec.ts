/*
 * Opens views of the console at 23:50 on 31 March 2026 and carries them past midnight without a
 * reload, to prove that they notice the new day. Each test checks what a view shows on the old
 * day, lets 20 minutes pass through wait, and checks the same view again at 00:10 on 1 April.
 */
import type { Page } from '@playwright/test';
import { expect, openFromMenu, test, type Sandbox } from './fixtures.ts';

const MINUTE = 60_000;

/**
 * Moves the sandbox's clock and the browser's by the same amount; moving only one would leave the
 * two on different days. fastForward also fires the page timers that fall due during the jump.
 */
async function wait(page: Page, sandbox: Sandbox, minutes: number): Promise<void> {
  await sandbox.control('clock', { advanceMs: minutes * MINUTE });
  await page.clock.fastForward(minutes * MINUTE);
}

test.describe('a console left open overnight', () => {
  test.use({ now: '2026-03-31T23:50:00-03:00', movesTime: true, expectedErrors: [/ERR_INTERNET_DISCONNECTED/] });

  test('counts the reservations of the new day, and says which figures are of the old one', async ({ page, sandbox, signIn }) => {
    await signIn('gerente');
    const card = page.locator('reservations-card');
    // Leaving out the last digit accepts any minute from 23:50 to 23:59, however long signing in
    // takes.
    await expect(card).toContainText('Atualizado às 23:5');
    await expect(card).toContainText('Você possui');
    // Without a connection the card can't fetch newer figures, so at midnight it must drop the
    // count and put a date on the old ones.
    await page.context().setOffline(true);
    await wait(page, sandbox, 20);
    await expect(card).not.toContainText('Você possui');
    await expect(card).toContainText(/Atualizado em \d\d\/\d\d às 23:5/);
    await wait(page, sandbox, 60);
    await page.context().setOffline(false);
    await expect(card).toContainText('Atualizado às 01:1');
  });

  test('goes on with the next day in the reservation book', async ({ page, sandbox, signIn }) => {
    await signIn('atendente');
    await openFromMenu(page, 'Reservas');
    await openFromMenu(page, 'Gestor de Reservas');
    const title = (day: string) => page.getByRole('heading', { name: day });
    await expect(title('31 de março de 2026')).toBeVisible();
    await expect(page.getByRole('button', { name: /possui reservas/ }).first()).toBeVisible();
    await expect(page.locator('reservation-card').first()).toBeVisible();
    await wait(page, sandbox, 20);
    await expect(title('1 de abril de 2026')).toBeVisible();

    // whoever looks something up stays there, but nobody reserves in a month that is over
    await page.getByRole('button', { name: 'Mês anterior' }).click();
    await page.getByRole('button', { name: 'Nova reserva' }).click();
    await expect(page.locator('page-modal-save-reservation month-calendar')).toContainText('abril');
  });

  test("an order's detail no longer takes yesterday for today", async ({ page, sandbox, signIn }) => {
    // The order has to arrive before the clocks move, so that "Hoje" is true at first and must
    // turn into 31/03/26.
    const { orderNumber } = await sandbox.control<{ orderNumber: number }>('advance', { entity: 'order', event: 'arrive' });
    await signIn('gerente');
    await page.goto('/#/orders');
    const card = page.locator('queue-card').filter({ hasText: `#${orderNumber}` });
    await card.getByRole('button', { name: 'Ver mais detalhes' }).click();
    const detail = page.locator('modal-order-detail');
    await expect(detail.getByText('Hoje', { exact: true })).toBeVisible();
    await wait(page, sandbox, 20);
    await expect(detail.getByText('31/03/26', { exact: true })).toBeVisible();
  });
});
