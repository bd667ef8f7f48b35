/*
 * Drives the three-step store registration in a browser, from the start page or a direct link
 * through to the signed-in home page. fillContact, fillAccess and fillCode each fill one step and
 * must run in that order, as the first two end by pressing the button that leads on. The code for
 * the last step is read from the sandbox's outbox, so the mail has to be sent before it is looked
 * for. Further tests go back through the steps, or lose the answer to the final request and then
 * compare what the page says with the calls the sandbox recorded.
 */
import type { Page } from '@playwright/test';
import { expect, loseAnswers, test, type Sandbox } from './fixtures.ts';

const EMAIL = 'rosa@exemplo.com.br';

const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name });
/**
 * Without exact, a name also matches longer labels that contain it, whatever their case, and a
 * click fails when it finds more than one button.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/**
 * Another address than EMAIL suits a later fillCode only if the page turns it into EMAIL, since
 * that helper looks for mail to EMAIL.
 */
async function fillContact(page: Page, email = EMAIL): Promise<void> {
  await field(page, 'Nome da loja').fill('Café da Rosa');
  await field(page, 'Nome do responsável legal').fill('Rosa Prado');
  await field(page, 'Celular para contato').fill('11987654321');
  await field(page, 'E-mail').fill(email);
  await press(page, 'Continuar');
}

async function fillAccess(page: Page): Promise<void> {
  // The pattern is tied to the start of the label. The plain string 'Senha' would match anywhere
  // in a name and so also find 'Confirme a senha'.
  await field(page, /^Senha/).fill('padaria2026');
  await field(page, 'Confirme a senha').fill('padaria2026');
  await press(page, 'Receber código por e-mail');
  // Holds the caller until the last step shows. fillCode reads the outbox a single time without
  // retrying, so reading it earlier could miss the mail.
  await expect(page.getByRole('heading', { name: 'Quase lá!' })).toBeVisible();
}

async function fillCode(page: Page, sandbox: Sandbox): Promise<void> {
  const mails = await sandbox.read<{ to: string; code: string }[]>('outbox');
  // findLast picks the last entry when several mails went to the address. With no mail the field
  // gets an empty text, and the failure shows later, where the code is needed.
  await field(page, 'Código de verificação').fill(mails.findLast(({ to }) => to === EMAIL)?.code ?? '');
}

/**
 * Compares the end of the path, so 'storeregister' does not count calls to 'storeregister/pre'.
 */
const findCalls = async (sandbox: Sandbox, path: string) => (await sandbox.requests()).filter((call) => call.path.endsWith(path));

