/*
 * Tests of the wallet: recharges by Pix and by card, the automatic recharge, and the storing and
 * deleting of cards. The sandbox stands in for the server: it starts with a balance of R$ 37,40,
 * can mark a deposit as paid, and can spoil or delay an answer. Its request log shows how often a
 * charge or a card was really sent. The tests in trouble share one rule: when an answer is lost,
 * the page has to find out what happened and say so, not send again.
 */
import type { Page } from '@playwright/test';
import { answer, expect, loseAnswers, openFromMenu, test, type LoggedRequest } from './fixtures.ts';
import { CARD, saveCard } from './money-forms.ts';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/**
 * Waiting for the balance makes sure the wallet has been read, so faults set afterwards don't hit
 * that first reading.
 */
async function openWallet(page: Page): Promise<void> {
  await openFromMenu(page, 'Carteira');
  await expect(page.getByText('R$ 37,40')).toBeVisible();
}

/** @param cents as they are typed */
async function startRecharge(page: Page, cents: string, way: string): Promise<void> {
  await press(page, 'Fazer recarga manual');
  await page.getByRole('textbox', { name: 'Valor da recarga' }).fill(cents);
  await press(page, way);
}

const isDeposit = ({ path }: LoggedRequest) => path.endsWith('/deposit');
/**
 * The path is compared as a whole, since deleting a card uses a longer path that begins the same
 * way.
 */
const isNewCard = ({ method, path }: LoggedRequest) => method === 'POST' && path === 'v1/protected/payment';

for (const width of [1280, 390]) {
  test.describe(`at ${width} pixels`, () => {
    test.use({ viewport: { width, height: 800 } });

    test('a Pix recharge waits for its payment, whichever way its dialog is left', async ({ page, sandbox, signIn }) => {
      await signIn('gerente');
      await openWallet(page);
      // The digits are cents: 999 means R$ 9,99, one cent below the minimum, while the 1000 typed
      // later is exactly R$ 10,00 and is accepted.
      await startRecharge(page, '999', 'Pix');
      await press(page, 'Confirmar');
      await expect(page.getByText('O valor mínimo para recarga é de R$ 10,00.')).toBeVisible();
      await answer(page, 'OK');
      await expect(page.locator('money-field').getByText('Mínimo R$ 10,00')).toBeVisible();
      await page.getByRole('textbox', { name: 'Valor da recarga' }).fill('1000');
      await press(page, 'Confirmar');
      await expect(page.getByRole('img', { name: 'QR Code do Pix' })).toBeVisible();
      // Going back closes the dialog but not the charge, so the wallet has to show it as pending.
      await page.goBack();
      await expect(page.getByText('Você possui um pagamento pendente')).toBeVisible();

      // Paying happens outside the page, which learns of it when the statement is opened. The
      // balance is then 37,40 + 10,00 = 47,40.
      await sandbox.control('advance', { entity: 'deposit', id: 101, event: 'pay' });
      await press(page, 'Ver extrato');
      await expect(page.getByText('Crédito adicionado via Pix')).toBeVisible();
      await press(page, 'Voltar');
      await expect(page.getByText('R$ 47,40')).toBeVisible();
      await expect(page.getByText('Você possui um pagamento pendente')).toBeHidden();
    });

    test('automatic recharge is set up, switched off and on again', async ({ page, sandbox, signIn }) => {
      await signIn('gerente');
      await openWallet(page);
      const toggle = page.getByRole('switch', { name: 'Recarga automática' });
      await toggle.click();
      // Closing the dialog without saving puts the switch back, as nothing has been set up.
      await press(page, 'Fechar');
      await expect(toggle).not.toBeChecked();
      await toggle.click();
      await page.getByRole('textbox', { name: 'Recarregar automaticamente' }).fill('5000');
      await page.getByRole('textbox', { name: 'Quando saldo chegar' }).fill('100');
      await press(page, 'Salvar');
      await expect(page.getByText('R$ 50,00')).toBeVisible();
      await toggle.click();
      await answer(page, 'Cancelar');
      await expect(toggle).toBeChecked();
      await toggle.click();
      await answer(page, 'Desabilitar');
      await expect(page.getByText('Cartão para pagamento')).toBeHidden();
      // Switching on again opens no form: the amounts and the card from before are still there.
      await toggle.click();
      await expect(page.getByText('Cartão de crédito Visa')).toBeVisible();
      const saves = (await sandbox.requests()).filter(({ method }) => method === 'PUT');
      // Three PUTs in this order show that neither the closed dialog nor the cancelled question
      // sent anything.
      expect(saves.map(({ body }) => body['autoRecharge'])).toEqual([true, false, true]);
      // The form takes cents, but the request carries whole units: 5000 becomes 50 and 100 becomes
      // 1.
      expect(saves.at(-1)?.body).toMatchObject({ rechargeValue: 50, minValueAutoRecharge: 1 });
    });

    test('a new card takes the place of the old one, its number goes nowhere', async ({ page, sandbox, signIn }) => {
      const sent: string[] = [];
      // Listening starts before the sign-in, so requests to other hosts, which the sandbox's log
      // might lack, are collected from the beginning.
      page.on('request', (request) => sent.push(`${request.url()} ${request.postData() ?? ''}`));
      await signIn('gerente');
      await openWallet(page);
      await startRecharge(page, '5100', 'Cartão de crédito');
      await saveCard(page);
      await expect(page.getByText('●●●● ●●●● ●●●● 4444')).toBeVisible();
      await expect(page.getByText('1111')).toBeHidden();

      // the sandbox's card has no money for this amount
      await press(page, 'Confirmar');
      await expect(page.getByText('limite excedido ou sem saldo')).toBeVisible();
      await answer(page, 'OK');
      // This amount is accepted, and the refused one must leave no trace in the balance: 37,40 +
      // 20,00 = 57,40.
      await page.getByRole('textbox', { name: 'Valor da recarga' }).fill('2000');
      await press(page, 'Confirmar');
      await expect(page.getByText('Pagamento efetuado com sucesso!')).toBeVisible();
      await press(page, 'Ok, entendi');
      await expect(page.getByText('R$ 57,40')).toBeVisible();

      // Gathers what the page has stored in the browser: the records of each object store in each
      // IndexedDB database, along with localStorage and sessionStorage, as one text to search.
      const kept = await page.evaluate(async () => {
        const databases = await indexedDB.databases();
        const records = databases.map(
          ({ name }) =>
            new Promise((resolve) => {
              const opening = indexedDB.open(name as string);
              opening.onsuccess = () => {
                const stores = [...opening.result.objectStoreNames];
                const reads = stores.map(
                  (store) =>
                    new Promise((done) => {
                      const read = opening.result.transaction(store).objectStore(store).getAll();
                      read.onsuccess = () => done(read.result);
                    }),
                );
                // Resolving with a promise makes the outer one wait for it, so the text is built
                // after the reads are done.
                resolve(Promise.all(reads));
              };
            }),
        );
        return JSON.stringify([{ ...localStorage }, { ...sessionStorage }, await Promise.all(records)]);
      });
      const requests = await sandbox.requests();
      expect(requests.filter(isNewCard)).toHaveLength(1);
      // The token's second part is base64url, in which a card number would not show up as digits.
      // It is decoded so that the search below can see it.
      const token = Buffer.from(String(requests.find(isNewCard)?.body['token']).split('.')[1], 'base64url').toString();
      for (const text of [JSON.stringify(requests), sent.join(), token, kept]) {
        // Blanks and hyphens are removed first, or a number written in groups would escape the
        // search.
        expect(text.replace(/[\s-]/g, '')).not.toContain(CARD);
        expect(text).not.toContain('5555 5555');
      }
    });
  });
}

