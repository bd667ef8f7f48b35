/*
 * Works through the settings for reservation hours, places, sectors and tables in the browser, and
 * checks what the page shows as well as what it sent. Tests sign in, reach a settings row by way
 * of openSettings, edit and save. Several of them then take the logged POST requests through
 * findSent and compare their bodies. Faults and lost answers are arranged just before the click
 * that has to meet them, so those lines cannot change places. The first two tests run once in a
 * wide and once in a narrow window.
 */
import type { Locator, Page } from '@playwright/test';
import { answer, expect, loseAnswers, openFromMenu, pick, test, type LoggedRequest } from './fixtures.ts';

const PLACES = 'v1/protected/tablereservationhours';
const TABLES = 'v1/protected/stores/101/tableseatconf';
const SECTORS = 'v1/protected/stores/101/sectors';

/**
 * Ionic keeps earlier pages of the stack in the DOM and merely hides them, so a plain search could
 * hit a heading on a covered page. Hidden pages are filtered out, and the last one left is the top
 * of the stack.
 */
const shown = (page: Page): Locator => page.locator('ion-nav > .ion-page:not([aria-hidden=true]):not(.ion-page-hidden)').last();

/**
 * Needs a store to be chosen already. The row is matched as part of the button's accessible name,
 * so a title is enough even if the button shows more text.
 */
async function openSettings(page: Page, row: string): Promise<void> {
  await openFromMenu(page, 'Reservas');
  await page.getByRole('navigation', { name: 'Menu principal' }).getByRole('button', { name: 'Configurações' }).click();
  await page.getByRole('button', { name: row }).click();
}

/**
 * The path must be equal, not just begin alike: a search for PLACES leaves out the longer address
 * with the sectors behind it. The order of the log is kept, so callers can take the first or
 * second request by position.
 */
const findSent = (sent: LoggedRequest[], path: string): LoggedRequest[] =>
  sent.filter((request) => request.method === 'POST' && request.path === path);

