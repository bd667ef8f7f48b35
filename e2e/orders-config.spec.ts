/*
 * Tests the settings for a store's orders: order types, delivery fees, payment and scheduling. The
 * function open leads to the page and, if asked, to one of its tabs, and the helpers for boxes and
 * the save button look only into the segment on screen, since the others are in the DOM as well.
 * The first group lets reads and saves fail, by faults in the sandbox or by lost answers, and
 * checks that choices and stored values survive. The tests after it need no failures, and several
 * of them compare the request that was sent with what was chosen.
 */
import type { Locator, Page } from '@playwright/test';
import { answer, elsewhere, expect, openFromMenu, test } from './fixtures.ts';

/**
 * These paths have no leading slash, as in the sandbox's records. loseAnswer compares them with
 * the end of an address.
 */
const ORDER_TYPES = 'v1/protected/stores/businessModel';
const FEES = 'v1/protected/deliveryFees';
/**
 * 101 is the store that the user gerente works with in these tests.
 */
const METHODS = 'v1/protected/stores/101/paymentMethod';

/** The segment on screen: the others stand beside it. */
const segment = (page: Page): Locator => page.locator('orders-config-page section:not([inert])');
const box = (page: Page, name: string | RegExp): Locator => segment(page).getByRole('checkbox', { name });
const saveButton = (page: Page): Locator => segment(page).getByRole('button', { name: 'Salvar' });
/**
 * Ends with the press, not with the saving, so callers wait for the success message or for a
 * notice afterwards.
 */
const save = (page: Page): Promise<void> => saveButton(page).click();
const saved = (page: Page): Locator => page.getByText('Dados atualizados com sucesso!');

/**
 * Without a tab, the page stays on the segment it opens with, where the tests find the order
 * types.
 */
async function open(page: Page, tab?: string): Promise<void> {
  await openFromMenu(page, 'Pedidos');
  await page.getByRole('navigation', { name: 'Menu principal' }).getByRole('button', { name: 'Configurações' }).click();
  if (tab) {
    await page.getByRole('tab', { name: tab }).click();
  }
}

