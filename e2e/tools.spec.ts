/*
 * Follows the ads pixel from its first set-up through a failed switch, off and on again, to a
 * domain of its own that has to wait. A successful save or switch-off leads back to the tools
 * page, whose status text is the check, so the settings are opened again for the next step.
 */
import { answer, expect, openFromMenu, test } from './fixtures.ts';

test.use({ expectedErrors: [/status of 500/] });

test('the ads pixel is set up, waits for its domain, and is switched off and on', async ({ page, signIn, sandbox }) => {
  await signIn('gerente');
  await openFromMenu(page, 'Ferramentas');
  const configure = page.getByRole('button', { name: 'Configurar', exact: true });
  await configure.click();
  const save = page.getByRole('button', { name: 'Salvar configurações' });
  await save.click();
  await expect(page.locator('meta-pixel-page').getByText('Insira o ID do Pixel')).toBeVisible();
  await page.getByRole('textbox', { name: 'ID do Pixel' }).fill('123456789');
  await save.click();
  await expect(page.getByText('Configurações atualizadas com sucesso.')).toBeVisible();
  await expect(page.locator('tools-page').getByText('Ativo', { exact: true })).toBeVisible();

  // a switch that fails goes back
  await configure.click();
  const toggle = page.getByRole('switch', { name: 'Pixel ativo' });
  await sandbox.control('fault', { path: 'integrations/meta-pixel', status: 500 });
  await toggle.click();
  await answer(page, 'OK');
  await expect(toggle).toBeChecked();
  await toggle.click();
  await expect(page.locator('tools-page').getByText('Inativo', { exact: true })).toBeVisible();
  // While the pixel is off its ID can't be edited; switching it on frees the field without leaving
  // the page.
  await configure.click();
  await expect(page.getByRole('textbox', { name: 'ID do Pixel' })).toBeDisabled();
  await toggle.click();
  await expect(page.getByRole('textbox', { name: 'ID do Pixel' })).toBeEnabled();

  const domain = page.getByRole('textbox', { name: 'Domínio próprio' });
  await page.getByRole('radio', { name: 'Sim' }).click();
  await save.click();
  await expect(page.locator('meta-pixel-page').getByText('Insira um domínio próprio válido')).toBeVisible();
  // A full address is reduced to its host in small letters, here loja.exemplo.com.br, which both
  // table rows must name.
  await domain.fill('https://Loja.exemplo.com.br/cardapio');
  await expect(page.getByRole('cell', { name: 'loja.exemplo.com.br' })).toHaveCount(2);
  await save.click();
  await answer(page, 'Ok, entendi');
  await expect(page.locator('tools-page').getByText('Configuração em andamento')).toBeVisible();

  // another domain starts the wait anew, so that is asked first
  await configure.click();
  await expect(domain).toHaveValue('loja.exemplo.com.br');
  await domain.fill('outra.exemplo.com.br');
  await save.click();
  await answer(page, 'Cancelar');
  // Cancelar leaves the typed domain in the form, so the same save asks a second time.
  await save.click();
  await answer(page, 'Continuar');
  await answer(page, 'Ok, entendi');
  await expect(page.locator('tools-page').getByText('Configuração em andamento')).toBeVisible();
});
