/*
 * Checks how staff are listed, invited, changed and removed, signed in as a store's manager, a
 * place's user and an admin. openStaff brings up the list in which row finds a person, while
 * chooseRole and save work in the dialog and need it open. Several tests lose the answer to a
 * request that the server has carried out, repeat the action, and then count requests, mails or
 * rows to see that nothing was done twice. Names with tags in them are used to see that they
 * appear as plain text.
 */
import type { Page } from '@playwright/test';
import { answer, expect, loseAnswers, openFromMenu, pick, test } from './fixtures.ts';

const PHONE = { width: 390, height: 800 };
/**
 * hasText matches a part of the row's text in whatever case, so the name given has to be distinct
 * enough to find one person.
 */
const row = (page: Page, name: string) => page.locator('user-page').getByRole('row').filter({ hasText: name });
const dialog = (page: Page) => page.locator('page-modal-add-user');
const save = (page: Page): Promise<void> => dialog(page).getByRole('button', { name: 'Salvar' }).click();

async function openStaff(page: Page): Promise<void> {
  await openFromMenu(page, 'Usuários');
  // The mark at the user's own entry shows that the list is filled. Checks for zero buttons made
  // before that would pass on an empty page.
  await expect(page.getByText('(você)')).toBeVisible();
}

async function chooseRole(page: Page, role: string): Promise<void> {
  await dialog(page).getByRole('textbox', { name: 'Perfil' }).click();
  await pick(page, role);
}

test.describe('with an answer that gets lost', () => {
  test.use({ expectedErrors: [/ERR_/] });

  test('a manager invites somebody once, into a role below the own one', async ({ page, signIn, sandbox }) => {
    await signIn('gerente');
    await openStaff(page);
    await expect(row(page, 'Igor Maia')).toContainText('(ativação pendente)');
    await expect(row(page, 'Alice Moreira').getByRole('button')).toHaveCount(0);
    await expect(row(page, 'Bruno Tavares').getByRole('button')).toHaveCount(0);

    await page.getByRole('button', { name: 'adicionar' }).click();
    // blanks are no name
    await dialog(page).getByRole('textbox', { name: 'Nome' }).fill('  ');
    await save(page);
    await expect(dialog(page).getByText('Campo obrigatório')).toHaveCount(2);
    await expect(dialog(page).getByText('Email inválido')).toBeVisible();
    await dialog(page).getByRole('textbox', { name: 'Nome' }).fill('Nova Pessoa');
    await dialog(page).getByRole('textbox', { name: 'E-mail' }).fill('Nova@Exemplo.com.br');
    // The lower-case form matters further down, where the mail is looked for under this spelling.
    await expect(dialog(page).getByRole('textbox', { name: 'E-mail' })).toHaveValue('nova@exemplo.com.br');
    await dialog(page).getByRole('textbox', { name: 'Perfil' }).click();
    // With an array, toHaveText also checks the number and order of the entries, so one more role
    // on offer would fail here.
    await expect(page.locator('popover-component').getByRole('button')).toHaveText(['Atendente', 'Cozinha', 'Entregador']);
    await page.locator('popover-component').getByRole('button', { name: 'Cozinha' }).click();
    await expect(dialog(page).getByText('Perfil Cozinha:')).toBeVisible();

    const creation = (url: URL) => url.pathname.endsWith('stores/101/users');
    // The predicate sees the address but not the method. Asking for an empty query spares requests
    // to the same path that carry parameters, so they keep their answers.
    const letThrough = await loseAnswers(page, (url) => creation(url) && !url.search);
    await save(page);
    await answer(page, 'OK');
    await letThrough();
    // The first save reached the server, so this one must notice that the person is already
    // invited: one POST, one mail and one row in all.
    await save(page);
    await expect(page.getByText('Usuário salvo com sucesso')).toBeVisible();
    await expect(row(page, 'Nova Pessoa')).toHaveCount(1);
    const requests = await sandbox.requests();
    expect(requests.filter(({ method, path }) => method === 'POST' && path.endsWith('stores/101/users'))).toHaveLength(1);
    const outbox = await sandbox.read<{ to: string }[]>('outbox');
    expect(outbox.filter(({ to }) => to === 'nova@exemplo.com.br')).toHaveLength(1);
  });

  // The staff of a store and of a place have different paths, so the same course runs once for
  // each, with a user who works there.
  for (const [user, where] of [
    ['gerente', 'stores/101/users'],
    ['local', 'places/11/users'],
  ]) {
    test(`whose e-mail was corrected meanwhile is invited too, and the wrong one told of: ${where}`, async ({
      page,
      signIn,
      sandbox,
    }) => {
      await signIn(user);
      await openStaff(page);
      await page.getByRole('button', { name: 'adicionar' }).click();
      const email = dialog(page).getByRole('textbox', { name: 'E-mail' });
      await dialog(page).getByRole('textbox', { name: 'Nome' }).fill('Nova Pessoa');
      await email.fill('errada@exemplo.com.br');
      await chooseRole(page, 'Entregador');
      const letThrough = await loseAnswers(page, (url) => url.pathname.endsWith(where) && !url.search);
      await save(page);
      await answer(page, 'OK');
      await email.fill('certa@exemplo.com.br');
      // the right one's answer gets lost as well
      await save(page);
      await answer(page, 'OK');
      await letThrough();
      // By now the server holds both invitations, though the page has seen neither answer. This
      // save must settle for the right one without a second mail, and name the wrong one, which
      // stays in the list as a second row.
      await save(page);
      await expect(page.getByText('já havia convidado errada@exemplo.com.br')).toBeVisible();
      await answer(page, 'OK');
      await expect(row(page, 'Nova Pessoa')).toHaveCount(2);
      const outbox = await sandbox.read<{ to: string }[]>('outbox');
      const invited = outbox.map(({ to }) => to).filter((to) => /^(errada|certa)@/.test(to));
      // Sorting makes the check independent of the order of the mails, and comparing the whole
      // list rules out a second mail to either address.
      expect(invited.toSorted()).toEqual(['certa@exemplo.com.br', 'errada@exemplo.com.br']);
    });
  }
});

