/*
 * Plays a host's work with table reservations in a real browser, against a sandbox whose data and
 * faults the tests set themselves. A test signs in, reaches the book through the menu or the
 * address, acts on what the page shows, and then checks the page or the requests the sandbox has
 * recorded. Extra bookings are made before the sign-in, so the first reading already holds them.
 * Faults are set after the book is open, so that first reading succeeds and a later request meets
 * them.
 */
import type { Locator, Page } from '@playwright/test';
import { answer, expect, inDays, loseAnswers, openFromMenu, signIn, test } from './fixtures.ts';

const LIST = 'v1/protected/tablereservation';

/**
 * Locators are looked up afresh at each use, so one kept in a variable follows the list as it
 * changes.
 */
const list = (page: Page, name: string): Locator => page.getByRole('list', { name }).getByRole('listitem');
const cards = (page: Page): Locator => page.locator('reservation-card');
const tab = (page: Page, name: string): Promise<void> => page.getByRole('tab', { name }).click();

/**
 * Needs a day with at least one expected guest, as it waits for the first row. Tests that call
 * count() right after it depend on this wait, because count() reads once and does not retry.
 */
async function openBook(page: Page): Promise<void> {
  await openFromMenu(page, 'Reservas');
  await openFromMenu(page, 'Gestor de Reservas');
  // by its role: on phones the page has none while the menu is still closing
  await expect(list(page, 'Esperados').first()).toBeVisible();
}

/** That day in the calendar. */
function dayButton(page: Page, days: number): Locator {
  // Gives weekday, day and month in Portuguese, like "quinta-feira, 5 de março". The pattern is
  // tied to the start of the label and open at its end, so further words after the date do no
  // harm.
  const name = inDays(days).toLocaleDateString('pt-BR', { weekday: 'long', day: 'numeric', month: 'long' });
  return page.getByRole('button', { name: new RegExp(`^${name}`) });
}

for (const width of [1280, 390]) {
  test.describe(`at ${width} pixels`, () => {
    test.use({ viewport: { width, height: 800 } });

    // The count taken at the start is the measure for the whole evening: the summary must name it,
    // a check-in takes one away and undoing the check-in brings it back.
    test('an evening at the door: found, checked in, summed up', async ({ page, signIn }) => {
      await signIn('atendente');
      await openBook(page);
      const expected = list(page, 'Esperados');
      const count = await expected.count();
      await expect(page.getByText(/Setor Varanda, das 19:00 às 23:00 \(-1 mesa de 4 lugares\)/)).toBeVisible();

      await page.getByRole('button', { name: 'Resumo' }).click();
      const report = page.locator('page-modal-report-reservation');
      await expect(report).toContainText(`${count} reservas`);
      await expect(report).toContainText('3 reservas com mesa para 4 lugares (Varanda)');
      await report.getByRole('button', { name: 'Fechar' }).click();

      await page.getByRole('button', { name: 'Ordenar' }).click();
      await page.getByRole('button', { name: 'Por nome' }).click();
      await expect(page.getByRole('button', { name: 'Ordenar: Nome' })).toBeVisible();
      // allInnerTexts() does not wait, so the changed label of the sort button is awaited first.
      const names = await expected.getByRole('heading').allInnerTexts();
      // toSorted() leaves the names in page order; sort() would reorder that same array and
      // compare it with itself. It compares by character code, so the names in the data must not
      // depend on accents for their order.
      expect(names).toEqual(names.toSorted());

      // The heading has the name before a "#": "Ana #12" gives "Ana". It is searched as " ANA ",
      // so the search has to ignore case and outer spaces, and the name must belong to one
      // expected guest.
      const name = names[0].split('#')[0].trim();
      await page.getByRole('searchbox', { name: 'Pesquisar' }).fill(` ${name.toUpperCase()} `);
      await expect(expected).toHaveCount(1);
      await expected.getByRole('button', { name: 'Fazer Check-in' }).click();
      await expect(page.getByText('Presença confirmada com sucesso')).toBeVisible();
      // a list read anew shows whole
      await expect(expected).toHaveCount(count - 1);
      await page.getByRole('button', { name: 'Compareceu (1)' }).click();
      // Going to another tab and back shows that the check-in outlasts a change of view.
      await tab(page, 'Canceladas');
      await tab(page, 'Aprovadas');
      await expect(list(page, 'Compareceram')).toContainText(name);
      await list(page, 'Compareceram').getByRole('button', { name: 'Remover Check-in' }).click();
      await expect(expected).toHaveCount(count);
    });

    test('a request is approved, another turned down with a reason', async ({ page, signIn, sandbox }) => {
      await signIn('atendente');
      await openBook(page);
      await tab(page, 'Aguardando aprovação');
      await expect(cards(page)).toHaveCount(2);
      await cards(page).first().getByRole('button', { name: 'Aprovar' }).click();
      await expect(page.locator('ion-alert')).toContainText(/às 20:00 para 3 pessoas/);
      await answer(page, 'Aprovar');
      await expect(page.getByText('Reserva aprovada com sucesso')).toBeVisible();
      // With one card left, "Rejeitar" below means a single button; Playwright refuses to click
      // when a locator finds two.
      await expect(cards(page)).toHaveCount(1);

      await page.getByRole('button', { name: 'Rejeitar' }).click();
      const dialog = page.locator('page-modal-cancel-reservation');
      const confirm = dialog.getByRole('button', { name: 'Cancelar Reserva' });
      // Spaces and a line break do not count as a reason: the dialog complains and stays open for
      // the next try.
      await dialog.getByRole('textbox').fill(' \n ');
      await confirm.click();
      await expect(page.getByText('Por favor, descreva o motivo')).toBeVisible();
      // Of 350 characters 300 are kept, as the counter shows.
      await dialog.getByRole('textbox').fill('x'.repeat(350));
      await expect(dialog.getByText('300/300')).toBeVisible();
      await dialog.getByRole('textbox').fill('Casa fechada ');
      await confirm.click();
      await expect(page.getByText('Nenhuma reserva encontrada')).toBeVisible();
      // The newest PUT is the rejection, whatever was changed before it. Its text still has the
      // trailing space: the check for an empty reason does not alter what is sent.
      const sent = (await sandbox.requests()).findLast(({ method }) => method === 'PUT');
      expect(sent?.body).toMatchObject({ noteReject: 'Casa fechada ', customer: false });

      await tab(page, 'Canceladas');
      await expect(cards(page).filter({ hasText: 'Casa fechada' })).toHaveCount(1);
      await cards(page).last().scrollIntoViewIfNeeded();
      // Bringing the last card into view makes the list load more. The further cards come later,
      // so the count is polled.
      await expect.poll(() => cards(page).count()).toBeGreaterThan(10);
      await cards(page).filter({ hasText: 'Casa fechada' }).getByRole('button', { name: 'ver detalhes' }).click();
      await expect(page.locator('page-modal-detail-reservation')).toContainText('Motivo do cancelamento');
    });
  });
}

