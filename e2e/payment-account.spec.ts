/*
 * Drives the payment account page through withdrawals, automatic transfer settings, identity
 * validation and paging, with the sandbox standing behind it as the server. Most tests enter
 * through openAccount, which returns once the statement has a line, and then act through the
 * shared locators. Where money moves, a test compares balances from readBalance or counts the
 * requests the sandbox received, so a withdrawal sent twice shows up even if the page looks right.
 * Faults and account states are set in the sandbox just before the step they should affect.
 */
import type { Page } from '@playwright/test';
import { answer, expect, inDays, loseAnswers, openFromMenu, test, type Sandbox } from './fixtures.ts';

/**
 * Only the admin has to pick an establishment after signing in. Waiting for the first statement
 * line keeps callers from acting on a page that is still loading.
 */
async function openAccount(page: Page, signIn: (user: string) => Promise<void>, user = 'admin'): Promise<void> {
  await signIn(user);
  if (user === 'admin') {
    await page.getByRole('button', { name: 'Cantina do Limoeiro' }).click();
  }
  await openFromMenu(page, 'Pagamentos');
  await page.getByRole('button', { name: 'Conta de Pagamentos' }).click();
  await expect(lines(page).first()).toBeVisible();
}

/**
 * Matches table rows as well as list items, so the same locator serves whichever of the two the
 * page renders.
 */
const lines = (page: Page) => page.locator('statement-lines').locator('tbody tr, li');
const dialog = (page: Page) => page.locator('modal-withdraw');
const transfer = (page: Page) => page.locator('page-payment-account').getByRole('button', { name: 'Transferir' });

/**
 * Turns the Brazilian notation into a number: "R$ 1.234,56" loses its thousands dot, then its
 * comma becomes the decimal point, giving 1234.56. Text without an amount gives NaN.
 */
async function readBalance(page: Page): Promise<number> {
  const text = await page.locator('chart-card', { hasText: 'Saldo disponível' }).innerText();
  return Number(/R\$ ([\d.,]+)/.exec(text)?.[1].replace('.', '').replace(',', '.'));
}

/**
 * The amount is typed as bare digits that count cents: "5000" shows in the field as R$ 50,00.
 */
async function openWithdrawal(page: Page, cents: string): Promise<void> {
  await transfer(page).click();
  await dialog(page).getByRole('textbox', { name: 'Valor para transferir' }).fill(cents);
}

async function askForWithdrawal(page: Page, cents: string): Promise<void> {
  await openWithdrawal(page, cents);
  await dialog(page).getByRole('button', { name: 'Transferir' }).click();
}

/**
 * Counts what reached the sandbox, not what the page reports, so a repeated request can't hide
 * behind a single success message.
 */
const countWithdrawals = async (sandbox: Sandbox): Promise<number> =>
  (await sandbox.requests()).filter(({ path }) => path.endsWith('/withdrawals')).length;

for (const width of [1280, 390]) {
  test(`money goes to the bank once, at ${width} pixels`, async ({ page, sandbox, signIn }) => {
    await page.setViewportSize({ width, height: 840 });
    await openAccount(page, signIn);
    const before = await readBalance(page);

    await transfer(page).click();
    const amount = dialog(page).getByRole('textbox', { name: 'Valor para transferir' });
    const confirm = dialog(page).getByRole('button', { name: 'Transferir' });
    await expect(dialog(page)).toContainText('Banco Araucária');
    // The three refusals come in turn: no amount, then 99 cents against a minimum of R$ 1,00, then
    // the whole balance. None of them may send a request, because the count at the end has to be
    // exactly 1.
    await confirm.click();
    await expect(page.getByText('Insira um valor para transferir.')).toBeVisible();
    await expect(dialog(page).getByText('Campo obrigatório')).toBeVisible();
    await amount.fill('99');
    await confirm.click();
    await expect(page.getByText('Valor mínimo para transferir é de R$ 1,00.')).toBeVisible();
    // The whole balance is refused because the fee of R$ 3,67 comes on top of the amount. Rounding
    // is needed since a product such as 0.29 * 100 is not a whole number in floating point.
    await amount.fill(String(Math.round(before * 100)));
    await confirm.click();
    await expect(page.getByText('Valor para transferir é superior ao valor disponível.')).toBeVisible();

    await amount.fill('10000');
    // The delay keeps the request pending while the second click and the step back happen, the two
    // moments at which a careless page would send again or lose the outcome.
    await sandbox.control('fault', { path: 'withdrawals', delayMs: 800 });
    await confirm.dblclick();
    await page.goBack();
    await expect(page.getByText('Solicitação de saque realizada com sucesso!')).toBeVisible();
    await answer(page, 'OK');
    await expect(lines(page).first()).toContainText('Transferência TED');
    // 100.00 withdrawn plus the 3.67 fee makes 103.67. toBeCloseTo absorbs the rounding error of
    // the subtraction.
    expect(await readBalance(page)).toBeCloseTo(before - 103.67);
    expect(await countWithdrawals(sandbox)).toBe(1);
  });
}