test.describe('as an admin', () => {
  test.use({ expectedErrors: [/status of 500|ERR_/] });

  test('nobody changes the own role or removes themself; others are removed', async ({ page, signIn, sandbox }) => {
    await signIn('admin');
    // The admin picks a store before using the menu. nth counts from zero, so this is the second
    // entry, and the paths with stores/101 below depend on that choice.
    await page.locator('page-modal-stores store-entry').nth(1).getByRole('button').click();
    await openStaff(page);
    await row(page, 'Alice Moreira').getByRole('button', { name: 'Excluir' }).click();
    await expect(page.getByText('Não é possivel remover você mesmo.')).toBeVisible();
    await answer(page, 'Entendi');

    await row(page, 'Alice Moreira').getByRole('button', { name: 'Alterar' }).click();
    await expect(dialog(page).getByText('Perfil Administrador:')).toBeVisible();
    // For one's own entry the role is shown as text without a field and the e-mail is locked,
    // which leaves the name to be changed.
    await expect(dialog(page).getByRole('textbox', { name: 'Perfil' })).toHaveCount(0);
    await expect(dialog(page).getByRole('textbox', { name: 'E-mail' })).toBeDisabled();
    await dialog(page).getByRole('textbox', { name: 'Nome' }).fill('Alice M. <b>x</b>');
    await save(page);
    // The changed name must reach the menu as well. Had the tags been taken as HTML, they would be
    // missing from the text compared here.
    await expect(page.locator('ion-menu')).toContainText('Alice M. <b>x</b>');

    await row(page, 'Davi Prado').getByRole('button', { name: 'Excluir' }).click();
    // Set after the confirmation has opened, so the removal itself meets the error. Davi must then
    // still be removable: once OK is pressed, the confirmation can be answered again.
    await sandbox.control('fault', { path: 'stores/101/users', method: 'DELETE', status: 500 });
    await page.getByRole('alertdialog').getByRole('button', { name: 'Excluir' }).click();
    await answer(page, 'OK');
    // This time the removal is carried out but its answer is lost, and the page still has to
    // report success. The pattern asks for a number after users/, so requests for the list itself
    // are not affected.
    await loseAnswers(page, /stores\/101\/users\/\d+/);
    await answer(page, 'Excluir');
    await expect(page.getByText('Usuário removido com sucesso.')).toBeVisible();
    await expect(row(page, 'Davi Prado')).toHaveCount(0);
  });
});

test.describe('on a phone', () => {
  test.use({ viewport: PHONE });

  test('the staff of a place are cards; a colleague there delivers or leads', async ({ page, signIn, sandbox }) => {
    await signIn('local');
    await openStaff(page);
    await page.getByRole('button', { name: 'adicionar' }).click();
    await dialog(page).getByRole('textbox', { name: 'Nome' }).fill('Moto <i>Boy</i>');
    await dialog(page).getByRole('textbox', { name: 'E-mail' }).fill('moto@exemplo.com.br');
    await chooseRole(page, 'Entregador');
    await save(page);
    // At this width the people stand in article elements instead of table rows, so the row helper
    // does not apply.
    const card = page.locator('user-page article').filter({ hasText: 'Moto <i>Boy</i>' });
    await expect(card).toContainText('(ativação pendente)');
    const requests = await sandbox.requests();
    const sent = requests.find(({ method, path }) => method === 'POST' && path.endsWith('places/11/users'));
    // toEqual compares the whole body, so an additional field with a value would fail. The role
    // chosen as 'Entregador' goes out as the number 6.
    expect(sent?.body).toEqual({ user: { name: 'Moto <i>Boy</i>', username: 'moto@exemplo.com.br', authority: 6 } });

    // A card has one button that opens its actions in a popover, whereas a table row shows them
    // directly.
    await card.getByRole('button').click();
    await page.locator('popover-component').getByRole('button', { name: 'Excluir' }).click();
    await expect(page.getByRole('alertdialog')).toContainText('Confirma a exclusão do usuário Moto <i>Boy</i>?');
    await answer(page, 'Excluir');
    await expect(card).toHaveCount(0);
  });
});