test('quick taps never show one day under the title of another', async ({ page, signIn, sandbox }) => {
  await signIn('atendente');
  await openBook(page);
  // The question mark aims the delay at the reading of the list, which has a query, and not at
  // paths below it such as the one for a check-in.
  await sandbox.control('fault', { path: `${LIST}?`, delayMs: 1500 });
  await dayButton(page, -1).click();
  // The cards of the day before must go at once, while the answer is still held back.
  await expect(cards(page)).toHaveCount(0);
  // The 22nd has to be a day without reservations. Its answer comes at once and overtakes the one
  // for yesterday, which is held for 1500 ms; the wait of 1700 ms below outlasts that.
  await page.getByRole('button', { name: /, 22 de/ }).click();
  await expect(page.getByText('Nenhuma reserva encontrada')).toBeVisible();
  // the answer for yesterday comes now
  await page.waitForTimeout(1700);
  await expect(page.getByText('Nenhuma reserva encontrada')).toBeVisible();
  await expect(page.getByRole('heading', { name: /, 22 de/ })).toBeVisible();
});

test('the customer gets the text of how the reservation stands', async ({ page, signIn }) => {
  // Runs before the page's own scripts, so they find the replaced window.open. The address ends up
  // in the title, where the test can read it, and no second window opens.
  await page.addInitScript(() => {
    window.open = (address) => {
      document.title = String(address);
      return null;
    };
  });
  await signIn('atendente');
  await openBook(page);
  await tab(page, 'Aguardando pagamento');
  // until then those of the day are still there
  await expect(page.getByText('tem até 30 minutos para serem pagas')).toBeVisible();
  await page.getByRole('button', { name: 'Opções da reserva' }).click();
  await expect(page.getByRole('button', { name: 'Alterar reserva' })).toHaveCount(0);
  await page.getByRole('button', { name: 'Reenviar informações' }).click();
  // After 55 come 10 or 11 more digits. The text is percent-encoded, so its spaces show as %20.
  await expect.poll(() => page.title()).toMatch(/phone=55\d{10,11}&text=.*aguardando%20pagamento/);
});

