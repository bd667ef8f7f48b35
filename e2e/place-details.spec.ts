/*
 * Browser tests for the settings of a place: its address and map position, its shareable link and
 * its logo. They work through the cards on the settings page and then check the PUT bodies
 * recorded by the sandbox, since what was sent matters as much as what is shown. The first test
 * also lets another client change the same place, to see that a later save from an outdated page
 * keeps the foreign change.
 */
import type { Page } from '@playwright/test';
import { answer, elsewhere, expect, openFromMenu, PICTURE, test, type LoggedRequest, type Sandbox } from './fixtures.ts';

async function openDetails(page: Page): Promise<void> {
  await openFromMenu(page, 'Configurações do Local');
  await expect(page.locator('place-data-card')).toBeVisible();
}

/**
 * Gives the recorded updates in the order they were sent, as they stand at the moment of the call.
 * Where an update may still be on its way, wait for a visible message first or poll.
 */
const updates = async (sandbox: Sandbox): Promise<LoggedRequest[]> =>
  (await sandbox.requests()).filter(({ path, method }) => path === 'v1/protected/places' && method === 'PUT');

test('a new address is saved, and its position confirmed on the map', async ({ page, sandbox, signIn }) => {
  await signIn('local');
  await openDetails(page);
  const data = page.locator('place-data-card');
  const save = data.getByRole('button', { name: 'Salvar' });
  await expect(data.getByRole('textbox', { name: 'CNPJ' })).toHaveValue('11.222.333/0001-81');
  await data.getByRole('textbox', { name: 'Telefone' }).fill('119000');
  await save.click();
  await expect(data.getByText('Telefone inválido')).toBeVisible();
  // Read after the error message has appeared, so the refusal is already decided: an invalid phone
  // number must not reach the server at all.
  expect(await updates(sandbox)).toEqual([]);

  await data.getByRole('textbox', { name: 'Telefone' }).fill('');
  // an unknown code is no fault: the address can be typed
  await data.getByRole('textbox', { name: 'CEP' }).fill('99999999');
  await expect(data.getByRole('textbox', { name: 'Cidade' })).toBeEnabled();
  await expect(page.locator('ion-alert')).toHaveCount(0);
  // A known code fills in the street. The house number 250 expected on the map is not typed in
  // this test, so it must survive from the stored address.
  await data.getByRole('textbox', { name: 'CEP' }).fill('01310100');
  await expect(data.getByRole('textbox', { name: 'Logradouro' })).toHaveValue('Avenida Paulista');
  await save.click();
  await expect(page.getByText('Dados atualizados com sucesso!')).toBeVisible();
  await answer(page, 'OK');
  await expect(page.locator('map-page')).toContainText('Avenida Paulista, 250');
  // Moves the position by keyboard, so that confirming has a changed position to send.
  await page.getByRole('application', { name: 'Mapa' }).press('ArrowUp');
  await page.getByRole('button', { name: 'Confirmar' }).click();
  await expect(page.getByText('Localização atualizada com sucesso')).toBeVisible();
  // Saving the address sent the first update and confirming the map the second, hence the skipped
  // element. Its lat and lon are the reference for the last check.
  const [, position] = await updates(sandbox);
  expect(position.body).toMatchObject({ changeGeolocation: true, street: 'Avenida Paulista', zipCode: '01310100' });

  // Another client stores the same data with a different phone number, while this page still shows
  // an empty one.
  await elsewhere(sandbox, 'PUT', 'v1/protected/places', { ...position.body, phone: '11955551234' });
  // the page still knows the old position and phone, and must not bring them back
  await data.getByRole('textbox', { name: 'Nome Fantasia' }).fill('Vila Nova');
  await save.click();
  await expect(page.getByRole('heading', { name: 'Vila Nova' })).toBeVisible();
  await expect(data.getByRole('textbox', { name: 'Telefone' })).toHaveValue('(11) 95555-1234');
  await page.reload();
  await openDetails(page);
  await expect(page.locator('place-data-card').getByRole('textbox', { name: 'Nome Fantasia' })).toHaveValue('Vila Nova');
  // The last save changed nothing but the name. It must carry the confirmed position along with
  // fields the test left untouched, such as allowPayLater and the description; otherwise renaming
  // the place would wipe them.
  const last = (await updates(sandbox)).at(-1);
  const { lat, lon } = position.body;
  expect(last?.body).toMatchObject({ lat, lon, allowPayLater: true, description: expect.stringContaining('Praça') });
});

test('pictures are saved and removed; the link leads to the place', async ({ page, signIn, sandbox }) => {
  await signIn('local');
  await openDetails(page);
  await expect(page.locator('#linkDisclosure')).toHaveText(/\/#\/local\/vila-das-figueiras\/.+/);
  await page.getByRole('button', { name: 'Compartilhar' }).click();
  await expect(page.getByRole('alertdialog', { name: 'Compartilhar' })).toContainText('O link foi copiado');
  await answer(page, 'OK');
  const identity = page.locator('identity-card');
  // the same one again after it was removed
  for (const count of [1, 2]) {
    await identity.locator('input[type=file]').first().setInputFiles(PICTURE);
    await identity.getByRole('button', { name: 'Salvar' }).click();
    // Counts the updates that carry a logo: one after the first round, two after the second. The
    // number is needed because the success message looks the same in both rounds and can't tell
    // which save it belongs to.
    await expect.poll(async () => (await updates(sandbox)).filter(({ body }) => body['logoBase64'])).toHaveLength(count);
    await expect(page.getByText('Identidade do estabelecimento salva com sucesso!')).toBeVisible();
    await identity.getByRole('button', { name: /Logomarca/ }).click();
    // The first answer picks removal, the second confirms it.
    await answer(page, 'Remover');
    await answer(page, 'Excluir');
    await expect(page.getByText('Foto removida com sucesso')).toBeVisible();
  }
  // After a reload the picture comes from stored data, so the camera placeholder shows that the
  // removal was really saved.
  await page.reload();
  await openDetails(page);
  await expect(identity.locator('img').first()).toHaveAttribute('src', /ic_camera/);
});