for (const width of [1280, 390]) {
  test(`a new owner registers a store and stands on its home page, ${width} pixels wide`, async ({ page, sandbox }) => {
    await page.setViewportSize({ width, height: 800 });
    await page.goto('/');
    await press(page, 'Cadastrar meu estabelecimento');
    await expect(page.getByText('Etapa 1 de 3')).toBeVisible();
    await press(page, 'Continuar');
    await expect(page.getByText('Verifique os erros na tela')).toBeVisible();
    await expect(page.getByText('Telefone inválido')).toBeVisible();
    await fillContact(page, 'Rosa@Exemplo.com.br');

    await expect(field(page, 'E-mail')).toHaveValue(EMAIL);
    // Eight letters without a digit meet the rule on length, marked ✓, but not the one on letters
    // and numbers, still marked ●.
    await field(page, /^Senha/).fill('padariaa');
    await expect(page.getByText('✓ Sua senha deve conter no mínimo 8 dígitos')).toBeVisible();
    await expect(page.getByText('● Senha deve conter no mínimo uma letra e um número')).toBeVisible();
    await press(page, 'Receber código por e-mail');
    await expect(page.getByText('Insira a mesma senha do campo anterior')).toBeVisible();
    await fillAccess(page);

    // The three presses go through the conditions of the last step: no code, a code with the box
    // unticked, and then both.
    await press(page, 'Finalizar Cadastro');
    await expect(page.getByText('informe o código recebido.').last()).toBeVisible();
    await fillCode(page, sandbox);
    await press(page, 'Finalizar Cadastro');
    await expect(page.getByRole('alertdialog')).toContainText('marque a caixa de seleção');
    await press(page, 'OK');
    await page.getByRole('checkbox').check();
    await press(page, 'Finalizar Cadastro');
    await expect(page.getByRole('heading', { name: 'Cadastro realizado com sucesso!' })).toBeVisible();
    await expect(page.getByText(/^Etapa/)).toBeHidden();
    const [{ body }] = await findCalls(sandbox, 'storeregister');
    expect(body).toMatchObject({ user: { username: EMAIL, ddiContactMobilePhone: '55', phone: '11987654321' } });

    await press(page, 'Entrar');
    await expect(page).toHaveURL(/#\/home$/);
  });
}

test('a new owner gets the own store where somebody else is signed in', async ({ page, sandbox, signIn }) => {
  await signIn('gerente');
  await expect(page.getByRole('button', { name: 'Cardápio' })).toBeVisible();
  // Setting the hash moves to the registration without a reload, so the app is still running with
  // the manager's session when the sign-up begins.
  await page.evaluate(() => (location.hash = '#/establishment-registration'));
  await fillContact(page);
  await fillAccess(page);
  await fillCode(page, sandbox);
  await page.getByRole('checkbox').check();
  await press(page, 'Finalizar Cadastro');
  await press(page, 'Entrar');
  await expect(page.getByRole('heading', { name: 'Café da Rosa' })).toBeVisible();
  // A reload drops what the app held in memory, so the new store must also come up from the
  // session that was kept.
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Café da Rosa' })).toBeVisible();
});

test('the browser goes back one step of the sign-up, also where a link opened it', async ({ page }) => {
  await page.goto('/#/establishment-registration');
  await fillContact(page);
  await fillAccess(page);
  await page.goBack();
  await expect(page.getByText('Etapa 2 de 3')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Etapa 1 de 3')).toBeVisible();
  await expect(field(page, 'Nome da loja')).toHaveValue('Café da Rosa');
});

test.describe('in trouble', () => {
  test.use({ expectedErrors: [/status of 412|net::ERR_FAILED/] });

  // Brings about the state both tests below start from: the server has stored the registration,
  // but the page saw its request fail and stays on the last step. The answer is cut off just
  // around that one press, and restore lets later calls through.
  async function registerWithoutAnswer(page: Page, sandbox: Sandbox): Promise<void> {
    await page.goto('/#/establishment-registration');
    await fillContact(page);
    await fillAccess(page);
    await fillCode(page, sandbox);
    await page.getByRole('checkbox').check();
    const restore = await loseAnswers(page, /public\/storeregister$/);
    await press(page, 'Finalizar Cadastro');
    await press(page, 'OK');
    await restore();
  }

  test('a registration whose answer got lost counts, and makes no second store', async ({ page, sandbox }) => {
    await registerWithoutAnswer(page, sandbox);
    await press(page, 'Finalizar Cadastro');
    await press(page, 'Entrar');
    await expect(page).toHaveURL(/#\/home$/);
    // The first call was carried out although its answer was lost, and the repeated one was
    // refused with 412. The page has to take that refusal as a success and lead on to the home
    // page.
    expect((await findCalls(sandbox, 'storeregister')).map(({ status }) => status)).toEqual([200, 412]);
  });

  test('who corrects what a lost answer has stored is told what counts', async ({ page, sandbox }) => {
    await registerWithoutAnswer(page, sandbox);
    await press(page, 'Revisar e reenviar e-mail');
    await field(page, /^Senha/).fill('confeitaria2026');
    await field(page, 'Confirme a senha').fill('confeitaria2026');
    await press(page, 'Receber código por e-mail');
    // The new password comes after the store was registered with the old one, so the page must say
    // that the store exists instead of going on to another code.
    await expect(page.getByRole('alertdialog')).toContainText('A loja Café da Rosa já havia sido cadastrada');
    await press(page, 'OK');
    await press(page, 'Entrar');
    await expect(page).toHaveURL(/#\/home$/);
  });

  test('an e-mail in use stays at its step; going back keeps what was typed and sends no second lead', async ({
    page,
    sandbox,
  }) => {
    await page.goto('/#/establishment-registration');
    await fillContact(page, 'gerente@exemplo.com.br');
    await field(page, /^Senha/).fill('padaria2026');
    await field(page, 'Confirme a senha').fill('padaria2026');
    await press(page, 'Receber código por e-mail');
    await expect(page.getByText('Já existe um cadastro com o e-mail informado.')).toBeVisible();
    await press(page, 'OK');
    await press(page, 'Voltar');
    await expect(field(page, 'Nome da loja')).toHaveValue('Café da Rosa');
    await press(page, 'Continuar');
    await expect(field(page, /^Senha/)).toHaveValue('padaria2026');
    // 'Continuar' was pressed twice, but the contact data did not change in between, so the second
    // press must not repeat the call.
    expect(await findCalls(sandbox, 'storeregister/pre')).toHaveLength(1);
  });
});