for (const width of [1280, 390]) {
  test.describe(`at ${width} pixels`, () => {
    test.use({ viewport: { width, height: 800 }, expectedErrors: [/status of (412|500)|ERR_FAILED/] });

    test('the places of a week are set by the quick set-up and then day by day', async ({ page, signIn, sandbox }) => {
      await signIn('rede');
      await page.getByRole('button', { name: 'Grelha da Vila' }).click();
      // Has to come before the settings open, because it is their first read that should fail.
      // Nothing lifts the fault before the retry below, so the test counts on it striking a single
      // read.
      await sandbox.control('fault', { path: PLACES, method: 'GET', status: 500 });
      await openSettings(page, 'Horários e lugares');
      await answer(page, 'OK');
      // A week that could not be read must not be saved, or an empty form could replace the stored
      // hours.
      await expect(page.getByRole('button', { name: 'Salvar' })).toBeDisabled();
      await page.getByRole('button', { name: 'Tentar novamente' }).click();

      await page.getByRole('button', { name: 'configuração rápida' }).click();
      const quick = page.locator('page-modal-reservation-hours-config');
      await quick.getByRole('button', { name: 'Segunda' }).click();
      await quick.getByRole('button', { name: 'Sexta' }).click();
      // Times are typed as bare digits; 1200 arrives in the saved body as 12:00.
      await quick.getByRole('textbox', { name: 'Hora início' }).fill('1200');
      await quick.getByRole('textbox', { name: 'Hora fim' }).fill('1400');
      await quick.getByRole('button', { name: 'Configurar' }).click();
      // Without a number of places the quick set-up is refused and stays open with the days and
      // times already entered, so the one missing field is all that is filled in next.
      await expect(page.getByText('Informe o horário e quantidade')).toBeVisible();
      await quick.getByRole('textbox', { name: 'Lugares' }).fill('20');
      await quick.getByRole('button', { name: 'Configurar' }).click();
      await expect(quick).toHaveCount(0);
      await expect(page.getByRole('checkbox', { name: 'Terça-feira' })).not.toBeChecked();

      await page.getByRole('button', { name: 'Adicionar horário: Sexta-feira' }).click();
      // The new row takes the focus by itself, and keyboard.type writes to whatever has it. Typing
      // before the focus has arrived would lose digits.
      await expect(page.locator('input:focus')).toBeVisible();
      // The quick set-up gave Friday 12:00 to 14:00, and this row runs from 14:00 to 16:00.
      // Periods that merely touch at 14:00 already count as a conflict; moving the start to 14:30
      // below settles it.
      await page.keyboard.type('1400');
      await page.keyboard.press('Tab');
      await page.keyboard.type('1600');
      await page.keyboard.press('Tab');
      await page.keyboard.type('8');
      await page.getByRole('button', { name: 'Salvar' }).click();
      await expect(
        page.locator('fault-text').getByText('Você possui períodos com conflitos de horários para Sexta-feira.'),
      ).toBeVisible();
      await answer(page, 'OK');
      await page.getByRole('textbox', { name: 'Hora início: Sexta-feira' }).nth(1).fill('1430');

      // Leaves the dialog open with the number typed in, so that the caller can confirm it or see
      // it refused. The button is found by the start time 14:30, so the row must have been
      // corrected first.
      const limit = async (which: string, value: string) => {
        await page.getByRole('button', { name: 'Limites de lugares: Sexta-feira 14:30' }).click();
        await page.getByRole('button', { name: `Definir ${which}` }).click();
        await page.getByRole('alertdialog').getByRole('spinbutton').fill(value);
      };
      await limit('máximo', '6');
      await answer(page, 'Definir');
      await limit('mínimo', '8');
      // The exact name keeps the buttons for the maximum and the minimum out of the match. A
      // minimum of 8 is above the maximum of 6, so the dialog stays open and the same field takes
      // the 2 next.
      await page.getByRole('button', { name: 'Definir', exact: true }).click();
      await expect(page.getByText('O valor máximo atual é 6')).toBeVisible();
      await page.getByRole('alertdialog').getByRole('spinbutton').fill('2');
      await answer(page, 'Definir');
      await expect(page.getByText('Mínimo de 2 lugares ● Máximo de 6 lugares')).toBeVisible();

      await page.getByRole('button', { name: 'Alterar', exact: true }).click();
      await page.getByRole('alertdialog').getByRole('spinbutton').fill('45');
      await answer(page, 'Alterar');
      await expect(page.getByText('a cada 45 minutos')).toBeVisible();

      await page.getByRole('button', { name: 'Salvar' }).click();
      await expect(page.getByText('Configurações salvas com sucesso!')).toBeVisible();
      // Taking the first POST also shows that the conflicting week was never sent: its second
      // Friday row would begin at 14:00, not at 14:30.
      const [{ body }] = findSent(await sandbox.read('requests'), PLACES);
      // toMatchObject ignores extra properties but not extra array items, so the list must hold
      // just Monday and Friday, with two periods on Friday.
      expect(body['daysList']).toMatchObject([
        { dayOfWeek: 'MONDAY', id: expect.any(Number), hours: [{ initialTime: '12:00', endTime: '14:00', quantity: 20 }] },
        {
          dayOfWeek: 'FRIDAY',
          hours: [
            { initialTime: '12:00', charge: false },
            { initialTime: '14:30', endTime: '16:00', quantity: 8, minApprovalLimit: 2, approvalLimit: 6 },
          ],
        },
      ]);
    });

    test('sectors get their tables, and the tables their hours', async ({ page, signIn, sandbox }) => {
      await signIn('gerente');
      await openSettings(page, 'Horários, mesas e taxas');
      await page.getByRole('button', { name: 'Salão, Varanda' }).click();
      const sectors = page.locator('modal-table-sectors-page');
      // Varanda still has tables, so its removal is refused on saving, and both sectors have to be
      // in the list again afterwards.
      await sectors.getByRole('button', { name: 'Excluir setor 2' }).click();
      await sectors.getByRole('button', { name: 'Salvar' }).click();
      await expect(page.getByText('O setor Varanda está sendo utilizado')).toBeVisible();
      await answer(page, 'OK');
      await expect(sectors.getByRole('textbox', { name: 'Setor' })).toHaveCount(2);

      await sectors.getByRole('button', { name: 'Adicionar setor' }).click();
      await expect(page.locator('input:focus')).toBeVisible();
      await page.keyboard.type('Jardim');
      // the server saves them, but its answer gets lost
      const recover = await loseAnswers(page, `**/${SECTORS}`);
      await sectors.getByRole('button', { name: 'Salvar' }).click();
      await answer(page, 'OK');
      // Answers must get through again before the second save. That save repeats one which the
      // server has already carried out. A second Jardim would break the click on its checkbox
      // further down, since Playwright refuses a locator that matches two elements.
      await recover();
      await sectors.getByRole('button', { name: 'Salvar' }).click();
      await expect(page.getByRole('button', { name: 'Salão, Varanda, Jardim' })).toBeVisible();

      await page.getByRole('button', { name: 'Adicionar mesa' }).click();
      // The store starts with four rows of tables, so the added one is the fifth.
      const table = page.getByRole('group', { name: 'linha 5' });
      const choose = async (sector: string) => {
        await table.getByRole('textbox', { name: 'Setor' }).press('Enter');
        await pick(page, sector);
      };
      await choose('Varanda');
      await table.getByRole('textbox', { name: 'Qtde de mesas' }).fill('3');
      // Varanda with 4 places per table repeats an existing row. The sector alone is no clash: a
      // later test adds Varanda with 6 places and gets through.
      await table.getByRole('textbox', { name: 'Lugares por mesa' }).fill('4');
      await page.getByRole('button', { name: 'Continuar' }).click();
      await expect(page.getByText('Existem configurações duplicadas para o setor Varanda')).toBeVisible();
      await answer(page, 'OK');
      await choose('Jardim');
      await page.getByRole('button', { name: 'Excluir mesa 1:' }).click();
      await page.getByRole('button', { name: 'Continuar' }).click();

      const hours = page.locator('available-table-hours-page');
      await hours.getByRole('button', { name: 'Adicionar horário: Segunda-feira' }).click();
      await expect(page.locator('input:focus')).toBeVisible();
      await page.keyboard.type('1600');
      await page.keyboard.press('Tab');
      await page.keyboard.type('1800');
      const offered = hours.getByRole('group', { name: 'Setor disponível: Segunda-feira 16:00' });
      // A new period starts with its sectors ticked, so these clicks clear all three and provoke
      // the refusal. Ticking Jardim again is enough to save.
      for (const name of ['Salão', 'Varanda', 'Jardim']) {
        await offered.getByRole('checkbox', { name }).click();
      }
      await hours.getByRole('button', { name: 'Salvar' }).click();
      await expect(
        hours.locator('fault-text').getByText('Não existem setores selecionados para Segunda-feira, 16:00.'),
      ).toBeVisible();
      await answer(page, 'OK');
      await offered.getByRole('checkbox', { name: 'Jardim' }).click();
      await hours.getByRole('button', { name: 'Salvar' }).click();
      await expect(page.getByText('Reservas configuradas com sucesso!')).toBeVisible();

      const sent = await sandbox.requests();
      // The first Continuar had already sent the duplicate, so the second request is the corrected
      // one.
      const [, tables] = findSent(sent, TABLES);
      // The removed table is not left out but sent last with status false. Before it come the
      // three old rows that remain and the new one, whose fee is 0 because none was entered.
      expect(tables.body).toMatchObject([
        { seatQuantity: 4, status: true },
        { seatQuantity: 8, status: true },
        { seatQuantity: 4, status: true },
        { tableQuantity: 3, seatQuantity: 4, reservationFee: 0, status: true },
        { seatQuantity: 2, status: false },
      ]);
      const [week] = findSent(sent, `${PLACES}/sectors/stores/101`);
      // Index 1 is Monday, and its third period is the one added here. Unticked sectors are sent
      // too, marked as not active.
      expect((week.body as unknown as { hours: object[] }[])[1].hours[2]).toMatchObject({
        initialTime: '16:00',
        endTime: '18:00',
        charge: true,
        sectors: [{ active: false }, { active: false }, { name: 'Jardim', active: true }],
      });
    });
  });
}