test('a store without a wallet is shown no balance', async ({ page, sandbox, signIn }) => {
  await signIn('gerente');
  // The first page reads the wallet as well. Its balance must be there before the fault is set, or
  // that reading could use the fault up.
  await expect(page.getByText('R$ 37,40')).toBeVisible();
  await sandbox.control('fault', { path: 'wallet?entity', status: 200 });
  const answered = page.waitForResponse(/wallet\?entity/);
  await openFromMenu(page, 'Carteira');
  await (await answered).finished();
  // A count of zero is also true of a page that hasn't been drawn yet. The answer is therefore
  // awaited, and then a moment for drawing, before absence means anything.
  await page.waitForTimeout(200);
  await expect(page.getByText('Saldo', { exact: true })).toHaveCount(0);
  await expect(page.getByRole('switch')).toHaveCount(0);
});

test.describe('in trouble', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  for (const way of ['Pix', 'Cartão de crédito']) {
    test(`a recharge by ${way} whose answer was lost is told, and can't be sent again`, async ({ page, sandbox, signIn }) => {
      await signIn('gerente');
      await openWallet(page);
      await startRecharge(page, '5000', way);
      // The loss is arranged once the form is filled, just before the confirmation that it is
      // meant for.
      await loseAnswers(page, (url) => url.pathname.endsWith('/deposit'));
      // The second click of the pair must not start another charge; the count at the end of the
      // test allows one deposit.
      await page.getByRole('button', { name: 'Confirmar' }).dblclick();
      const doubt = page.locator('recharge-doubt');
      await expect(doubt).toContainText('A recarga pode ter sido feita');
      // A card is charged at once, so the recharge counts as paid and the balance is 37,40 + 50,00
      // = 87,40. A Pix charge still waits for its payment and leaves 37,40.
      await expect(doubt).toContainText(way === 'Pix' ? 'R$ 50,00, aguardando pagamento' : 'R$ 50,00, paga');
      await expect(doubt).toContainText(way === 'Pix' ? /Saldo agora\s*R\$ 37,40/ : /Saldo agora\s*R\$ 87,40/);
      await expect(page.getByRole('button', { name: 'Confirmar' })).toBeHidden();
      await page.goBack();
      await expect(page.getByText(way === 'Pix' ? 'Você possui um pagamento pendente' : 'R$ 87,40')).toBeVisible();
      expect((await sandbox.requests()).filter(isDeposit)).toHaveLength(1);
    });
  }

  test('an older charge never passes for one that failed', async ({ page, sandbox, signIn }) => {
    await signIn('gerente');
    await openWallet(page);
    await startRecharge(page, '5000', 'Pix');
    await press(page, 'Confirmar');
    // The first charge has to exist before its dialog is closed, since the test needs it as the
    // older one.
    await page.getByRole('button', { name: 'Ver fatura' }).waitFor();
    await press(page, 'Fechar');
    await startRecharge(page, '5000', 'Pix');
    await sandbox.control('fault', { path: '/deposit', status: 500 });
    // The older charge has the same amount and way of payment and is paid just before the new one
    // fails. A search by amount alone would take it for the new one, yet the page must report that
    // no new charge exists.
    await sandbox.control('advance', { entity: 'deposit', id: 101, event: 'pay' });
    await press(page, 'Confirmar');
    await expect(page.locator('recharge-doubt')).toContainText(/Nova cobrança\s*nenhuma até agora/);
  });

  test('what became of a recharge is told, though another page opened meanwhile', async ({ page, sandbox, signIn }) => {
    await signIn('gerente');
    await openWallet(page);
    await startRecharge(page, '5000', 'Pix');
    // The delay leaves 1500 ms in which to change pages while the request is still on its way.
    await sandbox.control('fault', { path: '/deposit', delayMs: 1500, status: 500 });
    await press(page, 'Confirmar');
    // Setting the hash moves the app to another page although the dialog is open. The dialog goes
    // away with its page, but the outcome must still be told.
    await page.evaluate(() => (location.hash = '#/customers'));
    await expect(page.locator('page-modal-manual-recharge')).toHaveCount(0);
    await expect(page.getByText('A recarga pode ter sido feita')).toBeVisible();
    await answer(page, 'OK');
  });

  test('a card is stored once, though the answer was lost', async ({ page, sandbox, signIn }) => {
    await signIn('gerente');
    await openWallet(page);
    await startRecharge(page, '5000', 'Cartão de crédito');
    await loseAnswers(page, (url) => url.pathname.endsWith('v1/protected/payment'));
    await saveCard(page);
    // The new card can appear here only if the page looked again after the lost answer; the log
    // then has to hold a single request that stores a card.
    await expect(page.getByText('●●●● ●●●● ●●●● 4444')).toBeVisible();
    await expect(page.getByText('1111')).toBeHidden();
    expect((await sandbox.requests()).filter(isNewCard)).toHaveLength(1);
  });

  test('a card deleted in a dialog is gone from the wallet behind it', async ({ page, sandbox, signIn }) => {
    await signIn('gerente');
    await openWallet(page);
    await page.getByRole('switch', { name: 'Recarga automática' }).click();
    // the card that a new one replaces stays when it can't be deleted
    await sandbox.control('fault', { path: 'payment/delete', status: 500 });
    await saveCard(page);
    const dialog = page.locator('page-modal-auto-recharge');
    await expect(dialog.getByText('1111')).toBeVisible();
    await page.getByRole('textbox', { name: 'Recarregar automaticamente' }).fill('5000');
    await page.getByRole('textbox', { name: 'Quando saldo chegar' }).fill('100');
    await press(page, 'Salvar');
    await expect(page.locator('wallet-page').getByText('1111')).toBeVisible();

    await press(page, 'Alterar valores');
    await dialog.getByRole('listitem').filter({ hasText: '1111' }).getByRole('button', { name: 'Excluir' }).click();
    // The answer to the deletion is lost, so the dialog has to find out by itself that the card is
    // gone.
    await loseAnswers(page, /payment.delete/);
    await answer(page, 'Excluir');
    await expect(dialog.getByText('1111')).toBeHidden();
    // The dialog is closed without saving. The wallet behind it showed 1111 before and must now
    // have moved on to the card that is left.
    await press(page, 'Fechar');
    await expect(page.locator('wallet-page').getByText('4444')).toBeVisible();
    await expect(page.locator('wallet-page').getByText('1111')).toBeHidden();
  });

  test('a wallet that could not be read is read again', async ({ page, sandbox, signIn }) => {
    await signIn('gerente');
    // the landing page reads it too
    await expect(page.getByText('R$ 37,40')).toBeVisible();
    // The fault is set after the balance is visible, so that it meets the wallet page's own
    // reading. Tentar novamente then reads again and succeeds.
    await sandbox.control('fault', { path: 'wallet?entity', status: 500 });
    await openFromMenu(page, 'Carteira');
    await answer(page, 'OK');
    await press(page, 'Tentar novamente');
    await expect(page.getByText('R$ 37,40')).toBeVisible();
  });
});
