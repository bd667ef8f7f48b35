/*
 * Browser tests of how a store is chosen and remembered. The account that signs in decides what
 * the picker offers, and the choice is then read back from the button that bears the store's name,
 * from the menu's entries and from the URL. Two memories are told apart: one of the window itself,
 * which a reload must bring back, and one shared by the windows of a browser context, from which a
 * new window starts. The last test plants an outdated choice in IndexedDB by hand.
 */
import type { Page } from '@playwright/test';
import { expect, skipGreeting, test } from './fixtures.ts';

test('a user of many stores has to pick one, and finds it without typing accents', async ({ page, signIn }) => {
  await signIn('rede');
  const picker = page.locator('page-modal-stores');
  const stores = picker.getByRole('region', { name: 'Estabelecimentos' }).getByRole('button').filter({ hasText: 'Ativo' });
  await expect(stores).toHaveCount(7);
  await expect(picker.getByRole('button', { name: 'Fechar' })).toBeHidden();
  // Neither going back nor Escape may close the picker while a choice is still due: the search
  // below works only if it is still open.
  await page.goBack();
  await page.keyboard.press('Escape');

  const search = picker.getByRole('searchbox', { name: 'Pesquisar' });
  await search.fill('emporio jatoba');
  // Given an array, toHaveText checks the number of matches too, so exactly one store may be left.
  await expect(stores).toHaveText([/Empório Jatobá/]);
  // The blank at the end counts: the same words with it match no name, which brings up the empty
  // state that Cancelar has to leave.
  await search.fill('emporio jatoba ');
  await expect(picker.getByText('Nenhum estabelecimento encontrado')).toBeVisible();
  await picker.getByRole('button', { name: 'Cancelar' }).click();
  await expect(stores).toHaveCount(7);

  await stores.filter({ hasText: 'Sushi do Canal' }).click();
  await expect(picker).toBeHidden();
  await page.getByRole('button', { name: 'Sushi do Canal' }).click();
  await expect(picker.locator('[aria-current]')).toHaveText(/Sushi do Canal/);
  await picker.getByRole('button', { name: 'Fechar' }).click();
  await expect(picker).toBeHidden();
  await expect(page.getByRole('button', { name: 'Sushi do Canal' })).toBeVisible();
});

test('the menu follows the chosen place or store, also after a reload', async ({ page, signIn }) => {
  await signIn('admin');
  const picker = page.locator('page-modal-stores');
  const menu = page.getByRole('navigation', { name: 'Menu principal' });
  await picker.getByRole('button', { name: 'Vila das Figueiras' }).click();
  await expect(page).toHaveURL(/#\/place-home$/);
  await expect(menu.getByRole('button', { name: 'Configurações do Local' })).toBeVisible();
  // a bookmark of the other home
  await page.goto('/#/home');
  await expect(page).toHaveURL(/#\/place-home$/);
  await expect(page.getByRole('heading', { name: 'Vila das Figueiras' })).toBeVisible();

  await menu.getByRole('button', { name: 'Vila das Figueiras' }).click();
  await picker.getByRole('button', { name: 'Limoeiro Café' }).click();
  await expect(page).toHaveURL(/#\/home$/);
  await expect(menu.getByRole('button', { name: 'Cardápio' })).toBeVisible();
  await expect(menu.getByRole('button', { name: 'Configurações do Local' })).toBeHidden();

  await page.reload();
  await expect(menu.getByRole('button', { name: 'Limoeiro Café' })).toBeVisible();
});

test('each window keeps its store, and a new one begins with the last that was chosen', async ({ page, context, signIn }) => {
  const pick = (window: Page, store: string) => window.locator('page-modal-stores').getByRole('button', { name: store }).click();
  const storeOf = (window: Page) => window.locator('button.workplace');
  await signIn('rede');
  await pick(page, 'Sushi do Canal');
  // A page of the same context shares IndexedDB and localStorage with the first one but has a
  // sessionStorage of its own.
  const other = await context.newPage();
  await skipGreeting(other);
  await other.goto('/');
  await storeOf(other).click();
  await pick(other, 'Empório Jatobá');
  await expect(storeOf(other)).toContainText('Jatobá');
  // The other window chose later, so a reload that went by the shared memory would show Jatobá
  // here.
  await page.reload();
  await expect(storeOf(page)).toContainText('Sushi');
  // what a window notes for the device leaves the last choice alone
  await page.getByRole('button', { name: 'Já vi' }).click();
  const third = await context.newPage();
  await third.goto('/');
  await expect(storeOf(third)).toContainText('Jatobá');
});

test('whoever lost the store of last time picks the one that is left', async ({ page, signIn }) => {
  await signIn('gerente');
  await expect(page.getByRole('button', { name: 'Cardápio' })).toBeVisible();
  await page.evaluate(
    () =>
      new Promise((resolve) => {
        const opening = indexedDB.open('app_DB');
        opening.onsuccess = () => {
          const change = opening.result.transaction('records', 'readwrite');
          // This replaces the whole record with an id that none of the user's stores is meant to
          // have.
          change.objectStore('records').put({ lastEstablishmentId: 999_999 }, 'localConfig');
          // Waiting for the transaction rather than for the put keeps the reload from overtaking
          // the write.
          change.oncomplete = resolve;
        };
        // as in a new window
        sessionStorage.clear();
      }),
  );
  await page.reload();
  // A click needs exactly one match, so this also fails if more than one active store is offered.
  await page.locator('page-modal-stores').getByRole('button', { name: 'Ativo' }).click();
  await expect(page.getByRole('button', { name: 'Cardápio' })).toBeVisible();
});