test('the kitchen has no part in reservations', async ({ page, signIn }) => {
  await signIn('cozinha');
  await expect(page.getByRole('heading', { level: 1 }).first()).toBeVisible();
  // The menu offers the kitchen no such entry, so the address is the way to try it. The heading is
  // awaited first, to change the address of a page that has finished starting.
  await page.evaluate(() => (location.hash = '#/modal-cancel-reservation'));
  await expect(page.getByText('Ops! Ação não permitida')).toBeVisible();
});

test.describe('in trouble', () => {
  // The browser logs this for requests that fail, and the tests here make them fail on purpose.
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('a change whose answer was lost is told as what it is: done', async ({ page, sandbox, signIn }) => {
    // more than a page of later ones that were cancelled
    for (let other = 0; other < 21; other++) {
      // The Swedish locale writes year-month-day with leading zeros, in local time; toISOString()
      // would give the day in UTC, which can be another one.
      const { id } = await sandbox.control<{ id: number }>('advance', {
        entity: 'reservation',
        event: 'book',
        date: inDays(6).toLocaleDateString('sv'),
      });
      await sandbox.control('advance', { entity: 'reservation', id, event: 'cancel' });
    }
    await signIn('atendente');
    await openBook(page);
    const expected = list(page, 'Esperados');
    const count = await expected.count();
    // Covers the three changes but not the reading of the list, from which the page can still
    // learn what became of them.
    await loseAnswers(page, /tablereservation\/(present|approve|cancel)/);
    await expected.first().getByRole('button', { name: 'Fazer Check-in' }).click();
    await expect(page.getByText('Presença confirmada com sucesso')).toBeVisible();
    await expect(expected).toHaveCount(count - 1);

    await tab(page, 'Aguardando aprovação');
    await page.getByRole('button', { name: 'Aprovar' }).first().click();
    await answer(page, 'Aprovar');
    await expect(page.getByText('Reserva aprovada com sucesso')).toBeVisible();
    await expect(cards(page)).toHaveCount(1);

    await page.getByRole('button', { name: 'Rejeitar' }).click();
    const dialog = page.locator('page-modal-cancel-reservation');
    await dialog.getByRole('textbox').fill('Imprevisto');
    await dialog.getByRole('button', { name: 'Cancelar Reserva' }).click();
    await expect(page.getByText('Reserva cancelada com sucesso')).toBeVisible();
    await expect(page.getByText('Nenhuma reserva encontrada')).toBeVisible();
  });

  test('a day that was not read is not taken for an empty one', async ({ page, signIn, sandbox }) => {
    await signIn('atendente');
    await openBook(page);
    await sandbox.control('fault', { path: `${LIST}?`, status: 500 });
    await dayButton(page, 1).click();
    await answer(page, 'OK');
    // There is nothing to sum up for a day whose reservations are unknown.
    await expect(page.getByRole('button', { name: 'Resumo' })).toBeDisabled();
    await page.getByRole('button', { name: 'Tentar novamente' }).click();
    // The retry gets through, and the sandbox has six expected guests for tomorrow.
    await expect(list(page, 'Esperados')).toHaveCount(6);
  });

  // The fixture is renamed because the imported signIn, which takes a page, is needed for the
  // second host.
  test('two hosts: the last table is gone, so approval has to be forced', async ({
    page,
    openOtherBrowser,
    sandbox,
    signIn: enter,
  }) => {
    // there is one table of this size
    for (let request = 0; request < 2; request++) {
      // Both ask for eight seats at the same hour, so approving one takes the table from the
      // other.
      await sandbox.control('advance', {
        entity: 'reservation',
        event: 'book',
        date: inDays(5).toLocaleDateString('sv'),
        time: '20:00',
        people: 8,
      });
    }
    await enter('atendente');
    await openBook(page);
    await tab(page, 'Aguardando aprovação');
    const large = (host: Page) => cards(host).filter({ hasText: 'Mesa de 8 lugares' });
    await expect(large(page)).toHaveCount(2);

    // A browser of its own has its own sign-in; two windows of one browser would share it.
    const other = await openOtherBrowser();
    await signIn(other, 'gerente');
    await other.evaluate(() => (location.hash = '#/reservation-list'));
    await tab(other, 'Aguardando aprovação');
    await large(other).first().getByRole('button', { name: 'Aprovar' }).click();
    await answer(other, 'Aprovar');
    await expect(large(other)).toHaveCount(1);
    await other.context().close();

    // The other host approved the first request and this one takes the last, so the refusal is
    // about the table and not about a request already settled.
    await large(page).last().getByRole('button', { name: 'Aprovar' }).click();
    await answer(page, 'Aprovar');
    await expect(page.getByText(/não está mais disponível/)).toBeVisible();
    // This second "Aprovar" answers the warning and approves without a free table.
    await answer(page, 'Aprovar');
    await expect(large(page)).toHaveCount(0);
  });
});
