/*
 * Follows the complements of a product, which are groups of options, through the dialogs where
 * they are entered, changed, sorted and deleted. openComplements leads to the product's tab, from
 * there the group dialog opens, and the option dialog opens from the group. Names are typed in a
 * third dialog, handled by enter, which also takes the translation. A group is stored as soon as
 * its first option is to be added, so several tests check what remains when somebody leaves, or
 * when storing the translation fails halfway.
 */
import type { Locator, Page } from '@playwright/test';
import { answer, expect, openFromMenu, pick, test } from './fixtures.ts';

const PHONE = { width: 390, height: 800 };
const groupDialog = (page: Page): Locator => page.locator('page-modal-add-complement');
const optionDialog = (page: Page): Locator => page.locator('page-modal-add-option');
const alert = (page: Page): Locator => page.getByRole('alertdialog');
const list = (page: Page): Locator => page.locator('product-complements-step');
const names = (page: Page): Locator => list(page).locator('.name');

async function openComplements(page: Page, category: string, product: string): Promise<void> {
  await openFromMenu(page, 'Cardápio');
  await page.locator('category-row').filter({ hasText: category }).click();
  // The product's row also has a button whose name starts with "Opções"; the lookahead leaves it
  // out. The product's name goes into the pattern as it is, so characters special to regular
  // expressions would need escaping.
  await page
    .locator('products-page')
    .getByRole('button', { name: new RegExp(`^(?!Opções).*${product}$`) })
    .click();
  await page.getByRole('tab', { name: 'Complementos' }).click();
}

/** Types a text that customers read, with its English. */
async function enter(page: Page, field: Locator, text: string, english?: string): Promise<void> {
  const dialog = page.locator('page-modal-translation');
  await field.click();
  await expect(dialog.getByRole('textbox').first()).toBeFocused();
  await page.keyboard.type(text);
  if (english) {
    await dialog.getByRole('button', { name: 'Adicionar' }).click();
    await pick(page, 'Inglês');
    await answer(page, 'manual');
    await dialog.getByRole('textbox').nth(1).fill(english);
  }
  await dialog.getByRole('textbox').first().press('Enter');
  await expect(dialog).toBeHidden();
}

/**
 * One pattern serves both dialogs, whether the field is called "Título" or "Nome".
 */
const name = (dialog: Locator): Locator => dialog.getByRole('textbox', { name: /^(Título|Nome)/ });

test.describe('on a phone', () => {
  test.use({ viewport: PHONE });

  test('a group is entered with its options and translations', async ({ page, signIn, sandbox }) => {
    await signIn('gerente');
    await openComplements(page, 'Entradas', 'Polenta frita');
    await list(page).getByRole('button', { name: 'adicionar' }).click();

    const group = groupDialog(page);
    const add = group.getByRole('button', { name: 'adicionar' }).last();
    // Adding an option saves the group first, so without a name the field is marked and the option
    // dialog stays shut.
    await add.click();
    await expect(group.getByText('Campo obrigatório')).toBeVisible();
    await expect(optionDialog(page)).toBeHidden();

    await enter(page, name(group), 'Molho & <b>dip</b>', 'Dip');
    // Making the group mandatory raises the minimum to 1, and one press on the maximum gives 2.
    // Both numbers return in the request and in the list.
    await group.getByRole('checkbox', { name: 'Complemento obrigatório' }).click();
    await group.getByRole('group', { name: 'Quantidade máxima' }).getByRole('button', { name: 'Aumentar' }).click();
    // Prices are typed as digits that fill up from the cents, so 650 shows as R$ 6,50. The empty
    // price sends no keys and leaves the field as it was.
    const options: [string, string, string | undefined][] = [
      ['Maionese', '', 'Mayonnaise'],
      ['Gorgonzola', '650', undefined],
    ];
    for (const [text, price, english] of options) {
      await add.click();
      const option = optionDialog(page);
      await enter(page, name(option), text, english);
      await option.getByRole('textbox', { name: /Preço/ }).click();
      await page.keyboard.type(price);
      await option.getByRole('button', { name: 'Salvar' }).click();
      await expect(option).toBeHidden();
    }
    await expect(group.getByText('2 ativos de 2')).toBeVisible();
    await expect(group.locator('article').filter({ hasText: 'Gorgonzola' })).toContainText('R$ 6,50');
    await group.getByRole('button', { name: 'Fechar' }).click();
    await expect(list(page).locator('article')).toHaveText(/2.*Molho & <b>dip<\/b>.*mín: 1.*máx: 2/);

    const sent = (await sandbox.requests()).filter(({ method }) => method === 'POST');
    const posted = (path: string) => sent.filter((request) => request.path === path).map(({ body }) => body);
    // A list with a single entry: adding two options and closing the dialog must not create the
    // group again.
    expect(posted('v1/protected/complements')).toEqual([
      expect.objectContaining({ chargeOption: 1, min: 1, max: 2, mandatory: true }),
    ]);
    // One for the group and one for each option, even Gorgonzola, which was given no English.
    expect(posted('v1/protected/translation')).toHaveLength(3);

    // as a customer's English menu would have it
    await names(page).click();
    await group.getByRole('button', { name: 'Maionese', exact: true }).click();
    await expect(optionDialog(page).getByRole('img', { name: 'Inglês' })).toBeVisible();
  });

  test('a group without an option on sale is left only on purpose', async ({ page, signIn }) => {
    await signIn('gerente');
    await openComplements(page, 'Entradas', 'Polenta frita');
    await list(page).getByRole('button', { name: 'adicionar' }).click();
    const group = groupDialog(page);
    await enter(page, name(group), 'Molho');
    await group.getByRole('button', { name: 'adicionar' }).last().click();
    // The group has been stored by now, but it has no option.
    await optionDialog(page).getByRole('button', { name: 'Cancelar' }).click();
    await group.getByRole('button', { name: 'Fechar' }).click();
    await alert(page).getByRole('button', { name: 'Cancelar' }).click();
    await expect(alert(page)).toBeHidden();
    await expect(group).toBeVisible();
    // The browser's way back must raise the same question as the close button. Leaving on purpose
    // keeps the group, so it appears in the list.
    await page.goBack();
    await alert(page).getByRole('button', { name: 'Sair' }).click();
    await expect(names(page)).toHaveText(['Molho']);
  });
});

