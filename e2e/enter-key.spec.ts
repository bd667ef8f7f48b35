/*
 * Checks that a form is sent once however often Enter is pressed while its request runs or its
 * failure is on screen. Each entry of `ways` brings the page to a form filled up to the last
 * field, and the loop below makes a test of it. That test counts the requests to the entry's path,
 * first through a delayed failure and then through a delayed success.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';

interface Way {
  /**
   * Part of the address to which the form is sent; it selects both the calls to count and the call
   * to fail.
   */
  path: string;
  /** Up to the last field, which keeps the focus. */
  fill: (page: Page, signIn: (user: string) => Promise<void>) => Promise<void>;
  done: string | RegExp;
}

const newPassword = async (page: Page, first: string, second: string) => {
  // Without `exact`, 'Senha' would also match the field 'Confirme a senha'.
  await page.getByRole('textbox', { name: first, exact: true }).fill('novasenha1');
  await page.getByRole('textbox', { name: second }).fill('novasenha1');
};

const ways: Record<string, Way> = {
  'the sign-in': {
    path: 'v1/oauth/token',
    fill: async (page) => {
      await page.goto('/');
      await page.getByRole('textbox', { name: 'E-mail' }).fill('gerente@exemplo.com.br');
      await page.getByRole('textbox', { name: 'Senha' }).fill('console123');
    },
    done: 'Preciso de ajuda',
  },
  'a forgotten password': {
    path: 'v1/public/users/forgotPassword',
    fill: async (page) => {
      await page.goto('/');
      await page.getByRole('button', { name: 'Esqueci a senha' }).click();
      await page.locator('forgot-password-page').getByRole('textbox', { name: 'E-mail' }).fill('gerente@exemplo.com.br');
    },
    done: 'E-mail de redefinição de senha enviado com sucesso!',
  },
  'a password reset': {
    path: 'v1/public/users/updatePassword',
    fill: async (page) => {
      const checked = page.waitForResponse(/verifyUpdatePasswordLink/);
      await page.goto('/#/password/reset?token=abc');
      await checked;
      // The page is covered while the link is checked, so typing waits for the cover to go.
      await expect(page.getByRole('status').filter({ hasText: 'Carregando' })).toBeHidden();
      await newPassword(page, 'Senha', 'Confirme a senha');
    },
    done: 'Senha redefinida com sucesso!',
  },
  'a password change': {
    path: 'v1/protected/users/updatePassword',
    fill: async (page, signIn) => {
      await signIn('gerente');
      await page.getByRole('button', { name: 'Alterar nome ou senha' }).click();
      await page.getByText('Alterar senha').click();
      await page.getByRole('textbox', { name: 'Senha atual' }).fill('console123');
      await newPassword(page, 'Nova senha', 'Confirmar senha');
    },
    done: 'Senha alterada com sucesso!',
  },
};

test.describe('Enter sends once:', () => {
  test.use({ expectedErrors: [/status of 500/] });

  for (const [name, { path, fill, done }] of Object.entries(ways)) {
    test(name, async ({ page, sandbox, signIn }) => {
      const count = async () => (await sandbox.requests()).filter((request) => request.path.includes(path)).length;
      const busy = page.getByRole('status').filter({ hasText: 'Carregando' });
      if (path.includes('public')) {
        // Has the reset link accepted. It must be set before `fill`, which opens the link.
        await sandbox.control('fault', { path: 'verifyUpdatePasswordLink', status: 200 });
      }
      await fill(page, signIn);
      // Taken after `fill`, so that nothing sent while filling is counted.
      const before = await count();

      await sandbox.control('fault', { path, status: 500, delayMs: 600 });
      await page.keyboard.press('Enter');
      await expect(busy).toBeVisible();
      await page.keyboard.press('Enter');
      // pressed while it is covered, let go when it no longer is
      await page.keyboard.down('Enter');
      const failure = page.getByRole('alertdialog');
      await expect(failure).toBeVisible();
      await page.keyboard.up('Enter');
      await expect(failure.getByRole('button', { name: 'OK' })).toBeVisible();

      // closed by Enter, which stays down a little
      await failure.getByRole('button', { name: 'OK' }).focus();
      await page.keyboard.down('Enter');
      await expect(failure).toBeHidden();
      // A second `down` with no `up` between them is a repeat, as from a key held down. The dialog
      // is gone by now, and the form must not take it for a new Enter.
      await page.keyboard.down('Enter');
      await page.keyboard.up('Enter');
      // `count` is read once without retrying, so a surplus request gets time to reach the log.
      await page.waitForTimeout(300);
      expect(await count()).toBe(before + 1);

      // Only delayed this time. The two `updatePassword` paths are also given a status of 200,
      // while the others keep the sandbox's own answer.
      await sandbox.control('fault', { path, delayMs: 600, ...(path.includes('updatePassword') && { status: 200 }) });
      await page.keyboard.press('Enter');
      await expect(busy).toBeVisible();
      await page.keyboard.press('Enter');
      await expect(page.getByText(done).first()).toBeVisible();
      expect(await count()).toBe(before + 2);
    });
  }
});
