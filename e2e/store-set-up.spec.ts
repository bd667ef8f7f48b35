/*
 * Takes the store settings through a first set-up and through edits in several cards at once. The
 * long test runs at two widths on the sandbox's empty scenario: it saves card after card, sets a
 * fault in the sandbox just before the request that it should hit, and reloads at the end to read
 * everything back. Its steps build on each other, so they can't be reordered freely. The short
 * test keeps unsaved input in two cards while a third is saved, then drops it with a pull to
 * refresh.
 */
import type { Locator, Page } from '@playwright/test';
import { answer, expect, openFromMenu, PICTURE, test } from './fixtures.ts';

async function openStore(page: Page): Promise<void> {
  await openFromMenu(page, 'Minha loja');
  await page.getByRole('navigation', { name: 'Menu principal' }).getByRole('button', { name: 'Configurações' }).click();
  await expect(page.getByRole('heading', { name: 'Identidade' })).toBeVisible();
}

/**
 * Fills text fields by their accessible names, one after the other in the order written. A name is
 * matched as a part and without regard to case, so 'Telefone do estab' is enough, but it has to
 * fit a single field within the given card.
 */
const fill = async (within: Locator, values: Record<string, string>): Promise<void> => {
  for (const [name, value] of Object.entries(values)) {
    await within.getByRole('textbox', { name }).fill(value);
  }
};
const showSegment = (page: Page, name: string): Promise<void> => page.getByRole('tab', { name }).click();

for (const [device, viewport] of [
  ['a phone', { width: 390, height: 800 }],
  ['a desktop', { width: 1280, height: 800 }],
] as const) {
  test.describe(`on ${device}`, () => {
    // The faults below answer with status 500, and the browser writes a failed load with these
    // words to its console.
    test.use({ scenario: 'empty', viewport, expectedErrors: [/status of 500/] });

    test('a new store is set up from nothing, whatever fails on the way', async ({ page, signIn, sandbox }) => {
      // The log is fetched anew at each call, so the result is what had been sent up to that
      // moment.
      const sent = async (method: string, path: string) =>
        (await sandbox.requests()).filter((call) => call.method === method && call.path === path);
      await signIn('gerente');
      await openStore(page);

      const identity = page.locator('identity-card');
      // The first input belongs to the logo and the last to the cover (Capa). The cover is removed
      // again further down, which is why after the reload the last image shows the camera icon and
      // the first does not.
      await identity.locator('input[type=file]').first().setInputFiles(PICTURE);
      await identity.locator('input[type=file]').last().setInputFiles(PICTURE);
      await identity.getByRole('textbox', { name: 'Descrição do estabelecimento' }).click();
      const texts = page.locator('page-modal-translation');
      await texts.getByRole('textbox').fill('Massas da casa');
      await texts.getByRole('button', { name: 'Salvar' }).click();
      await expect(texts).toHaveCount(0);
      await identity.getByRole('button', { name: 'Salvar' }).click();
      await expect(page.getByText('Identidade do estabelecimento salva')).toBeVisible();
      // a picture that was just saved is deleted on the server, too
      await identity.getByRole('button', { name: 'Capa' }).click();
      await answer(page, 'Remover');
      await answer(page, 'Excluir');
      await expect(page.getByText('Foto removida com sucesso')).toBeVisible();

      const company = page.locator('company-card');
      await company.getByRole('button', { name: 'Completar dados' }).click();
      // The CNPJ ends in a wrong check digit: the weighted sum of the 13 digits before it is 120,
      // which leaves 10 when divided by 11, so 11 - 10 = 1 is due instead of 0.
      await fill(company, { 'Razão Social': 'Cantina Ltda', CNPJ: '11222333000180', 'Telefone do estab': '1130002001' });
      await company.getByRole('button', { name: 'Salvar dados da loja' }).click();
      await expect(company.getByText('CNPJ inválido')).toBeVisible();
      await fill(company, { CNPJ: '11222333000181' });
      // The test counts on this fault being used up by one save: after OK the same button is
      // pressed again with the form as it was, and that save goes through.
      await sandbox.control('fault', { path: 'v1/protected/stores/companyData', status: 500 });
      await company.getByRole('button', { name: 'Salvar dados da loja' }).click();
      await answer(page, 'OK');
      await company.getByRole('button', { name: 'Salvar dados da loja' }).click();
      await expect(company.getByText('11.222.333/0001-81')).toBeVisible();

      // the first code's answer comes when another one is in the field
      const address = page.locator('address-card');
      await address.getByRole('button', { name: 'Completar dados' }).click();
      // Holding back the answer for the first code by 1500 ms makes it arrive after the one for
      // the second code.
      await sandbox.control('fault', { path: 'ws/01310100', delayMs: 1500 });
      // The wait is set up before the code is typed, so the answer can't slip by unnoticed.
      const late = page.waitForResponse(/01310100/);
      await fill(address, { CEP: '01310100' });
      await fill(address, { CEP: '20040002' });
      await expect(address.getByRole('textbox', { name: 'Logradouro' })).toHaveValue('Avenida Rio Branco');
      await fill(address, { Número: '123A', Complemento: 'Loja 3' });
      // Before the late answer is in, the right city would prove nothing. Once it has arrived, Rio
      // de Janeiro shows that it did not overwrite the address of the code now in the field.
      await (await late).finished();
      await expect(address.getByRole('textbox', { name: 'Cidade' })).toHaveValue('Rio de Janeiro');
      await address.getByRole('button', { name: 'Continuar' }).click();

      await answer(page, 'OK');
      await page.getByRole('button', { name: 'Confirmar' }).click();
      await answer(page, 'OK');
      // Confirming the map untouched brings up a dialog and sends no address. After an arrow key
      // is pressed on the map, the same button saves.
      expect(await sent('PUT', 'v1/protected/stores/101/address')).toHaveLength(0);
      await page.getByRole('application', { name: 'Mapa' }).press('ArrowUp');
      await page.getByRole('button', { name: 'Confirmar' }).click();
      await expect(address.getByRole('button', { name: 'Alterar' })).toBeVisible();

      await showSegment(page, 'Meu Negócio');
      const business = page.locator('business-card');
      await business.getByRole('textbox', { name: 'Principal Modelo' }).click();
      const models = page.locator('page-modal-business-type');
      await models.getByText('Pedidos com QR Code').first().click();
      await models.getByRole('button', { name: 'Selecionar' }).click();
      await fill(business, { 'Número WhatsApp': '11900002001' });
      await business.getByRole('button', { name: 'Salvar' }).click();
      // The message may be on the page more than once, and last() narrows the locator to one
      // match, which the assertion needs.
      await expect(page.getByText('Dados atualizados com sucesso!').last()).toBeVisible();

      // hours that could not be read can't be saved
      await sandbox.control('fault', { path: 'v1/public/businesshours', status: 500 });
      await showSegment(page, 'Horários');
      const hours = page.locator('hours-view');
      // Without exact, 'OK' would also match 'Ok, entendi', because names are compared by parts
      // and without regard to case.
      await page.getByRole('button', { name: 'OK', exact: true }).click();
      await answer(page, 'Ok, entendi');
      await expect(hours.getByRole('button', { name: 'Salvar' })).toBeHidden();
      // The second reading succeeds, and the quick configuration is used from there on.
      await hours.getByRole('button', { name: 'Tentar novamente' }).click();
      await hours.getByRole('button', { name: 'configuração rápida' }).click();
      const quick = page.locator('modal-business-hours');
      await quick.getByRole('button', { name: 'Sexta-feira' }).click();
      await quick.getByRole('textbox', { name: 'início' }).fill('18:00');
      // The end lies before the start, so these hours run past midnight: from Friday 18:00 to
      // 02:00 on Saturday. They must still come back as the end of the Friday row.
      await quick.getByRole('textbox', { name: 'fim' }).fill('02:00');
      await quick.getByRole('button', { name: 'Configurar' }).click();
      await expect(page.getByText('Horários de funcionamento salvos.')).toBeVisible();

      // A reload empties the page's memory, so the values checked from here on have to come from
      // what was saved.
      await page.reload();
      await openStore(page);
      await expect(identity.getByRole('textbox', { name: 'Descrição' })).toHaveValue('Massas da casa');
      await expect(identity.locator('photo-chooser img').first()).not.toHaveAttribute('src', /ic_camera/);
      await expect(identity.locator('photo-chooser img').last()).toHaveAttribute('src', /ic_camera/);
      await expect(company.getByText('Cantina Ltda')).toBeVisible();
      // The ten digits typed as 1130002001 are shown with country code and area code: 11 goes into
      // the brackets, and 30002001 is split into 3000-2001.
      await expect(company.getByText('+55 (11) 3000-2001')).toBeVisible();
      await expect(address.getByText('Avenida Rio Branco, 123A, Loja 3 - Centro, Rio de Janeiro - RJ')).toBeVisible();
      await showSegment(page, 'Meu Negócio');
      await expect(business.getByRole('textbox', { name: 'Principal Modelo' })).toHaveValue(/^Pedidos com QR Code/);
      await expect(business.getByRole('textbox', { name: 'Número WhatsApp' })).toHaveValue('(11) 90000-2001');
      await showSegment(page, 'Horários');
      await answer(page, 'Ok, entendi');
      await expect(hours.getByRole('textbox', { name: 'Sexta-feira, fim' })).toHaveValue('02:00');
      // Friday was the one day set, so a second checked box would mean that the quick
      // configuration touched other days.
      await expect(hours.getByRole('checkbox', { checked: true })).toHaveCount(1);
    });
  });
}