/** The platform acts, but the console doesn't hear of it. */
const loseAnswer = (page: Page, path: string): Promise<unknown> =>
  page.route(
    (url) => url.pathname.endsWith(path),
    async (route) => {
      // Waits until the platform has answered, so the change is made before the abort lets the
      // page see a failed request. As the route serves one request, the next attempt gets its
      // answer.
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );

test.describe('with lost answers and failures', () => {
  // The browser logs this text for a failing status as well as for an aborted request, so one
  // pattern covers the whole group.
  test.use({ expectedErrors: [/Failed to load resource/], viewport: { width: 390, height: 800 } });

  test('what was changed outlives a save that fails, and the bell rings as saved', async ({ page, signIn }) => {
    await signIn('gerente');
    await open(page);
    await box(page, /retirar no local/).click();
    await box(page, /Repetir alerta/).click();
    // One step of the slider, which is stored as 90 further down.
    await page.getByRole('slider', { name: 'Volume' }).press('ArrowLeft');
    // localStorage gives null for a key that was never written, so the pair also tells whether the
    // bell's settings were stored at all.
    const bell = () => page.evaluate(() => [localStorage.getItem('orderAudioVolume'), localStorage.getItem('repeatOrderAudio')]);

    // The platform makes this change, but the page takes it for failed. So nothing of the bell may
    // be stored yet, and the box has to keep the user's choice for the next press.
    await loseAnswer(page, ORDER_TYPES);
    await save(page);
    await answer(page, 'OK');
    expect(await bell()).toEqual([null, null]);
    await expect(box(page, /retirar no local/)).not.toBeChecked();
    await save(page);
    await expect(saved(page)).toBeVisible();
    expect(await bell()).toEqual(['90', 'false']);

    // A reload drops what the page held in memory, so the boxes now show what was stored.
    await page.reload();
    await expect(box(page, /retirar no local/)).not.toBeChecked();
    await expect(box(page, /Pedidos na mesa/)).toBeChecked();
  });

  // The same steps run for a store and for a place. Each has its own user, its own way to the
  // dialog and its own owner in the parameter.
  for (const owner of [
    { user: 'gerente', type: 'STORE', referenceId: 101 },
    { user: 'local', type: 'PLACE', referenceId: 11 },
  ]) {
    test(`a colleague's minimum for deliveries stays, ${owner.type}`, async ({ page, signIn, sandbox }) => {
      // Takes the user out, so that param holds type, referenceId and key: the form in which the
      // value is both written and expected back.
      const { user, ...param } = { ...owner, key: 'MINIMUM_DELIVERY_PRICE' };
      await signIn(user);
      if (user === 'local') {
        await openFromMenu(page, 'Configurações do Local');
      } else {
        await open(page);
      }
      // Two names, because the opener is called differently on the store's page and on the place's
      // page.
      const opener = page.getByRole('button', { name: /Configurar Meu Delivery|Taxas de entrega/ });
      await expect(opener).toBeVisible();
      // The colleague saves while this page is already open, so the dialog can show 42.5 only if
      // it reads the value anew.
      await elsewhere(sandbox, 'POST', 'v1/protected/params', [{ ...param, value: 42.5 }]);
      // Lets the dialog's first read fail. It must offer no save then, since that would write a
      // minimum nobody has read.
      await sandbox.control('fault', { path: 'users/info', status: 500 });
      await opener.click();
      const dialog = page.locator('page-modal-delivery');
      await dialog.getByRole('tab', { name: 'Configurações' }).click();
      await expect(dialog.getByText('Não foi possível carregar o valor mínimo.')).toBeVisible();
      await expect(dialog.getByRole('button', { name: 'Salvar' })).toHaveCount(0);
      await dialog.getByRole('button', { name: 'Tentar novamente' }).click();
      await expect(dialog.getByRole('textbox', { name: 'Valor mínimo' })).toHaveValue(/42,50/);
      await dialog.getByRole('button', { name: 'Salvar' }).click();
      await expect(page.getByText('Salvo com sucesso!')).toBeVisible();
      const sent = (await sandbox.requests()).findLast(({ method }) => method === 'POST');
      // Saving the untouched field sends the colleague's 42.5 back, not the amount from before.
      expect(sent?.body).toEqual([{ ...param, value: 42.5 }]);
    });
  }

  test('nothing can be saved of a store that was not read', async ({ page, signIn }) => {
    await signIn('gerente');
    // the home page may still be reading what has a longer address
    await page.route(/stores\/101$/, (route) => route.fulfill({ status: 500 }), { times: 1 });
    await open(page);
    await answer(page, 'OK');
    // The save stays locked until a retry has read the store; otherwise the state of unread boxes
    // could be stored as its settings.
    await expect(saveButton(page)).toBeDisabled();
    await segment(page).getByRole('button', { name: 'Tentar novamente' }).first().click();
    await expect(box(page, /Pedidos na mesa/)).toBeChecked();
    await expect(saveButton(page)).toBeEnabled();
  });

  test('unread payment methods are read before anything is saved', async ({ page, signIn, sandbox }) => {
    await signIn('gerente');
    await open(page);
    // the home page has read them by now
    await expect(box(page, /Pedidos na mesa/)).toBeChecked();
    // Opening the tab uses up the first fault, and the read that the save starts uses up the
    // second, so the retry at the end succeeds. Bound to GET, the faults leave the saving itself
    // alone.
    await sandbox.control('fault', { path: METHODS, method: 'GET', status: 500, times: 2 });
    await page.getByRole('tab', { name: 'Pagamento' }).click();
    await answer(page, 'OK');
    await page.waitForTimeout(3000); // the same failure isn't told twice before
    await save(page);
    await answer(page, 'OK');
    // No PUT may go out, as it would replace the stored methods with ones that were not read.
    expect((await sandbox.requests()).filter(({ method }) => method === 'PUT')).toEqual([]);
    await segment(page).getByRole('button', { name: 'Tentar novamente' }).first().click();
    await expect(page.getByRole('switch', { name: 'Dinheiro' })).toBeChecked();
  });

  test('an account check that fails leaves online payment as it is stored', async ({ page, signIn, sandbox }) => {
    // a store from before the payment accounts
    await page.route('**/stores/users/info*', async (route) => {
      const response = await route.fetch();
      // Renaming the field takes the status away and leaves the JSON valid. The status and headers
      // of the real answer are kept below.
      const text = (await response.text()).replaceAll('"paymentProviderStatus"', '"formerStatus"');
      await route.fulfill({ response, body: text });
    });
    await signIn('gerente');
    // Without a status in the user's data the app asks for the bank account, and this answer
    // fails.
    await sandbox.control('fault', { path: 'v1/protected/bankAccount', status: 500 });
    await open(page, 'Pagamento');
    await expect(page.getByText('não foi possível verificar a situação')).toBeVisible();
    await answer(page, 'OK');
    await expect(box(page, /pagamento online/)).toBeChecked();
    await save(page);
    await expect(saved(page)).toBeVisible();
    const sent = await sandbox.requests();
    // A failed check says nothing about the account, so the stored choice is sent unchanged and
    // not as false.
    expect(sent.find(({ path }) => path.endsWith('businessModelPayment'))?.body).toMatchObject({ allowOnlinePayment: true });
  });

  test.describe('in a new store', () => {
    // This store has neither a main model nor a delivery fee yet, which the refusals below depend
    // on.
    test.use({ scenario: 'empty' });

    test('delivery starts with its first fee, made once though an answer is lost', async ({ page, signIn }) => {
      await signIn('gerente');
      await open(page);
      // Refused for want of a main model. The second save, with delivery ticked, is refused for
      // want of a fee.
      await save(page);
      await expect(page.getByText('Selecione qual o seu principal modelo')).toBeVisible();
      await answer(page, 'OK');
      await page.getByRole('textbox', { name: /Principal Modelo/ }).click();
      await page.getByRole('button', { name: /sem QR Code ou somente/ }).click();
      await page.getByRole('button', { name: 'Selecionar' }).click();
      await expect(page.getByText('deixará de receber novos pedidos')).toBeVisible();
      await box(page, /para entrega/).click();
      await save(page);
      await expect(page.getByText('Insira ao menos uma taxa')).toBeVisible();
      await answer(page, 'OK');

      // the second press opens nothing, and saves nothing
      await page.getByRole('button', { name: 'Configurar Meu Delivery' }).dblclick();
      await page.getByRole('button', { name: 'Adicionar taxa' }).click();
      const fee = page.locator('page-modal-fee');
      await fee.getByRole('button', { name: 'Salvar' }).click();
      await expect(page.locator('page-modal-fee').getByText('Insira uma distância válida')).toBeVisible();
      await fee.getByRole('textbox', { name: /Distância/ }).fill('2,5');
      // Typed key by key, because the field builds the amount from the digits: 7, 5 and 0 become
      // R$ 7,50. The distance above is filled in whole, with a decimal comma, and shows as 2.5 KM.
      await fee.getByRole('textbox', { name: 'Valor da taxa' }).pressSequentially('750');
      // The fee is made although the page sees a failure. The second press must not make another
      // one, so the list below may hold one item only.
      await loseAnswer(page, FEES);
      await fee.getByRole('button', { name: 'Salvar' }).click();
      await answer(page, 'OK');
      await fee.getByRole('button', { name: 'Salvar' }).click();
      await expect(fee).toHaveCount(0);
      const dialog = page.locator('page-modal-delivery');
      await expect(dialog.getByRole('listitem')).toHaveText([/R\$ 7,50\s+Raio de\s+2.5 KM/]);

      // The only fee can't be deleted while delivery is on, even after the question is confirmed.
      await dialog.getByRole('button', { name: 'Excluir' }).click();
      await answer(page, 'Excluir');
      await expect(page.getByText('É obrigatório ter ao menos uma taxa')).toBeVisible();
      await answer(page, 'OK');
      // The success message follows from closing the dialog, with no further press on the page's
      // own save button.
      await dialog.getByRole('button', { name: 'Fechar' }).click();
      await expect(saved(page)).toBeVisible();
      await expect(page.getByText('Você possui 1 taxa(s)')).toBeVisible();
    });
  });
});

test('fees are changed and deleted, and the page follows', async ({ page, signIn }) => {
  await signIn('gerente');
  await open(page);
  // The sentence follows the fees: it names 8.5 KM at first, 5 KM once that fee is deleted, and 6
  // KM after the next one is changed.
  await expect(page.getByText('Você possui 3 taxa(s)')).toContainText('8.5 KM');
  await page.getByRole('button', { name: 'Configurar Meu Delivery' }).click();
  await page.getByRole('button', { name: 'Excluir taxa até 8.5 KM' }).click();
  await answer(page, 'Excluir');
  await expect(page.getByText('no raio de até 5 KM')).toBeVisible();
  await page.getByRole('button', { name: 'Alterar taxa até 5 KM' }).click();
  await page
    .locator('page-modal-fee')
    .getByRole('textbox', { name: /Distância/ })
    .fill('6');
  // Enter in the distance field saves the fee, so the button isn't needed.
  await page.keyboard.press('Enter');
  await expect(page.getByText('no raio de até 6 KM')).toBeVisible();
  await page.getByRole('tab', { name: 'Configurações' }).click();
  // Takes one digit off the amount, so that there is a change to save.
  await page.getByRole('textbox', { name: 'Valor mínimo para pedido' }).press('Backspace');
  await page.locator('page-modal-delivery').getByRole('button', { name: 'Salvar' }).click();
  await expect(page.getByText('Salvo com sucesso!')).toBeVisible();
  await page.locator('page-modal-delivery').getByRole('button', { name: 'Fechar' }).click();
  await expect(page.getByText('Você possui 2 taxa(s)')).toContainText('6 KM');
});

test('a store chooses how it is paid', async ({ page, signIn, sandbox }) => {
  await signIn('gerente');
  await open(page, 'Pagamento');
  // Keeps to the debit card, as other cards may offer brands of the same names.
  const debit = page.getByRole('listitem').filter({ hasText: 'Cartão de débito' });
  // Both brands were chosen, so these presses leave the form without any and the save is refused.
  await debit.getByRole('button', { name: 'Visa' }).click();
  await debit.getByRole('button', { name: 'MasterCard' }).click();
  await save(page);
  await expect(page.getByText('Selecione pelo menos uma bandeira para a forma Cartão de débito.')).toBeVisible();
  await answer(page, 'OK');
  await debit.getByRole('button', { name: 'Outro' }).click();
  // The focus is checked before typing, since the keyboard sends its keys to whatever has it.
  await expect(debit.getByRole('textbox', { name: 'Nome da bandeira' })).toBeFocused();
  await page.keyboard.type('elo');
  await page.keyboard.press('Enter');
  await expect(page.getByText('A bandeira elo já existe.')).toBeVisible();
  // Markup in a brand's name has to stay text. If it were rendered as HTML, the tags would be
  // missing from the name of the button.
  await debit.getByRole('textbox', { name: 'Nome da bandeira' }).fill('Cartão <b>Vila</b>');
  await page.keyboard.press('Enter');
  await expect(debit.getByRole('button', { name: 'Cartão <b>Vila</b>', pressed: true })).toBeVisible();
  await page.getByRole('switch', { name: 'Dinheiro' }).click();
  await save(page);
  await expect(saved(page)).toBeVisible();

  const sent = await sandbox.requests();
  const local = sent.findLast(({ method, path }) => method === 'PUT' && path === METHODS)?.body['local'];
  // The whole list of brands is compared: the two that were taken off are gone and the new one
  // stands alone.
  expect(local).toContainEqual({ type: 'LOCAL_DEBIT_CARD', accepted: true, brands: ['Cartão <b>Vila</b>'] });
  // A form that is switched off is still sent, with accepted false, and not left out.
  expect(local).toContainEqual({ type: 'LOCAL_MONEY', accepted: false, brands: [] });

  // Takes off paying online and paying later, and the save asks to choose one.
  await box(page, /pagamento online/).click();
  await box(page, /paguem depois/).click();
  await save(page);
  await expect(page.getByText('Escolha a forma como seus clientes')).toBeVisible();
});

test('a blocked payment account takes online payment off, and says why', async ({ page, signIn, sandbox }) => {
  // Blocked before the sign-in, so that the app meets the blocked account from the start.
  await sandbox.control('advance', { entity: 'paymentAccount', id: 101, event: 'BLOCKED' });
  await signIn('gerente');
  await open(page, 'Pagamento');
  await expect(page.getByText('Notamos um problema na sua Conta de Pagamento')).toBeVisible();
  await answer(page, 'Ok, entendi');
  await expect(box(page, /pagamento online/)).not.toBeChecked();
  // A blocked account is a known state, unlike a failed read, so the other settings can still be
  // saved.
  await expect(saveButton(page)).toBeEnabled();
});

test('scheduled orders are allowed and their steps opened', async ({ page, signIn, sandbox }) => {
  await signIn('gerente');
  await open(page, 'Agendamento');
  const allowed = box(page, 'Permitir agendamento de pedidos');
  await expect(allowed).toBeChecked();
  await box(page, 'Aceitar somente pedidos com agendamento').click();
  await save(page);
  await expect(page.getByText('Configurações do agendamento salvos com sucesso')).toBeVisible();
  const sent = await sandbox.requests();
  // Both parameters go out together: the permission that was already on and the one just ticked.
  expect(sent.findLast(({ path }) => path === 'v1/protected/params')?.body).toMatchObject([{ value: true }, { value: true }]);
  await page.getByRole('button', { name: 'Disponibilidade' }).click();
  await expect(page.getByText('Para configurar seu calendário')).toBeVisible();
});

test('attendants are kept out', async ({ page, signIn }) => {
  await signIn('atendente');
  // The menu still offers the entry to attendants; the refusal comes after the press.
  await open(page);
  await expect(page.getByText('Ação não permitida')).toBeVisible();
});