test.describe('the day after', () => {
  test.use({ movesTime: true });
  test('the statement ends today, though the page was opened yesterday', async ({ page, sandbox, signIn }) => {
    await openAccount(page, signIn);
    await sandbox.control('clock', { now: inDays(1).toISOString() });
    // setSystemTime changes the date without firing timers, so no timer set off by the jump can
    // tell the page that a day has passed. The new withdrawal is listed only if the period's end
    // is worked out afresh.
    await page.clock.setSystemTime(inDays(1));
    await askForWithdrawal(page, '10000');
    await answer(page, 'OK');
    await expect(lines(page).first()).toContainText('Transferência TED');
  });
});

test.describe('when the platform fails', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('nothing is withdrawn again before the balance was read', async ({ page, sandbox, signIn }) => {
    await openAccount(page, signIn);
    const before = await readBalance(page);
    await openWithdrawal(page, '10000');
    // Set up after the dialog is filled in, so that only the withdrawal loses its answer. The
    // request itself still reaches the sandbox, as the lower balance and the count of 1 show
    // below.
    const letAnswers = await loseAnswers(page, /withdrawals/);
    await sandbox.control('fault', { path: 'payment-accounts/balance', status: 500 });
    await dialog(page).getByRole('button', { name: 'Transferir' }).click();
    await expect(page.getByText('o dinheiro pode já ter saído da sua conta')).toBeVisible();
    // Waits for both alerts, the unknown outcome and the failed balance, before closing either;
    // otherwise the second answer could come too early.
    await expect(page.locator('ion-alert')).toHaveCount(2);
    await answer(page, 'OK');
    await answer(page, 'OK');
    await expect(dialog(page)).toBeHidden();
    // With neither the outcome nor the balance known, the button stays disabled until a refresh
    // has read the balance.
    await expect(transfer(page)).toBeDisabled();

    await letAnswers();
    await page.getByRole('button', { name: 'Atualizar' }).click();
    await expect(transfer(page)).toBeEnabled();
    expect(await readBalance(page)).toBeCloseTo(before - 103.67);
    expect(await countWithdrawals(sandbox)).toBe(1);
  });

  for (const isLost of [false, true]) {
    test(`what became of a withdrawal is told over any page, its answer ${isLost ? 'lost' : 'late'}`, async ({
      page,
      sandbox,
      signIn,
    }) => {
      await openAccount(page, signIn);
      await openWithdrawal(page, '10000');
      // 2500 ms leave time to change pages before the answer comes. Spreading false adds nothing,
      // so the late case keeps its normal status and only the lost one gets a 500.
      await sandbox.control('fault', { path: 'withdrawals', delayMs: 2500, ...(isLost && { status: 500 }) });
      await dialog(page).getByRole('button', { name: 'Transferir' }).click();
      // Changing the hash moves within the running app; a reload would discard the pending request
      // along with the code that reports its outcome.
      const open = (address: string) => page.evaluate((hash) => (location.hash = hash), address);
      await open('#/customers');
      await expect(page.locator('customers-page')).toBeVisible();
      await expect(dialog(page)).toHaveCount(0);
      const outcome = page.getByRole('alertdialog').filter({
        hasText: isLost ? 'o dinheiro pode já ter saído da sua conta' : 'Solicitação de saque realizada com sucesso!',
      });
      await expect(outcome).toBeVisible();
      await expect(page.locator('customers-page')).toBeVisible();
      // The message must also survive a second change of page, which is why it is answered only on
      // the wallet page.
      await open('#/wallet');
      await expect(page.locator('wallet-page')).toBeVisible();
      await answer(page, 'OK');
    });
  }

  test('an account that could not be checked is checked again, and its statement shows without the balance', async ({
    page,
    sandbox,
    signIn,
  }) => {
    // The route handler reads this variable at each request, so assigning it later changes the
    // next answer without a new route. Its value overrides the store's own because it is spread
    // last.
    let paymentProviderStatus = '';
    await page.route(/users\/info/, async (route) => {
      const response = await route.fetch();
      const user = (await response.json()) as { establishments: object[] };
      const establishments = user.establishments.map((store) => ({ ...store, paymentProviderStatus }));
      await route.fulfill({ response, json: { ...user, establishments } });
    });
    await signIn('admin');
    await page.getByRole('button', { name: 'Cantina do Limoeiro' }).click();
    await sandbox.control('fault', { path: 'bankAccount', status: 500 });
    await openFromMenu(page, 'Pagamentos');
    await page.getByRole('button', { name: 'Conta de Pagamentos' }).click();
    await answer(page, 'OK');
    paymentProviderStatus = 'ACTIVE';
    // From here the account check can pass while the balance fails, and the statement has to
    // appear all the same.
    await sandbox.control('fault', { path: 'payment-accounts/balance', status: 500 });
    await page.getByRole('button', { name: 'Tentar novamente' }).click();
    await answer(page, 'OK');
    await expect(lines(page).first()).toBeVisible();
  });

  test('a refused withdrawal can be tried again as it was typed', async ({ page, sandbox, signIn }) => {
    await openAccount(page, signIn);
    // Blocked only after the page has loaded, so the page still offers the transfer and the
    // refusal comes with the attempt.
    await sandbox.control('advance', { entity: 'paymentAccount', id: 101, event: 'BLOCKED' });
    await openWithdrawal(page, '5000');
    // The second round sends the same amount without touching the field, which proves that a
    // refusal neither locks the button nor clears the value.
    for (const _ of ['first', 'again at once']) {
      await dialog(page).getByRole('button', { name: 'Transferir' }).click();
      await expect(page.getByText('ainda não pode movimentar o saldo')).toBeVisible();
      await answer(page, 'OK');
    }
    await expect(dialog(page).getByRole('textbox', { name: 'Valor para transferir' })).toHaveValue('R$ 50,00');
  });

  test('settings that were not read are read before they are changed', async ({ page, sandbox, signIn }) => {
    // Has to precede openAccount, since the settings are read while the page opens. Until they are
    // known the transfer button stays hidden; opening the settings dialog reads them again and
    // brings it back.
    await sandbox.control('fault', { path: 'transfer-settings', status: 500 });
    await openAccount(page, signIn, 'gerente');
    await answer(page, 'OK');
    await expect(transfer(page)).toBeHidden();
    await page.getByRole('button', { name: 'Configurações de saque' }).click();
    await expect(page.locator('modal-config-withdrawal')).toBeVisible();
    await expect(transfer(page)).toHaveCount(1);
  });
});

