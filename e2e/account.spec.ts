/*
 * Drives the password and account pages from outside: resetting a forgotten password, choosing a
 * first one, confirming a customer's account, and changing password or name from the side menu.
 * Links come from the sandbox's outbox through findLink, so an action that sends mail has to run
 * before it. The page behind the link is filled in by fillNewPassword, and signInWith then proves
 * that the new password really works. Links that can't be used have a group of their own, in which
 * the page must lead back to the sign-in.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Sandbox } from './fixtures.ts';

/** The link in the last e-mail to somebody. */
async function findLink(sandbox: Sandbox, user: string): Promise<string> {
  // Takes the last matching entry of the outbox, so a later message to the same address wins over
  // an earlier one.
  const outbox = await sandbox.read<{ to: string; link: string }[]>('outbox');
  const message = outbox.findLast(({ to }) => to === `${user}@exemplo.com.br`);
  // Stops the test here when no mail was sent. The empty string below only satisfies the type, as
  // it can't be reached once this check has passed.
  expect(message).toBeDefined();
  return message?.link ?? '';
}

/**
 * The confirmation repeats the password unless a test passes its own, so a mismatch has to be
 * asked for. The name "Senha" needs exact, because names match by substring regardless of case and
 * "Confirme a senha" would match as well.
 */
async function fillNewPassword(page: Page, password: string, confirmation = password): Promise<void> {
  await page.getByRole('textbox', { name: 'Senha', exact: true }).fill(password);
  await page.getByRole('textbox', { name: 'Confirme a senha' }).fill(confirmation);
  await page.getByRole('button', { name: 'Salvar' }).click();
}

/**
 * Expects the sign-in form to be on screen already. It returns only once the address ends in
 * #/home, so a refused password fails here.
 */