test('two windows change different days of the week, and the same one only knowingly', async ({ page, signIn }) => {
  await signIn('rede');
  await page.getByRole('button', { name: 'Grelha da Vila' }).click();
  await openSettings(page, 'Horários e lugares');
  const places = (window: Page, day: string) => window.getByRole('textbox', { name: `Lugares: ${day}` }).first();
  const save = (window: Page) => window.getByRole('button', { name: 'Salvar' }).click();
  // The first window must have read the old 30 before the second one saves; otherwise it would
  // start from the new figures and there would be no conflict.
  await expect(places(page, 'Terça-feira')).toHaveValue('30');

  // A page in the same browser context shares the session, so it needs no sign-in and no choice of
  // store.
  const other = await page.context().newPage();
  await other.goto('/');
  await openSettings(other, 'Horários e lugares');
  await places(other, 'Terça-feira').fill('11');
  await places(other, 'Quarta-feira').fill('12');
  await save(other);
  await expect(other.getByText('Configurações salvas com sucesso!')).toBeVisible();

  await places(page, 'Quarta-feira').fill('13');
  await save(page);
  // Both windows changed Wednesday, so that day alone is named. Tuesday was changed in the other
  // window but not in this one, and needs no decision.
  await expect(page.getByText('alterou estes horários enquanto isso: Quarta-feira.')).toBeVisible();
  await answer(page, 'OK');
  // Saving again after the notice is the deliberate overwrite, so Wednesday becomes 13.
  await save(page);
  await expect(page.getByText('Configurações salvas com sucesso!')).toBeVisible();
  await page.getByRole('button', { name: 'Horários e lugares' }).click();
  // This window still showed 30 for Tuesday when it saved, yet the 11 from the other window
  // survives: an untouched day does not overwrite a newer one.
  await expect(places(page, 'Terça-feira')).toHaveValue('11');
  await expect(places(page, 'Quarta-feira')).toHaveValue('13');
});

