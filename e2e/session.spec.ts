/*
 * Checks what a sign-in brings and how long it holds: the menu of each role, tokens that run out,
 * two windows sharing one sign-in, and the question before signing out. Token lifetimes are set in
 * the sandbox before the sign-in, so that the tokens handed out are the short ones. The signIn
 * fixture works on the test's own page, while the imported function, renamed here, takes the page
 * to use.
 */
import { answer, expect, openFromMenu, signIn as signInOn, test } from './fixtures.ts';

test.describe('the menu', () => {
  const roles = {
    gerente: [
      'Início',
      'Cardápio',
      'Pedidos',
      'Reservas',
      'Fila de espera',
      'Minha loja',
      'Pagamentos',
      'CRM',
      'Carteira',
      'Config. de notificações',
      'Ferramentas',
      'Usuários',
    ],
    atendente: ['Início', 'Cardápio', 'Pedidos', 'Reservas', 'Fila de espera', 'Config. de notificações'],
    cozinha: ['Início', 'Pedidos'],
    entregador: ['Início', 'Pedidos'],
    local: ['Início', 'Configurações do Local', 'Dados bancários', 'Estatísticas', 'Ferramentas', 'Usuários'],
  };
  for (const [user, entries] of Object.entries(roles)) {
    test(`of ${user}`, async ({ page, signIn }) => {
      await signIn(user);
      const menu = page.getByRole('navigation', { name: 'Menu principal' });
      // An array makes toHaveText() compare number and order as well: the kitchen must show its
      // two entries and then the five shared ones, seven in all. Entries in the document that are
      // not visible are left out.
      await expect(menu.locator('button.entry').filter({ visible: true })).toHaveText([
        ...entries,
        'Preciso de ajuda',
        'Dicas especiais',
        'Novidades da versão',
        'Termos e versão',
        'Sair',
      ]);
    });
  }
});

test.describe('with tokens of a second', () => {
  // one that ends on its way is refused, renewed and sent again
  test.use({ expectedErrors: [/status of 401/] });

  test('nobody notices an expired token', async ({ page, sandbox, signIn }) => {
    await sandbox.control('tokens', { tokenSeconds: 1 });
    await signIn('gerente');
    // Longer than the second a token lasts, so the next request starts with an expired one.
    await page.waitForTimeout(1200);
    await openFromMenu(page, 'Pedidos');
    await page.getByRole('button', { name: 'Gestor de pedidos (KDS)' }).click();
    await expect(page).toHaveURL(/#\/orders$/);
    // A reload starts from what the browser has stored, so the renewed sign-in must have been kept
    // there.
    await page.reload();
    await expect(page.getByRole('navigation', { name: 'Menu principal' })).toBeVisible();
    await expect(page).toHaveURL(/#\/orders$/);
  });

  test('a browser that closes the database of an open page signs nobody out', async ({ page, sandbox, signIn }) => {
    await sandbox.control('tokens', { tokenSeconds: 1 });
    await page.addInitScript(() => {
      const databases: IDBDatabase[] = [];
      const { open } = IDBFactory.prototype;
      // A plain function, not an arrow, because the original open() needs the factory as its this.
      // The result can be read once the request has succeeded, hence the listener.
      IDBFactory.prototype.open = function (...args) {
        const request = open.apply(this, args);
        request.addEventListener('success', () => databases.push(request.result));
        return request;
      };
      // close() called by the page itself fires no close event on the database, so the app is not
      // told and finds out at its next use.
      addEventListener('lose-databases', () => databases.forEach((database) => database.close()));
    });
    await signIn('gerente');
    await page.waitForTimeout(1200);
    // Comes after the token has run out, so the renewal has to cope with the closed database.
    await page.evaluate(() => dispatchEvent(new Event('lose-databases')));
    await openFromMenu(page, 'Cardápio');
    await expect(page.locator('category-row').first()).toBeVisible();
    await page.reload();
    await expect(page.getByRole('navigation', { name: 'Menu principal' })).toBeVisible();
  });
});

test.describe('with two windows', () => {
  // the first may ask for something with the token that has just ended
  test.use({ expectedErrors: [/status of 401/], greeting: 'all' });

  test('the other one follows who signs in', async ({ page, context, signIn }) => {
    await signIn('cozinha');
    const news = page.locator('whats-new-page');
    await news.getByText('Ok, entendi').click();
    await expect(news).toBeHidden();
    const menu = page.getByRole('navigation', { name: 'Menu principal' });
    // The starting point: the kitchen has no "Cardápio", so its appearance later proves that this
    // window followed the other.
    await expect(menu.getByRole('button', { name: 'Cardápio' })).toBeHidden();
    // A page of the same context shares its storage and therefore its sign-in.
    const other = await context.newPage();
    await other.goto('/#/login');
    await other.getByRole('button', { name: 'Sair' }).click();
    await other.getByRole('alertdialog').getByRole('button', { name: 'Sair' }).click();
    // a page that is just signing out would break off the loading of the next
    await expect(other.getByRole('textbox', { name: 'E-mail' })).toBeVisible();
    await signInOn(other, 'gerente');
    await expect(menu.getByRole('button', { name: 'Cardápio' })).toBeVisible();
    await other.reload();
    await expect(other.getByRole('button', { name: 'Cardápio' })).toBeVisible();
  });
});

test('two clicks within moments ask once', async ({ page, signIn }) => {
  await signIn('gerente');
  // Both clicks happen within one call in the browser, with no time between them for the dialog to
  // appear. Two clicks by Playwright would leave a gap.
  await page.getByRole('button', { name: 'Sair' }).evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
  await expect(page.getByRole('alertdialog')).toBeVisible();
  // Gives a second dialog time to come up; without the pause the count could be taken too early.
  await page.waitForTimeout(500);
  await expect(page.getByRole('alertdialog')).toHaveCount(1);
  // and can ask again
  await answer(page, 'Cancelar');
  await page.getByRole('button', { name: 'Sair' }).click();
  await expect(page.getByRole('alertdialog')).toBeVisible();
});

test('a user without stores stays outside and is told why', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('textbox', { name: 'E-mail' }).fill('semloja@exemplo.com.br');
  await page.getByRole('textbox', { name: 'Senha' }).fill('console123');
  await page.getByRole('button', { name: 'Entrar' }).click();
  await expect(page.getByText('não tem acesso a nenhum estabelecimento')).toBeVisible();
  // The refused user must not turn out to be signed in after a reload.
  await page.reload();
  await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
});

test("the browser's back button closes the dialog, then the page", async ({ page, signIn }) => {
  await signIn('gerente');
  await page.getByRole('button', { name: 'Sair' }).click();
  const question = page.getByText('Você não receberá notificações enquanto estiver deslogado');
  await expect(question).toBeVisible();
  // The open dialog takes a step of the history for itself, so going back closes it and the
  // address stays at home.
  await page.goBack();
  await expect(question).toBeHidden();
  await expect(page).toHaveURL(/#\/home$/);
});