test('what is typed in one card outlives the save of another, and a pull drops it', async ({ page, signIn }) => {
  await signIn('gerente');
  await openStore(page);
  const [identity, company, address] = ['identity-card', 'company-card', 'address-card'].map((card) => page.locator(card));
  const logo = identity.locator('photo-chooser img').first();
  await identity.locator('input[type=file]').first().setInputFiles(PICTURE);
  // A picture that is chosen but not yet saved is shown from a data: URL. That tells it apart from
  // a stored one, here and after the pull.
  await expect(logo).toHaveAttribute('src', /^data:/);
  await address.getByRole('button', { name: 'Alterar' }).click();
  await fill(address, { Complemento: 'Sala 9' });
  await company.getByRole('button', { name: 'Alterar' }).click();
  await fill(company, { 'Nome Fantasia': 'Cantina Nova' });
  await company.getByRole('button', { name: 'Salvar dados da loja' }).click();
  await expect(company.getByText('Cantina Nova')).toBeVisible();
  // The save of the company data must not redraw the other cards from stored values, or the
  // half-finished address and the new logo would be lost.
  await expect(address.getByRole('textbox', { name: 'Complemento' })).toHaveValue('Sala 9');
  await expect(logo).toHaveAttribute('src', /^data:/);

  await page
    .locator('pull-refresh ion-refresher')
    .first()
    .evaluate((refresher) => {
      // Ionic's refresher hands its listeners a complete function to call when they are done. The
      // event made by hand therefore brings an empty one along.
      refresher.dispatchEvent(new CustomEvent('ionRefresh', { detail: { complete: () => undefined } }));
    });
  await expect(address.getByRole('textbox', { name: 'Complemento' })).not.toHaveValue('Sala 9');
  await expect(logo).not.toHaveAttribute('src', /^data:/);
});