test('groups are reordered, duplicated and deleted', async ({ page, signIn }) => {
  await signIn('gerente');
  await openComplements(page, 'Massas frescas', 'Monte sua massa');
  await expect(names(page)).toHaveText(['Escolha a massa', 'Escolha o molho', 'Turbine sua massa']);

  const step = list(page);
  await step.getByRole('button', { name: 'reordenar' }).click();
  // One key press moves the group up one place, from third to second.
  await step.getByRole('button', { name: 'Mover Turbine sua massa' }).press('ArrowUp');
  // During sorting, a press on a group must show the message and open nothing.
  await names(page).first().click();
  await expect(page.getByText('Finalize a reordenação para continuar')).toBeVisible();
  await expect(groupDialog(page)).toBeHidden();
  await step.getByRole('button', { name: 'Salvar reordenação' }).click();
  await expect(step.getByRole('button', { name: 'reordenar', exact: true })).toBeVisible();
  await expect(names(page)).toHaveText(['Escolha a massa', 'Turbine sua massa', 'Escolha o molho']);

  // Finds a row by part of its text. "Turbine" is unique only until the group is duplicated,
  // because the copy's name contains it as well.
  const row = (text: string) => step.getByRole('row').filter({ hasText: text });
  await row('Turbine').getByRole('button', { name: 'Duplicar' }).click();
  await alert(page).getByRole('button', { name: 'Duplicar' }).click();
  await expect(names(page)).toHaveCount(4);
  await row('Escolha a massa').getByRole('button', { name: 'Excluir' }).click();
  await alert(page).getByRole('button', { name: 'Excluir' }).click();
  // The copy goes to the end, behind a group that wasn't touched.
  await expect(names(page)).toHaveText(['Turbine sua massa', 'Escolha o molho', 'Turbine sua massa (cópia)']);
});

