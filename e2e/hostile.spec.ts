/*
 * Walks through orders, payments, the menu, the store picker and reservations with markup-like
 * names on the platform, and checks at each stop that the payload can be read on screen. The
 * assertions look at text content, so a name parsed as HTML would fail them: its attribute would
 * belong to an element and be gone from the text. Tests sign in first, go to their page, and use
 * closeAll to clear overlays before they go on with what lies beneath.
 */
import type { Page } from '@playwright/test';
import { expect, openFromMenu, test } from './fixtures.ts';

// Every text of the platform looks like markup here. The fixtures fail a test when one of them becomes any.
test.use({ scenario: 'hostile', expectedErrors: [/status of 412/] });

/**
 * A piece from inside a tag tells both cases apart. A name like <b>Entradas</b> & <img src=x
 * onerror="alert(1)"> contains it when shown as typed, but would read "Entradas & " once parsed.
 */
const PAYLOAD = 'onerror="alert(1)"';
const alert = (page: Page) => page.getByRole('alertdialog');
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first().click();

/** Closes dialogs, menus and questions until only the page itself is left. */
async function closeAll(page: Page): Promise<void> {
  const open = page.locator('ion-modal, ion-popover, ion-alert, ion-action-sheet');
  // count() does not wait, so a dialog that is still opening would read as 0 and end the loop
  // before it starts. The price is that a call with nothing open fails.
  await expect(open).not.toHaveCount(0);
  while ((await open.count()) > 0) {
    const count = await open.count();
    await open.last().evaluate((overlay: HTMLElement & { dismiss(): Promise<unknown> }) => overlay.dismiss());
    // Without this wait the next pass could dismiss the same overlay again while it is still
    // closing. With two open, the passes see 2, then 1, and the loop ends at 0.
    await expect(open).not.toHaveCount(count);
  }
}

test('orders and payments show texts as they were written', async ({ page, signIn, sandbox }) => {
  // Init scripts run before the page's own, and in its frames too, so printing opens no browser
  // dialog that could hold up the test.
  await page.addInitScript(() => (window.print = () => undefined));
  await signIn('gerente');
  await openFromMenu(page, 'Pedidos');
  await press(page, /Gestor de pedidos/);
  await expect(page.locator('queue-card').first()).toContainText(PAYLOAD);
  for (const tab of ['Em produção', 'Finalizados', 'Novos']) {
    await page.getByRole('tab', { name: tab }).click();
    // Slides off screen stay in the document but are inert. Leaving them out makes sure the text
    // comes from the tab just chosen.
    await expect(page.locator('swipe-views > :not([inert])')).toContainText(PAYLOAD);
  }
  await press(page, 'Agendados');
  await expect(page.locator('scheduled-orders')).toContainText(PAYLOAD);
  await press(page, 'Para agora');
  await press(page, 'Ver mais detalhes');
  const detail = page.locator('modal-order-detail');
  await expect(detail).toContainText(PAYLOAD);
  await detail.getByRole('button', { name: 'Imprimir' }).click();
  await page.locator('page-modal-print-hint').getByRole('button', { name: 'Ok, entendi' }).click();
  await expect(page.locator('iframe').contentFrame().locator('body')).toContainText(PAYLOAD);
  await closeAll(page);

  await sandbox.control('fault', { path: 'updateStatus', status: 412, body: { message: 'Este pedido mudou.' } });
  await press(page, 'Aceitar');
  await expect(alert(page)).toContainText(PAYLOAD);
  await closeAll(page);

  await press(page, 'Pagamentos pendentes');
  await page.getByRole('article', { name: 'Mesa' }).filter({ hasText: 'R$' }).first().getByRole('button').click();
  await page.locator('page-popover-orders-table').getByRole('button').click();
  await expect(page.locator('page-modal-customer-orders')).toContainText(PAYLOAD);
});

test('the menu shows texts as they were written', async ({ page, signIn }) => {
  await signIn('gerente');
  await openFromMenu(page, 'Cardápio');
  await page.locator('category-row').first().getByRole('button', { name: 'Alterar', exact: true }).click();
  await page.locator('page-modal-add-category').getByRole('textbox').first().click();
  await expect(page.locator('page-modal-translation')).toBeVisible();
  await closeAll(page);

  await page.locator('category-row').filter({ hasText: 'Massas' }).click();
  await page.locator('product-summary').filter({ hasText: 'Monte sua massa' }).click();
  await expect(page.getByRole('tab', { name: 'Complementos' })).toBeVisible();
  await page.getByRole('tab', { name: 'Disponibilidade' }).click();
  await page.getByRole('tab', { name: 'Complementos' }).click();
  await page.locator('product-complements-step .name').first().click();
  const group = page.locator('page-modal-add-complement');
  await expect(group.locator('.name').first()).toContainText(PAYLOAD);
  await group.getByRole('button', { name: 'Excluir' }).first().click();
  await expect(alert(page)).toContainText(PAYLOAD);
});

test('stores and places show their names as they were written', async ({ page, signIn }) => {
  await signIn('admin');
  const picker = page.locator('page-modal-stores');
  await expect(picker).toContainText(PAYLOAD);
  // Names of roles match on a part of the text, so the plain store name finds the button despite
  // the markup around it.
  await picker.getByRole('button', { name: 'Vila das Figueiras' }).click();
  await expect(page.locator('side-menu')).toContainText(PAYLOAD);
  await expect(page.locator('ion-content').last()).toContainText(PAYLOAD);
});

test('the reservation book shows texts as they were written', async ({ page, signIn }) => {
  await signIn('gerente');
  await openFromMenu(page, 'Reservas');
  await press(page, 'Gestor de Reservas');
  await expect(page.locator('reservation-card').first()).toContainText(PAYLOAD);
  await expect(page.locator('.overbooking')).toContainText(PAYLOAD);
  await press(page, 'Resumo');
  await expect(page.locator('page-modal-report-reservation')).toContainText(PAYLOAD);
  await closeAll(page);
  await press(page, 'Contato');
  // Nothing is asserted about the contact overlay itself, but closeAll fails unless the button has
  // opened one.
  await closeAll(page);
  await page.getByRole('tab', { name: 'Canceladas' }).click();
  await press(page, 'ver detalhes');
  await expect(page.locator('page-modal-detail-reservation')).toContainText(PAYLOAD);
});