test('a manager sets automatic withdrawals', async ({ page, sandbox, signIn }) => {
  await openAccount(page, signIn, 'gerente');
  await transfer(page).click();
  await expect(page.getByText('Ops! Ação não permitida')).toBeVisible();

  await page.getByRole('button', { name: 'Configurações de saque' }).click();
  const settings = page.locator('modal-config-withdrawal');
  const save = settings.getByRole('button', { name: 'Salvar' });
  await settings.getByText('Saque automático', { exact: true }).click();
  await save.click();
  await expect(page.getByText('Selecione um intervalo.')).toBeVisible();
  // Waits until the popover is gone, so the next choice can't look for its option in the one still
  // closing.
  const choose = async (field: string, option: string) => {
    await settings.getByRole('textbox', { name: field }).click();
    await page.locator('ion-popover').getByText(option, { exact: true }).click();
    await expect(page.locator('ion-popover')).toHaveCount(0);
  };
  await choose('Intervalo', 'Semanal');
  await choose('Melhor dia para transferir', 'Quarta-feira');
  // Switching from weekly to monthly must discard the chosen Wednesday; the save that follows asks
  // for a day instead of sending the old one.
  await choose('Intervalo', 'Mensal');
  await save.click();
  await expect(page.getByText('Selecione um dia.')).toBeVisible();
  await choose('Melhor dia para transferir', '31');
  await save.click();
  await expect(page.getByText('Saque automático ativado.')).toBeVisible();
  await expect(transfer(page)).toBeHidden();
  const requests = await sandbox.requests();
  // Takes the latest PUT, in case there were others. If none was sent, the empty object leaves
  // body undefined and the comparison below fails with a readable difference.
  const { body } = requests.findLast(({ method, path }) => method === 'PUT' && path.endsWith('transfer-settings')) ?? {};
  expect(body).toEqual({ entity: 'STORE', entityId: 101, autoWithdrawal: true, transferInterval: 'MONTHLY', transferDay: 31 });

  // Turning automatic withdrawal off again must bring back the manual transfer button that it had
  // hidden.
  await page.getByRole('button', { name: 'Alterar configurações' }).click();
  await settings.getByText('Saque automático', { exact: true }).click();
  await save.click();
  await expect(transfer(page)).toBeVisible();
});