test('options are found, paused, changed and deleted', async ({ page, signIn }) => {
  await signIn('gerente');
  await openComplements(page, 'Massas frescas', 'Monte sua massa');
  await names(page).filter({ hasText: 'Turbine' }).click();
  const group = groupDialog(page);
  const rows = group.getByRole('row');
  const row = (text: string) => rows.filter({ hasText: text });

  // Typed in capitals and without the tilde, the word still has to find "Camarões".
  await group.getByRole('searchbox').fill('CAMAROES');
  // The first row is the header, so one option is left. The count beside it covers the whole group
  // and stays at 4 of 5.
  await expect(rows).toHaveText([/Nome/, /Camarões salteados/]);
  await expect(group.getByText('4 ativos de 5')).toBeVisible();

  await row('Camarões').getByRole('button', { name: 'Alterar status' }).click();
  await pick(page, 'Inativo');
  // The change of status lowers the count and also clears the search, so all five options return;
  // with the header that makes 6 rows.
  await expect(group.getByText('3 ativos de 5')).toBeVisible();
  await expect(rows).toHaveCount(6);
  await expect(group.getByRole('searchbox')).toHaveValue('');

  // Without exact, "Alterar" would also match the button "Alterar status" in the same row.
  await row('Bacon').getByRole('button', { name: 'Alterar', exact: true }).click();
  await optionDialog(page).getByRole('textbox', { name: /Preço/ }).fill('1050');
  await optionDialog(page).getByRole('button', { name: 'Salvar' }).click();
  await expect(row('Bacon')).toContainText('10,50');

  await row('Pão de alho').getByRole('button', { name: 'Excluir' }).click();
  await alert(page).getByRole('button', { name: 'Excluir' }).click();
  await expect(rows).toHaveCount(5);

  await group.locator('complement-settings').getByRole('button', { name: 'Alterar' }).click();
  await group.getByRole('group', { name: 'Quantidade máxima' }).getByRole('button', { name: 'Diminuir' }).click();
  await group.getByRole('button', { name: 'Salvar configurações' }).click();
  await expect(group.getByText('Máx: 2')).toBeVisible();
  await group.getByRole('button', { name: 'Fechar' }).last().click();
  // The 4 is what remains of five options after the deletion, and the closing 2 is the new
  // maximum.
  await expect(list(page).getByRole('row').filter({ hasText: 'Turbine' })).toHaveText(/Turbine sua massa\s*4\s*0\s*2/);
});

test.describe('when translations cannot be stored', () => {
  test.use({ expectedErrors: [/status of 500/] });

  // Each use of this fault spoils one POST, so the next try goes through. Other requests are left
  // alone.
  const fail = { path: 'v1/protected/translation', method: 'POST', status: 500 };

  test('a new group and a new option are created once, and their translations with the next try', async ({
    page,
    signIn,
    sandbox,
  }) => {
    await signIn('gerente');
    await openComplements(page, 'Entradas', 'Polenta frita');
    await list(page).getByRole('button', { name: 'adicionar' }).click();
    const group = groupDialog(page);
    await enter(page, name(group), 'Molho', 'Dip');
    // Set just before the press, so that it hits the translation sent along with the new group.
    await sandbox.control('fault', fail);
    const add = group.getByRole('button', { name: 'adicionar' });
    await add.click();
    await alert(page).getByRole('button', { name: 'OK' }).click();
    await expect(optionDialog(page)).toBeHidden();

    // The second press finds the group already created. It only has to store the translation, and
    // then the option dialog opens.
    await add.click();
    const option = optionDialog(page);
    await enter(page, name(option), 'Alho', 'Garlic');
    await sandbox.control('fault', fail);
    await option.getByRole('button', { name: 'Salvar' }).click();
    await alert(page).getByRole('button', { name: 'OK' }).click();
    // The same for the option: it was created by the first try, and this one adds what was
    // missing.
    await option.getByRole('button', { name: 'Salvar' }).click();
    await expect(option).toBeHidden();
    await expect(group.getByText('1 ativos de 1')).toBeVisible();

    const sent = await sandbox.requests();
    // Counting by status separates the tries: one creation each for group and option, and two
    // failed translations.
    const count = (path: string, status: number) =>
      sent.filter((request) => request.method === 'POST' && request.path === path && request.status === status).length;
    expect(count('v1/protected/complements', 201)).toBe(1);
    expect(count('v1/protected/complementOptions', 201)).toBe(1);
    expect(count('v1/protected/translation', 500)).toBe(2);
    // The two that got through in the end belong to the group's name and the option's.
    expect(
      sent.filter(({ path, status, method }) => path === 'v1/protected/translation' && method === 'POST' && status < 300),
    ).toHaveLength(2);
  });

  test('the list shows the group that was created all the same', async ({ page, signIn, sandbox }) => {
    await signIn('gerente');
    await openComplements(page, 'Entradas', 'Polenta frita');
    await list(page).getByRole('button', { name: 'adicionar' }).click();
    const group = groupDialog(page);
    await enter(page, name(group), 'Molho');
    await sandbox.control('fault', fail);
    await group.getByRole('button', { name: 'adicionar' }).click();
    await alert(page).getByRole('button', { name: 'OK' }).click();
    await group.getByRole('button', { name: 'Fechar' }).last().click();
    // The question comes up because the group has no option. Once it is confirmed, the list must
    // show the group although its creation ended in an error message.
    await alert(page).getByRole('button', { name: 'Sair' }).click();
    await expect(names(page)).toHaveText(['Molho']);
  });
});
