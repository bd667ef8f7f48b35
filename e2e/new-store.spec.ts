/*
 * Checks how a store is registered from inside the console, as a branch modelled on another store
 * or as a store belonging to a place. Choosing a model fills in part of the form, and the tests go
 * on from there to the copying of the menu and the final message. Where it matters that something
 * is sent once or in a given order, they count the requests recorded by the sandbox and do not
 * rely on the page alone.
 */
import type { Page } from '@playwright/test';
import { answer, expect, loseAnswers, test } from './fixtures.ts';

/** For somebody who works in several stores. */
async function open(page: Page): Promise<void> {
  const picker = page.locator('page-modal-stores');
  await picker.getByRole('button').filter({ hasText: 'Ativo' }).first().click();
  await expect(picker).toBeHidden();
  await page.goto('/#/store-intern-registration');
}

for (const width of [1280, 390]) {
  test(`an administrator adds a branch with the menu of another store, ${width} pixels wide`, async ({
    page,
    sandbox,
    signIn,
  }) => {
    await page.setViewportSize({ width, height: 800 });
    await signIn('admin');
    await open(page);
    const field = (name: string) => page.getByRole('textbox', { name });
    const finish = page.getByRole('button', { name: 'Finalizar cadastro' });
    await finish.click();
    await expect(page.getByText('CNPJ inválido')).toBeVisible();
    // Until a model has been chosen the e-mail cannot be typed. Once one has been chosen, the city
    // is locked as well.
    await expect(field('E-mail')).toBeDisabled();

    await page.getByRole('textbox', { name: 'Estabelecimento', exact: true }).click();
    await page.locator('popover-component').getByRole('button').first().click();
    await expect(field('Cidade')).toBeDisabled();
    await finish.click();
    await expect(page.getByText('Selecione pelo menos uma categoria do cardápio que deseja copiar.')).toBeVisible();
    await field('Categorias para copiar').click();
    await answer(page, 'Confirmar');
    // The number depends on the model's menu, so the pattern asks only for some count followed by
    // the fixed words.
    await expect(field('Categorias para copiar')).toHaveValue(/^\d+ categorias selecionada\(s\)$/);
    await field('Nome Fantasia').fill('Filial do Porto');
    await finish.click();
    await expect(page.getByText('O cardápio foi copiado com sucesso!')).toBeVisible();
    await answer(page, 'OK');
    await page.getByRole('button', { name: 'Finalizar' }).click();
    await expect(page).toHaveURL(/#\/home$/);
    await expect(page.locator('side-menu [aria-current]')).toHaveText('Início');
    const calls = await sandbox.requests();
    // The whole list is compared: the branch is created first, with 201, and the menu copied after
    // it, with 200. A repeated request or the reverse order would fail.
    expect(calls.filter(({ path }) => /branchs|copy-menu/.test(path)).map(({ status }) => status)).toEqual([201, 200]);
  });
}

test('a store without menu or house number can be the model of a branch', async ({ page, signIn }) => {
  await page.route(/public\/categories/, (route) => route.fulfill({ json: [] }));
  // Lets the real request through and changes only the house number of each store, keeping the
  // rest of the answer. Both routes are in place before the sign-in, so that no earlier answer
  // with the true data slips by.
  await page.route(/users\/info/, async (route) => {
    const response = await route.fetch();
    const user = (await response.json()) as { establishments: object[] };
    const establishments = user.establishments.map((store) => ({ ...store, number: '0' }));
    await route.fulfill({ response, json: { ...user, establishments } });
  });
  await signIn('admin');
  await open(page);
  await page.getByRole('textbox', { name: 'Estabelecimento', exact: true }).click();
  await page.locator('popover-component').getByRole('button').first().click();
  await page.getByRole('textbox', { name: 'Categorias para copiar' }).click();
  await answer(page, 'Confirmar');
  // Confirming an empty choice has to leave the field empty instead of announcing zero categories.
  await expect(page.getByRole('textbox', { name: 'Categorias para copiar' })).toHaveValue('');
  // Filling waits until the field can be edited, so this also shows that a model with the number 0
  // does not lock it.
  await page.getByRole('textbox', { name: 'Número' }).fill('45');
});

test.describe('in trouble', () => {
  test.use({ expectedErrors: [/status of 412|net::ERR_FAILED/] });

  test('a branch whose answer got lost is not created twice', async ({ page, sandbox, signIn }) => {
    await signIn('admin');
    await open(page);
    await page.getByRole('textbox', { name: 'Estabelecimento', exact: true }).click();
    await page.locator('popover-component').getByRole('button').first().click();
    // Switches the copying off, as it is on once a model has been chosen. The branch can then be
    // finished without picking categories.
    await page.getByText('Fazer cópia do cardápio').click();
    // The first attempt loses its answer, so the console cannot know whether the branch exists.
    // Answers come through again once restore has been called, before the second attempt.
    const restore = await loseAnswers(page, /stores\/branchs$/);
    await page.getByRole('button', { name: 'Finalizar cadastro' }).click();
    await answer(page, 'OK');
    await restore();
    await page.getByRole('textbox', { name: 'Nome Fantasia' }).fill('Nome corrigido');
    await page.getByRole('button', { name: 'Finalizar cadastro' }).click();
    // The name was corrected after the first attempt had already created the branch, so the user
    // is told that this change has not been saved.
    await expect(page.getByRole('alertdialog')).toContainText('O que você alterou depois não foi salvo.');
    await answer(page, 'OK');
    await expect(page.getByText('Cadastro realizado com sucesso!')).toBeVisible();
    const calls = await sandbox.requests();
    // Finishing was pressed twice, yet only one request to create the branch may have been
    // recorded.
    expect(calls.filter(({ path }) => path.endsWith('branchs'))).toHaveLength(1);
  });

  test('a store of a place takes its address, and needs an owner who is new', async ({ page, signIn }) => {
    await signIn('local');
    await page.goto('/#/store-intern-registration');
    // Names match in part and regardless of case, so 'E-mail' would also find 'Confirme o e-mail'.
    // A name ending in a star is therefore matched whole.
    const field = (name: string) => page.getByRole('textbox', { name, exact: name.endsWith('*') });
    // The address is taken over from the place; waiting for it means the form is ready before the
    // rest is filled in.
    await expect(field('Logradouro')).toHaveValue('Rua das Figueiras');
    for (const [name, value] of Object.entries({
      'Razão Social': 'Quiosque Ltda',
      'Nome Fantasia': 'Quiosque do Léo',
      CNPJ: '11444777000161',
      'Telefone do estabelecimento': '1130002000',
      'Nome completo': 'Léo Matos',
      'Celular para contato': '11987654321',
      'E-mail *': 'gerente@exemplo.com.br',
      'Confirme o e-mail': 'leo@exemplo.com.br',
    })) {
      await field(name).fill(value);
    }
    const finish = page.getByRole('button', { name: 'Finalizar cadastro' });
    await finish.click();
    await expect(page.getByText('O e-mail deve ser o mesmo')).toBeVisible();
    await field('Confirme o e-mail').fill('gerente@exemplo.com.br');
    await finish.click();
    // The two addresses now agree, but this one already belongs to a user, so the registration is
    // turned down until both fields hold a new one.
    await expect(page.getByRole('alertdialog')).toContainText('Peça ao responsável, dono do e-mail');
    await answer(page, 'OK');
    await field('E-mail *').fill('leo@exemplo.com.br');
    await field('Confirme o e-mail').fill('leo@exemplo.com.br');
    await finish.click();
    await expect(page.getByText('O responsável do estabelecimento receberá um e-mail')).toBeVisible();
    await page.getByRole('button', { name: 'Finalizar' }).click();
    await expect(page).toHaveURL(/#\/place-home$/);
  });
});