test('the owner proves who he is', async ({ page, sandbox, signIn, context }) => {
  await sandbox.control('advance', { entity: 'paymentAccount', id: 101, event: 'WAITING_KYC' });
  await openAccount(page, signIn);
  await expect(transfer(page)).toBeDisabled();
  await page.getByRole('button', { name: 'Iniciar validação' }).click();
  // Starts listening before the click, because the new tab could open before a later listener is
  // in place.
  const check = context.waitForEvent('page');
  // Role names match regardless of case by default, so exact is what separates this button from
  // the earlier "Iniciar validação".
  await page.getByRole('button', { name: 'Iniciar Validação', exact: true }).click();
  await expect((await check).getByText('Recebemos seus documentos')).toBeVisible();
  await page.getByRole('button', { name: 'Fechar' }).click();
  await expect(page.getByText('está em análise no momento')).toBeVisible();

  // Only the sandbox's clock moves. Going to another page and back makes the app read the account
  // again and find it validated.
  await sandbox.control('clock', { advanceMs: 61_000 });
  await openFromMenu(page, 'Dados bancários');
  await openFromMenu(page, 'Conta de Pagamentos');
  await expect(transfer(page)).toBeEnabled();
});

test('what a colleague did meanwhile counts', async ({ page, sandbox, signIn }) => {
  await openAccount(page, signIn);
  const before = await readBalance(page);
  // Borrows the credentials of the page's last request, so the calls below act on the same account
  // without the page knowing of them.
  const [{ headers }] = (await sandbox.requests()).slice(-1);
  const send = (method: string, path: string, body: object) =>
    page.request.fetch(`/api/v1/protected/payment-accounts/${path}`, {
      method,
      headers: { Authorization: headers['authorization'], 'X-Api-Key': headers['x-api-key'] },
      data: { ...body, entity: 'STORE', entityId: 101 },
    });
  // Here the value is in reais, not cents. Withdrawing all but 10.00 and paying the 3.67 fee
  // leaves 6.33, which the dialog shows only if it reads the balance anew when opened.
  await send('POST', 'withdrawals', { value: before - 10 });
  await send('PUT', 'transfer-settings', { autoWithdrawal: true, transferInterval: 'DAILY' });
  await transfer(page).click();
  await expect(dialog(page)).toContainText('R$ 6,33');
  await dialog(page).getByRole('button', { name: 'Fechar' }).click();
  await page.getByRole('button', { name: 'Configurações de saque' }).click();
  await expect(page.getByRole('textbox', { name: 'Intervalo' })).toHaveValue('Diário');
});

test.describe('a period that just fills two pages', () => {
  test.use({ scenario: 'exactPages' });

  test('is read to its end', async ({ page, signIn }) => {
    await openAccount(page, signIn);
    const next = page.getByRole('button', { name: 'Próxima página' });
    await next.click();
    // Waiting for the page number keeps the count below from being taken on the first page's
    // lines.
    await expect(page.locator('list-pager b')).toHaveText('2');
    await expect(lines(page)).toHaveCount(10);
    // A full second page doesn't reveal that it is the last, so one more step is allowed. It finds
    // no lines, must not claim that the period has no transactions, and ends the paging.
    await next.click();
    await expect(lines(page)).toHaveCount(0);
    await expect(page.getByText('Nenhuma transação')).toBeHidden();
    await expect(next).toBeDisabled();
  });
});
