/*
 * Walks through the help questions and the tips by menu, button, step back and address. Both tests
 * sign in and open their page from the menu, then check that each step shows the right text and
 * that going back undoes one step at a time.
 */
import { expect, openFromMenu, test } from './fixtures.ts';

test('help answers one question at a time, and shows how to print', async ({ page, signIn }) => {
  await signIn('cozinha');
  await openFromMenu(page, 'Preciso de ajuda');
  const payout = page.getByRole('button', { name: 'Como a Tavimor me paga?' });
  await payout.click();
  await expect(page.getByText('disponível para saque em até 2 horas')).toBeVisible();
  await page.getByRole('button', { name: 'O contrato tem fidelidade?' }).click();
  await expect(page.getByText('não tem fidelidade', { exact: true })).toBeVisible();
  // Opening the second question has folded the first one.
  await expect(payout).toHaveAttribute('aria-expanded', 'false');

  await page.getByRole('button', { name: 'Como configurar minha impressora?' }).click();
  const hints = page.locator('page-modal-print-hint');
  await hints.getByRole('button', { name: 'Ampliar a imagem' }).click();
  const enlarged = page.getByRole('dialog', { name: 'Imagem ampliada' });
  await expect(enlarged).toBeVisible();
  // a step back closes what lies on top
  await page.goBack();
  await expect(enlarged).toBeHidden();
  await expect(hints).toBeVisible();
});

test('tips are read from their topics, by their address, and lead to one another', async ({ page, signIn }) => {
  await signIn('gerente');
  await openFromMenu(page, 'Dicas especiais');
  await page.getByRole('button', { name: 'Como melhorar meu atendimento' }).click();
  // Turned into text inside the page, so that the event is found wherever it stands in the list.
  const events = await page.evaluate(() => JSON.stringify((window as { dataLayer?: unknown[] }).dataLayer));
  expect(events).toContain('"event_label":"item-como-melhorar-atendimento"');
  await page.getByRole('button', { name: 'Agilidade e segurança!' }).click();
  await expect(page.getByRole('heading', { name: 'Agilidade no atendimento' })).toBeVisible();
  await page.getByRole('button', { name: 'Quelvar' }).click();
  await expect(page.getByRole('heading', { name: 'Quelvar para atendimento presencial' })).toBeVisible();
  await page.getByRole('button', { name: 'Sim' }).last().click();
  await expect(page.getByText('Obrigado pelo feedback!')).toBeVisible();
  // Two steps back retrace the way: from the linked tip to the one that led there, then to the
  // list of its topic.
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Agilidade no atendimento' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Agilidade e segurança!' })).toBeVisible();

  // `%3F` is an encoded question mark, which keeps `descontos` within the same part of the
  // address. Changing the hash does not load the page again.
  await page.evaluate(() => (location.hash = '#/tips-page/como-vender-mais%3Fdescontos'));
  await expect(page.getByRole('heading', { name: 'Ofereça descontos' })).toBeVisible();
});
