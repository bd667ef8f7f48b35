/*
 * Checks how bank data is shown, entered and saved, above all when answers get lost or somebody
 * else saves in between. The tests open the page through the menu, fill in the dialog and then
 * compare two things: what the page shows and which writes the sandbox has logged. Lost answers
 * and a colleague's change are simulated by intercepting the account's requests after the dialog
 * has been opened, so that the page starts from a sound reading.
 */
import type { Page } from '@playwright/test';
import { answer, expect, openFromMenu, test, type LoggedRequest, type Sandbox } from './fixtures.ts';
import { dialog, field, fillAccount, fillManager, press } from './money-forms.ts';

const ACCOUNT = 'v1/protected/bankAccount';
/**
 * Compares the path alone, so a query string doesn't matter and reads are matched along with
 * writes. The handlers below therefore have to let through the methods they don't mean to disturb.
 */
const isAccount = (url: URL): boolean => url.pathname.endsWith(ACCOUNT);

async function open(page: Page): Promise<void> {
  await page.locator('page-modal-stores').getByRole('button', { name: 'Cantina do Limoeiro' }).click();
  await openFromMenu(page, 'Pagamentos');
  await press(page.getByRole('navigation', { name: 'Menu principal' }), 'Dados bancários');
}

/**
 * Keeps the order of the log. Compared with a list, the result must also have the same length, so
 * a surplus write fails the test.
 */
const writes = async (sandbox: Sandbox): Promise<LoggedRequest[]> =>
  (await sandbox.requests()).filter(({ path, method }) => path.endsWith(ACCOUNT) && method !== 'GET');

test('the holder and bank of an account are changed', async ({ page, signIn, sandbox }) => {
  await signIn('admin');
  await open(page);
  await expect(page.getByText('0417', { exact: true })).toBeVisible();
  await press(page, 'Atualizar dados bancários');
  await expect(field(dialog(page), 'CNPJ')).toBeDisabled();
  await expect(field(dialog(page), /Tipo do titular/)).toBeDisabled();
  await field(dialog(page), /Agência/).fill('');
  await press(dialog(page), 'Salvar');
  await expect(page.getByText('Verifique os erros na tela')).toBeVisible();
  await expect(dialog(page).getByText('Campo obrigatório')).toHaveCount(1);
  // Five digits are typed and four are kept: 98765 becomes 9876 both on the page and in the
  // request.
  await field(dialog(page), /Agência/).fill('98765');
  // Both clicks happen within one script run in the page, leaving no pause between them in which
  // the test could wait for the button. The single PUT expected below shows that the second click
  // sent nothing.
  await dialog(page)
    .getByRole('button', { name: 'Salvar' })
    .evaluate((button: HTMLElement) => [1, 2].forEach(() => button.click()));
  await expect(page.getByText('Salvo com sucesso!')).toBeVisible();
  await expect(page.locator('bank-account-page').getByText('9876', { exact: true })).toBeVisible();
  expect(await writes(sandbox)).toMatchObject([
    { method: 'PUT', body: { storeId: 101, agency: '9876', managingPartner: { birthdate: '1984-03-10' } } },
  ]);
});

test.describe('with lost answers and failures', () => {
  test.use({ expectedErrors: [/Failed to load resource/], viewport: { width: 390, height: 800 } });

  test('a new account is made once though its answer is lost', async ({ page, signIn, sandbox }) => {
    await signIn('local');
    await openFromMenu(page, 'Dados bancários');
    await press(page, 'Adicionar dados bancários');
    await expect(dialog(page).getByRole('button', { name: 'Salvar' })).toHaveCount(0);
    await press(dialog(page), 'Adicionar');
    await fillManager(page);
    await fillAccount(page);

    // The request does reach the server, and only the answer to a POST is thrown away. The account
    // then exists although the page was told of a failure, while other methods get their real
    // answer.
    await page.route(isAccount, async (route) => {
      const response = await route.fetch();
      await (route.request().method() === 'POST' ? route.abort() : route.fulfill({ response }));
    });
    await press(dialog(page), 'Salvar');
    await answer(page, 'OK');
    // The same form is saved again. This time the page has to notice that the account exists and
    // send a PUT, or a second POST would appear in the list below.
    await press(dialog(page), 'Salvar');
    await expect(page.getByText('Salvo com sucesso!')).toBeVisible();
    await expect(page.getByText('12345-X')).toBeVisible();
    expect(await writes(sandbox)).toMatchObject([
      {
        method: 'POST',
        body: { placeId: 11, cpf: '52998224725', revenue: 8500, managingPartner: { birthdate: '1980-02-29' } },
      },
      { method: 'PUT', body: { placeId: 11 } },
    ]);
  });

  test('what was saved shows though its answer was lost and the dialog closed', async ({ page, signIn }) => {
    await signIn('admin');
    await open(page);
    await press(page, 'Atualizar dados bancários');
    await field(dialog(page), /Número da conta/).fill('777');
    // As above, the server carries out the PUT and the page sees it fail. Reads still pass, which
    // is how the page can learn the stored number.
    await page.route(isAccount, async (route) => {
      const response = await route.fetch();
      await (route.request().method() === 'PUT' ? route.abort() : route.fulfill({ response }));
    });
    await press(dialog(page), 'Salvar');
    await answer(page, 'OK');
    // Going back closes the dialog without another save, so 777-6 can only come from what was
    // stored.
    await page.goBack();
    await expect(page.getByText('777-6')).toBeVisible();
  });

  test('an account that was not read is read before it is edited', async ({ page, signIn, sandbox }) => {
    await signIn('admin');
    // Two failures are prepared: the first is used up when the page opens, the second by the first
    // press of the button. The third reading succeeds.
    await sandbox.control('fault', { path: ACCOUNT, status: 500, times: 2 });
    await open(page);
    await answer(page, 'OK');
    await press(page, 'Adicionar dados bancários');
    await answer(page, 'OK');
    await expect(page.getByRole('alert').getByText('Não foi possível carregar')).toBeVisible();
    // No empty form may open after a failed reading, because an account does exist, as the 0417
    // below shows, and it could be overwritten unseen.
    await expect(dialog(page)).toHaveCount(0);
    await press(page, 'Adicionar dados bancários');
    await expect(field(dialog(page), /Agência/)).toHaveValue('0417');
  });
});

test("what a colleague saved meanwhile isn't overwritten", async ({ page, signIn, context }) => {
  await signIn('admin');
  await open(page);
  await press(page, 'Atualizar dados bancários');
  await field(dialog(page), /Número da conta/).fill('111');
  // a colleague's window
  let taken = false;
  // Set up after the dialog has read the account, so from now on answers carry 222 while the form
  // holds 111. The page can only discover the difference by reading again as it saves.
  await context.route(isAccount, async (route) => {
    const response = await route.fetch();
    taken = true;
    await route.fulfill({ response, json: { ...(await response.json()), accountNumber: '222' } });
  });
  await press(dialog(page), 'Salvar');
  await expect(page.getByText('alterados por outra pessoa')).toBeVisible();
  await answer(page, 'OK');
  await expect(page.getByText('222-6')).toBeVisible();
  // Proves that the interception took part, so that the result can't have come about without it.
  expect(taken).toBe(true);
});

test('a manager is told who may change bank data', async ({ page, signIn }) => {
  await signIn('gerente');
  // Goes straight to the dialog's address, so it is the page itself that has to refuse, whatever
  // the menu offers.
  await page.goto('/#/modal-bank-details');
  await expect(page.getByText('Você não tem permissão para alterar dados bancários.')).toBeVisible();
  await answer(page, 'OK');
});