async function signInWith(page: Page, user: string, password: string): Promise<void> {
  await page.getByRole('textbox', { name: 'E-mail' }).fill(`${user}@exemplo.com.br`);
  await page.getByRole('textbox', { name: 'Senha' }).fill(password);
  await page.getByRole('button', { name: 'Entrar' }).click();
  await expect(page).toHaveURL(/#\/home$/);
}

test('a forgotten password is replaced through the link sent by e-mail', async ({ page, sandbox }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Esqueci a senha' }).click();
  await page.getByRole('button', { name: 'Enviar' }).click();
  await expect(page.getByText('Preencha o campo e-mail')).toBeVisible();
  await page.getByRole('textbox', { name: 'E-mail' }).fill('gerente@exemplo.com.br');
  await page.getByRole('button', { name: 'Enviar' }).click();
  // Focus is checked, not just visibility: the heading has to receive it when the form gives way
  // to the result.
  await expect(page.getByRole('heading', { name: 'E-mail de redefinição de senha enviado com sucesso!' })).toBeFocused();

  await page.goto(await findLink(sandbox, 'gerente'));
  await expect(page.getByRole('heading', { name: 'Redefina sua senha' })).toBeVisible();
  await fillNewPassword(page, 'novasenha1');
  await expect(page.getByRole('heading', { name: 'Senha redefinida com sucesso!' })).toBeFocused();
  await page.getByRole('button', { name: 'Acessar a Tavimor já!' }).click();
  await signInWith(page, 'gerente', 'novasenha1');
});

test('an invited person chooses a first password; what is wrong with it shows', async ({ page, sandbox }) => {
  await page.goto(await findLink(sandbox, 'pendente'));
  const password = page.getByRole('textbox', { name: 'Senha', exact: true });
  const confirmation = page.getByRole('textbox', { name: 'Confirme a senha' });
  const short = 'Sua senha deve conter no mínimo 8 dígitos';
  const simple = 'Senha deve conter no mínimo uma letra e um número';
  const different = 'Insira a mesma senha do campo anterior';
  // The rounds share one page, and each fill replaces what the round before left. "console1" has
  // its 8 characters, so with an empty confirmation both hints concern the second field and the
  // first stays unmarked. "abc1" is too short in both. "áéíóúãõ1" has 8 characters, but its
  // accented letters don't count as letters. "Console1" and "console1" differ by case alone.
  for (const { typed, repeated, hints, marked } of [
    { typed: 'console1', repeated: '', hints: [short, different], marked: false },
    { typed: 'abc1', repeated: 'abc1', hints: [short], marked: true },
    { typed: 'áéíóúãõ1', repeated: 'áéíóúãõ1', hints: [simple], marked: true },
    { typed: 'Console1', repeated: 'console1', hints: [different], marked: false },
  ]) {
    await fillNewPassword(page, typed, repeated);
    // A list of texts must match the paragraphs in number and order, so a superfluous hint fails
    // too.
    await expect(page.getByRole('alert').getByRole('paragraph')).toHaveText(hints);
    // Counts the field only if it is marked invalid, which treats a missing attribute and the
    // value "false" alike.
    await expect(password.and(page.locator('[aria-invalid=true]'))).toHaveCount(marked ? 1 : 0);
    await expect(confirmation).toHaveAttribute('aria-invalid', 'true');
  }
  await fillNewPassword(page, '1senhaboa');
  await expect(page.getByText('Senha criada com sucesso!')).toBeVisible();
  await page.getByRole('button', { name: 'Acessar a Tavimor já!' }).click();
  await signInWith(page, 'pendente', '1senhaboa');
});

test('the password of a customer is reset as such, with the token as it was made', async ({ page, sandbox }) => {
  // Both calls are made to answer 200, which lets the test use a token of its own making.
  await sandbox.control('fault', { path: 'v1/public/users/verifyUpdatePasswordLink', status: 200 });
  await sandbox.control('fault', { path: 'v1/public/users/updatePassword', status: 200 });
  // Decoded once, the token reads a+b/c==. Decoding it again as form data would turn the plus into
  // a space, which the comparison below would show.
  await page.goto('/#/password/reset?token=a%2Bb%2Fc==&isCustomer=true');
  // The wait starts before the form is sent and is awaited afterwards; begun after the click, it
  // could miss the request.
  const saved = page.waitForRequest(/updatePassword$/);
  await fillNewPassword(page, 'novasenha1');
  expect(Object.fromEntries(new URLSearchParams((await saved).postData() ?? ''))).toEqual({
    emailToken: 'a+b/c==',
    password: 'novasenha1',
    isCustomer: 'true',
  });
  await expect(page.getByText('Acesse o app da Tavimor')).toBeVisible();
  // A customer is pointed to the app, so the button that leads to the console's sign-in must not
  // be offered.
  await expect(page.getByRole('button', { name: 'Acessar a Tavimor já!' })).toBeHidden();
});

test('a customer confirms the account', async ({ page, sandbox }) => {
  // Registering has to come first, since it puts the message into the outbox from which the next
  // line takes the link.
  await sandbox.control('advance', { entity: 'customer', id: 'nina@exemplo.com.br', event: 'register' });
  await page.goto(await findLink(sandbox, 'nina'));
  await expect(page.getByText('Sua conta foi confirmada com sucesso!')).toBeVisible();
  await expect(page.getByText('Acesse o app da Tavimor')).toBeVisible();
});

test.describe('invalid links', () => {
  test.use({ expectedErrors: [/status of 412/] });
  // The cases are a refused token, no token, an unknown page and "constructor". The last is a name
  // that plain objects inherit, so looking the page up in an object without care would find
  // something that isn't a page.
  for (const route of ['reset?token=usado', 'new', 'outra?token=abc', 'constructor?token=abc']) {
    test(`"${route}" leads to the sign-in`, async ({ page }) => {
      await page.goto(`/#/password/${route}`);
      await expect(page.getByText(/este link parece inválido/)).toBeVisible();
      await page.getByRole('button', { name: 'Ok' }).click();
      await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
    });
  }
});

test.describe('from the side menu', () => {
  test.use({ expectedErrors: [/status of 412/] });

  test('the password is changed by giving the current one', async ({ page, signIn }) => {
    await signIn('gerente');
    await page.getByRole('button', { name: 'Alterar nome ou senha' }).click();
    await page.getByText('Alterar senha').click();
    const current = page.getByRole('textbox', { name: 'Senha atual' });
    await page.getByRole('textbox', { name: 'Nova senha' }).fill('novasenha1');
    await page.getByRole('textbox', { name: 'Confirmar senha' }).fill('novasenha1');
    await page.getByRole('button', { name: 'Salvar' }).click();
    await expect(page.getByText('Informe a sua senha atual')).toBeVisible();

    // Only the current password is typed again from here on. The two fields for the new one have
    // to keep "novasenha1" through both refusals, or the last save would fail.
    await current.fill('errada');
    await page.getByRole('button', { name: 'Salvar' }).click();
    await expect(page.getByText('A senha atual não confere.')).toBeVisible();
    await page.getByRole('button', { name: 'OK' }).click();

    await current.fill('console123');
    await page.getByRole('button', { name: 'Salvar' }).click();
    await expect(page.getByText('Senha alterada com sucesso!')).toBeVisible();
    await expect(current).toBeHidden();

    await page.getByRole('button', { name: 'Sair' }).click();
    // The menu and the question share the label "Sair", so the second press is confined to the
    // dialog.
    await page.getByRole('alertdialog').getByRole('button', { name: 'Sair' }).click();
    await signInWith(page, 'gerente', 'novasenha1');
  });

  test('the name is changed', async ({ page, signIn }) => {
    await signIn('gerente');
    await page.getByRole('button', { name: 'Alterar nome ou senha' }).click();
    await page.getByText('Alterar nome').click();
    // The tags must come back as plain characters. Were the name rendered as HTML, they would
    // vanish from the text and the last check would find nothing.
    await page.getByPlaceholder('Nome').fill('Bruno <b>Tavares</b> Lima');
    await page.getByRole('button', { name: 'Salvar' }).click();
    await expect(page.getByText('Nome alterado com sucesso!')).toBeVisible();
    await expect(page.getByRole('navigation', { name: 'Menu principal' }).getByText('Bruno <b>Tavares</b> Lima')).toBeVisible();
  });
});
