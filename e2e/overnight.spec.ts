import type { Page } from '@playwright/test';
import { expect, openFromMenu, test, type Sandbox } from './fixtures.ts';

const MINUTE = 60_000;
/** Ten to midnight in the restaurant. */
const lateToday = (): Date => {
  const day = new Date().toLocaleDateString('sv', { timeZone: 'America/Sao_Paulo' });
  return new Date(`${day}T23:50:00-03:00`);
};
const nameOf = (date: Date): string =>
  date.toLocaleDateString('pt-BR', { day: 'numeric', month: 'long', year: 'numeric', timeZone: 'America/Sao_Paulo' });

async function wait(page: Page, sandbox: Sandbox, minutes: number): Promise<void> {
  await sandbox.control('clock', { advanceMs: minutes * MINUTE });
  await page.clock.fastForward(minutes * MINUTE);
}

test.describe('a console left open overnight', () => {
  test.use({ expectedErrors: [/ERR_INTERNET_DISCONNECTED/] });
  test.beforeEach(async ({ page, sandbox }) => {
    await page.clock.install({ time: lateToday() });
    await sandbox.control('clock', { now: lateToday().toISOString() });
  });

  test('counts the reservations of the new day, and says which figures are of the old one', async ({ page, sandbox, signIn }) => {
    await signIn('gerente');
    const card = page.locator('reservations-card');
    await expect(card).toContainText('Atualizado às 23:5');
    await expect(card).toContainText('Você possui');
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
    const today = lateToday();
    const title = (date: Date) => page.getByRole('heading', { name: nameOf(date) });
    await expect(title(today)).toBeVisible();
    await expect(page.getByRole('button', { name: /possui reservas/ }).first()).toBeVisible();
    await expect(page.locator('reservation-card').first()).toBeVisible();
    await wait(page, sandbox, 20);
    const tomorrow = new Date(today.getTime() + 20 * MINUTE);
    await expect(title(tomorrow)).toBeVisible();

    // whoever looks something up stays there, but nobody reserves in a month that is over
    await page.getByRole('button', { name: 'Mês anterior' }).click();
    await page.getByRole('button', { name: 'Nova reserva' }).click();
    const month = tomorrow.toLocaleDateString('pt-BR', { month: 'long', timeZone: 'America/Sao_Paulo' });
    await expect(page.locator('page-modal-save-reservation month-calendar')).toContainText(month);
  });
});
