/*
 * Checks the sign-in form and how long a sign-in lasts. The first two tests fill in the form by
 * hand because they are about its refusals; the last one uses the fixture and looks at reloads
 * before and after signing out.
 */
import { expect, test } from './fixtures.ts';

test('a wrong password keeps the typed data and tells so', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('textbox', { name: 'E-mail' }).fill('Gerente@Exemplo.com.br');
  await page.getByRole('textbox', { name: 'Senha' }).fill('errada');
  await page.getByRole('textbox', { name: 'Senha' }).press('Enter');
  await expect(page.getByText('Por favor, confira seus dados e informe novamente')).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'E-mail' })).toHaveValue('gerente@exemplo.com.br');
});
// Stands outside any group and so holds for the whole file, the test above included, whose wrong
// password is answered with status 400.
test.use({ expectedErrors: [/status of 400/] });

test('without an e-mail the field says so and nothing is sent', async ({ page, sandbox }) => {
  await page.goto('/');
  await page.getByRole('textbox', { name: 'Senha' }).fill('console123');
  await page.getByRole('textbox', { name: 'Senha' }).press('Enter');
  await expect(page.getByText('Preencha o campo e-mail')).toBeVisible();
  // Read after the message is visible, when the attempt has been dealt with. One POST of any kind
  // would fail it.
  expect(await sandbox.read('requests')).not.toContainEqual(expect.objectContaining({ method: 'POST' }));
});

test('reload keeps the sign-in; signing out ends it', async ({ page, signIn }) => {
  await signIn('gerente');
  await expect(page).toHaveURL(/#\/home$/);
  await page.reload();
  await expect(page.getByRole('navigation', { name: 'Menu principal' })).toBeVisible();
  await page.getByRole('button', { name: 'Sair' }).click();
  // The menu and the dialog both have a "Sair", so the second click is limited to the dialog.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Sair' }).click();
  await expect(page.getByText('Até mais!')).toBeVisible();
  await page.reload();
  await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
});
