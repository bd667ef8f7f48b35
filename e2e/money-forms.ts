/*
 * Fills in the bank and card forms of the console for the money test. The helpers find fields and
 * buttons by their visible labels, and each form is filled from top to bottom, with a wait where
 * the next step depends on an answer from the page. The manager's form is sent off and waited for
 * until it has closed; the account form is left open, so the caller has to save it.
 */
import type { Locator, Page } from '@playwright/test';
import { expect } from './fixtures.ts';

export const CARD = '5555555555554444';

export const dialog = (page: Page): Locator => page.locator('page-modal-bank-details');
const manager = (page: Page): Locator => page.locator('page-modal-manager-info');
export const field = (within: Locator, name: string | RegExp): Locator => within.getByRole('textbox', { name });
/**
 * A string name matches part of the label, whatever its case, and the click fails when two buttons
 * fit. Pass the narrowest container that holds the button.
 */
export const press = (within: Page | Locator, name: string): Promise<void> => within.getByRole('button', { name }).click();

/**
 * Waits until the popover has gone, since a second choice made too early could find two of them.
 */
async function choose(page: Page, name: RegExp, option: string): Promise<void> {
  await field(dialog(page), name).click();
  await press(page.locator('ion-popover'), option);
  await expect(page.locator('ion-popover')).toHaveCount(0);
}

export async function fillManager(page: Page): Promise<void> {
  const form = manager(page);
  await field(form, 'Nome completo').fill('Flávia Costa');
  await field(form, 'CPF').fill('52998224725');
  await field(form, 'E-mail').fill('Flavia@exemplo.com.br');
  await field(form, 'Celular').fill('11900007777');
  await field(form, 'Data de nascimento').fill('29021980');
  await field(form, 'Profissão').fill('Gestora');
  await field(form, 'Renda mensal').pressSequentially('850000');
  await field(form, 'CEP').fill('01310100');
  // The street is never typed: it has to come from the CEP, and the number waits for it.
  await expect(field(form, 'Logradouro')).toHaveValue('Avenida Paulista');
  await field(form, 'Número').fill('10');
  await press(form, 'Continuar');
  await expect(form).toHaveCount(0);
}

export async function fillAccount(page: Page): Promise<void> {
  const form = dialog(page);
  await choose(page, /Tipo do titular/, 'Pessoa Física');
  await field(form, /Titular da conta/).fill('Flávia Costa');
  await field(form, 'CPF').fill('52998224725');
  await field(form, 'Renda mensal').pressSequentially('850000');
  await field(form, /^Banco/).click();
  await page.getByRole('searchbox', { name: 'Pesquisar' }).fill('ipe');
  // Typed without its accent, the search must still find both names, in this order and with no
  // third.
  await expect(page.locator('page-modal-banks ion-content button')).toHaveText(['Cooperativa Ipê', 'Ipê Roxo Pagamentos']);
  await press(page, 'Cooperativa Ipê');
  await choose(page, /Tipo da conta/, 'Conta Poupança');
  await field(form, /Agência/).fill('0417');
  await field(form, /Número da conta/).fill('12345');
  await field(form, 'Dígito *').fill('X');
}

/** In place of the saved one. */
export async function saveCard(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Alterar', exact: true }).first().click();
  await page.getByRole('textbox', { name: 'Número do cartão' }).fill(CARD);
  await page.getByRole('textbox', { name: 'Validade' }).fill('1239');
  await page.getByRole('textbox', { name: 'CVV' }).fill('737');
  await page.getByRole('textbox', { name: 'Nome no cartão' }).fill('Bruno Tavares');
  const dialog = page.locator('page-modal-card');
  await dialog.getByRole('button', { name: 'Confirmar' }).click();
  await expect(page.getByText('Cartão salvo com sucesso')).toBeVisible();
  await expect(dialog).toHaveCount(0);
}