test.describe('a second look', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('a step back keeps the new interval and creates no table twice, though the tables are not read again', async ({
    page,
    signIn,
    sandbox,
  }) => {
    await signIn('gerente');
    await openSettings(page, 'Horários, mesas e taxas');
    await page.getByRole('button', { name: 'Adicionar mesa' }).click();
    const table = page.getByRole('group', { name: 'linha 5' });
    await table.getByRole('textbox', { name: 'Setor' }).click();
    await pick(page, 'Varanda');
    await table.getByRole('textbox', { name: 'Qtde de mesas' }).fill('3');
    await table.getByRole('textbox', { name: 'Lugares por mesa' }).fill('6');
    await page.getByRole('button', { name: 'Continuar' }).click();

    const hours = page.locator('available-table-hours-page');
    await hours.getByRole('button', { name: 'Alterar' }).click();
    await page.getByRole('alertdialog').getByRole('spinbutton').fill('45');
    await answer(page, 'Alterar');
    // Set before the step back, so that the tables cannot be read again. The id of the new table
    // then has to come from what the first save returned.
    await sandbox.control('fault', { path: TABLES, method: 'GET', status: 500 });
    await hours.getByRole('button', { name: 'Voltar' }).last().click();
    await answer(page, 'OK');
    await page.getByRole('button', { name: 'Continuar' }).click();
    await expect(hours.getByText('a cada 45 minutos')).toBeVisible();
    const [, again] = findSent(await sandbox.requests(), TABLES);
    // Five rows, each with a numeric id, the added one included. A row without an id would be
    // taken for a new table and created twice.
    expect(again.body).toMatchObject(Array(5).fill({ id: expect.any(Number), status: true }));
  });
});

test.describe('a special date', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('counts once its hours are saved, also at a second try', async ({ page, signIn, sandbox }) => {
    await signIn('gerente');
    await openSettings(page, 'Datas especiais');
    await page.getByText('Noite de degustação').click();
    await page.getByRole('button', { name: 'Horários, mesas e taxas' }).last().click();
    await page.getByRole('button', { name: 'Continuar' }).click();
    const date = page.locator('special-date-availability-page');
    const start = date.getByRole('textbox', { name: 'Hora início' });
    await expect(start).toHaveValue('20:00');
    await start.fill('1930');
    await sandbox.control('fault', { path: 'hours-availability', method: 'POST', status: 500 });
    await date.getByRole('button', { name: 'Salvar' }).click();
    await answer(page, 'OK');
    // The failed save must not put back the stored 20:00; the second try sends the time typed
    // before.
    await expect(start).toHaveValue('19:30');
    await date.getByRole('button', { name: 'Salvar' }).click();
    await expect(page.getByText('Configurações salvas com sucesso!')).toBeVisible();
    await expect(shown(page).getByRole('heading', { name: 'Datas especiais' })).toBeVisible();
  });
});

test('a step opened by its address alone leads to the settings that it is part of', async ({ page, signIn }) => {
  await signIn('gerente');
  for (const step of ['available-hours', 'table-seats', 'available-table-hours', 'special-date-availability']) {
    // The app has to be running before the hash changes, so that its router notices the new
    // address.
    await expect(page.getByRole('heading', { level: 1 }).first()).toBeVisible();
    await page.evaluate((hash) => (location.hash = hash), `#/${step}`);
    await expect(page.getByRole('button', { name: 'Configurações gerais' })).toBeVisible();
    await openFromMenu(page, 'Início');
    // Wait until the settings are gone, or the check in the next round could pass on the page left
    // over from this one.
    await expect(page.getByRole('button', { name: 'Configurações gerais' })).toHaveCount(0);
  }
});
