/*
 * Tests the settings for how customers are told, and the page with the terms and the version. The
 * first test leads from a failed read over a refused empty choice to a saved one, each part
 * starting from the state the former left. What was saved is checked in the requests the sandbox
 * recorded and again on the reopened page. The version is compared with package.json, so a new
 * number needs no change here.
 */
import app from '../package.json' with { type: 'json' };
import { answer, expect, openFromMenu, test } from './fixtures.ts';

test.describe('with settings that can not be read', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('a store chooses how its customers are told, by one way at least', async ({ page, signIn, sandbox }) => {
    await signIn('atendente');
    // Planted before the page opens, so that its first read fails and the save stays locked until
    // the retry.
    await sandbox.control('fault', { path: 'v1/protected/params', status: 500 });
    await openFromMenu(page, 'Config. de notificações');
    await answer(page, 'OK');
    const save = page.getByRole('button', { name: 'Salvar' });
    await expect(save).toBeDisabled();
    await page.getByRole('button', { name: 'Tentar novamente' }).click();

    const channel = (name: string) => page.getByRole('checkbox', { name });
    await expect(channel('SMS')).toBeChecked();
    await expect(channel('WhatsApp Automático')).not.toBeChecked();
    // Both were ticked, so these two presses leave no way at all and the save is refused.
    await channel('SMS').click();
    await channel('WhatsApp Manual').click();
    await save.click();
    await expect(page.getByText('Selecione ao menos uma opção')).toBeVisible();
    await answer(page, 'OK');

    await page.getByRole('button', { name: 'Saiba mais aqui' }).click();
    const help = page.locator('page-modal-custom-alert');
    await expect(help.getByRole('link', { name: 'WhatsApp Web' })).toBeVisible();
    await help.getByRole('button', { name: 'Ok, entendi' }).click();
    await expect(help).toBeHidden();
    await expect(channel('SMS')).not.toBeChecked();

    await channel('WhatsApp Automático').click();
    await save.click();
    await expect(page.getByText('Configurações atualizadas com sucesso!')).toBeVisible();
    const sent = (await sandbox.requests()).filter(({ method, path }) => method === 'POST' && path === 'v1/protected/params');
    // The refused save sent nothing, so there is a single POST.
    expect(sent).toHaveLength(1);
    // Goes by another page, so that the settings are not just those left on the screen.
    await openFromMenu(page, 'Termos e versão');
    await openFromMenu(page, 'Config. de notificações');
    await expect(channel('WhatsApp Automático')).toBeChecked();
    await expect(channel('SMS')).not.toBeChecked();
  });
});

test('the terms open outside, the version tells its news', async ({ page, signIn, context }) => {
  await signIn('cozinha');
  await openFromMenu(page, 'Termos e versão');
  // Answers for the outside address itself, without the network. The route is set on the context
  // because the popup is another page.
  await context.route(/tavimor\.example/, (route) => route.fulfill({ body: '' }));
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Termos de Privacidade' }).click();
  expect((await opened).url()).toBe('https://tavimor.example/privacidade');
  await expect(page.getByRole('button', { name: /^Versão/ })).toContainText(app.version);
});
