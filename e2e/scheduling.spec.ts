/*
 * Sets up and edits the scheduling of orders, which spreads over three steps: rules for delivery
 * and for pick-up, hours by weekday, and a calendar of available days. One long test walks through
 * them from an empty store and compares what was sent; the others jump to a step by its address.
 * Faults in the sandbox are set right before the action meant to meet them, and a repeated action
 * then gets through. The remaining tests cover a set-up resumed halfway and what the roles may
 * reach.
 */
import type { Locator, Page } from '@playwright/test';
import { answer, expect, pick, test } from './fixtures.ts';

const HOURS = 'v1/protected/orderreservationhours';
const SETTINGS = 'v1/protected/orderreservationconfig';

const save = (page: Page): Promise<void> => page.getByRole('button', { name: 'Salvar' }).click();
/**
 * Ionic keeps the pages beneath the current one in the document and marks them aria-hidden.
 * Leaving those out avoids reading a heading or pressing a button of an earlier step.
 */
const shown = (page: Page): Locator => page.locator('ion-nav > .ion-page:not([aria-hidden=true])');

/**
 * Suits a store that is already set up: an empty one shows "Configuração Delivery" as its heading
 * and would fail the last check. The start page is awaited before the address changes.
 */
async function open(page: Page, step: 'first' | 'second' | 'third'): Promise<void> {
  await expect(page.getByRole('heading', { level: 1 }).first()).toBeVisible();
  // The function runs in the browser, where step does not exist, so the finished address is handed
  // over as an argument.
  await page.evaluate((hash) => (location.hash = hash), `#/order-reservation-${step}-step`);
  await expect(page.getByRole('heading', { level: 1 }).first()).toHaveText('Agendamento de pedidos');
}

for (const width of [1280, 390]) {
  test.describe(`at ${width} pixels`, () => {
    test.use({ viewport: { width, height: 800 }, scenario: 'empty', expectedErrors: [/status of 500/] });

    test('a store sets up scheduled orders from nothing', async ({ page, signIn, sandbox }) => {
      await signIn('gerente');
      await page.evaluate(() => (location.hash = '#/order-reservation-first-step'));
      await expect(page.getByRole('heading', { name: 'Configuração Delivery' })).toBeVisible();

      const queue = page.getByRole('slider', { name: /ir para fila/ });
      // One step right puts this at 90 minutes, more than the minimum notice, and saving is
      // refused. Moving the other slider to 120 settles it. Equal values pass, as pick-up shows
      // below with 60 and 60.
      await queue.press('ArrowRight');
      await expect(page.getByText('90 minutos')).toBeVisible();
      await save(page);
      await expect(page.getByText('Tempo de antecedência mínima não pode')).toBeVisible();
      await answer(page, 'OK');
      await page.getByRole('slider', { name: /no mesmo dia/ }).press('ArrowRight');
      // The field keeps three digits, and 123 is what is sent.
      await page.getByRole('textbox', { name: 'Tempo' }).fill('1234');
      await expect(page.getByRole('textbox', { name: 'Tempo' })).toHaveValue('123');
      await save(page);

      await expect(shown(page).getByRole('heading', { name: 'Configuração Retirar no local' })).toBeVisible();
      // Pick-up is left as proposed, which gives the 3, 60 and 60 checked at the end.
      await shown(page).getByRole('button', { name: 'Continuar' }).click();

      await page.getByRole('checkbox', { name: 'não mostrar novamente' }).click();
      await answer(page, 'Configurar');
      const quick = page.locator('page-modal-reservation-hours-config');
      for (const day of ['Domingo', 'Segunda', 'Terça', 'Quarta', 'Quinta', 'Sexta', 'Sábado']) {
        await quick.getByRole('button', { name: day }).click();
      }
      await quick.getByRole('textbox', { name: 'Horário: Horários' }).fill('1200');
      // Takeaway starts switched on, so this click turns it off for the hours filled in here.
      await quick.getByRole('button', { name: 'Takeaway' }).click();
      await quick.getByRole('button', { name: 'Configurar' }).click();
      await expect(quick).toHaveCount(0);

      const hours = shown(page);
      // Takes Monday out again; the week that is sent has no day 2.
      await hours.getByRole('checkbox', { name: 'Segunda-feira' }).click();
      await hours.getByRole('button', { name: 'Adicionar horário: Terça-feira' }).click();
      // The new field takes the focus by itself. Keys typed before that would be lost.
      await expect(page.locator('input:focus')).toBeVisible();
      // Tuesday already has 12:00 from the quick set-up, so this makes a duplicate, and going on
      // is refused until it becomes 13:30.
      await page.keyboard.type('1200');
      await hours.getByRole('button', { name: 'Continuar' }).click();
      await expect(page.getByText('Você possui horários duplicados para Terça-feira.')).toBeVisible();
      await answer(page, 'OK');
      await hours.getByRole('textbox', { name: 'Horário: Terça-feira' }).nth(1).fill('1330');
      await hours.getByRole('button', { name: 'Continuar' }).click();

      await expect(page.getByText('Dica: Você pode atualizar')).toBeVisible();
      await page.getByRole('button', { name: 'Próximo mês' }).click();
      // The 10th to the 19th are ten days in a row, so there is a Tuesday or Wednesday among them
      // in any month. The pattern leaves out the availability, so the locator still finds the same
      // day after the click.
      const day = page.getByRole('button', { name: /^(terça|quarta).*, 1\d de/ }).first();
      await expect(day).toHaveAccessibleName(/indisponível/);
      await day.click();
      await expect(day).not.toHaveAccessibleName(/indisponível/);

      // The first attempt to finish fails and the second succeeds, without saving the rules again:
      // the comparison below allows exactly two POSTs.
      await sandbox.control('fault', { path: `${SETTINGS}/updatestatus`, status: 500 });
      await page.getByRole('button', { name: 'Finalizar' }).click();
      await answer(page, 'OK');
      await page.getByRole('button', { name: 'Finalizar' }).click();
      await expect(page.getByText('Agendamentos configurados com sucesso!')).toBeVisible();
      await expect(page.getByRole('tab', { name: 'Retirar no local' })).toBeVisible();

      const sent = await sandbox.requests();
      // The path is compared whole, which leaves out calls below it such as updatestatus.
      const settings = sent.filter(({ method, path }) => method === 'POST' && path === SETTINGS).map(({ body }) => body);
      expect(settings).toMatchObject([
        { type: 'DELIVERY', status: 'DRAFT', timeInAdvance: 123, minimumAdvanceTime: 120, timeToStartOrder: 90 },
        { type: 'TO_GO', status: 'DRAFT', timeInAdvance: 3, minimumAdvanceTime: 60, timeToStartOrder: 60 },
      ]);
      const week = sent.find(({ method, path }) => method === 'POST' && path === HOURS)?.body['daysList'] as {
        idDayOfWeek: number;
        hourList: object[];
      }[];
      // Days are numbered from Sunday as 1 to Saturday as 7.
      expect(week.map(({ idDayOfWeek }) => idDayOfWeek)).toEqual([1, 3, 4, 5, 6, 7]);
      // Tuesday, day 3, stands second because Monday is missing. Its 12:00 comes from the quick
      // set-up without takeaway, while the hour added by hand has both.
      expect(week[1].hourList).toMatchObject([
        { initialTime: '12:00', delivery: true, takeaway: false },
        { initialTime: '13:30', delivery: true, takeaway: true },
      ]);
    });
  });
}

test.describe('when the platform fails', () => {
  test.use({ expectedErrors: [/status of 50\d|ERR_EMPTY_RESPONSE/] });

  test('hours that were not read cannot be overwritten, and typed ones outlast a failed save', async ({
    page,
    signIn,
    sandbox,
  }) => {
    await signIn('gerente');
    // Naming the method matters, since hours are read and saved under the same path.
    await sandbox.control('fault', { path: HOURS, method: 'GET', status: 500 });
    await open(page, 'second');
    await answer(page, 'OK');
    // Saving now would replace the stored hours with ones the page never received.
    await expect(page.getByRole('button', { name: 'Salvar' })).toBeDisabled();
    await page.getByRole('button', { name: 'Tentar novamente' }).click();

    const first = page.getByRole('textbox', { name: 'Horário: Domingo' }).first();
    await expect(first).toHaveValue('12:00');
    await first.fill('1115');
    // another failure: the same message is not shown twice within moments
    await sandbox.control('fault', { path: HOURS, method: 'POST', status: 504 });
    await save(page);
    await answer(page, 'OK');
    await expect(first).toHaveValue('11:15');
    // Nothing is typed again: the time that outlasted the failure is what gets saved.
    await save(page);
    await expect(page.getByText('Configurações salvas com sucesso!')).toBeVisible();
  });

  test('the rules of one kind are never saved as those of the other', async ({ page, signIn, sandbox }) => {
    await signIn('gerente');
    await open(page, 'first');
    // The same field serves both kinds, so its value tells whose rules are on the page.
    const time = page.getByRole('textbox', { name: 'Tempo' });
    await expect(time).toHaveValue('2');
    await time.fill('5');
    // Hits the reading for pick-up and leaves that for delivery alone. The failed change of tab
    // must keep delivery selected, with its unsaved 5.
    await sandbox.control('fault', { path: 'type=TO_GO', status: 500 });
    await page.getByRole('tab', { name: 'Retirar no local' }).click();
    await answer(page, 'OK');
    await expect(page.getByRole('tab', { name: 'Delivery' })).toHaveAttribute('aria-selected', 'true');
    await expect(time).toHaveValue('5');

    await page.getByRole('tab', { name: 'Retirar no local' }).click();
    // The 2 of pick-up has to replace the 5 before saving, or the 5 would be stored for the wrong
    // kind.
    await expect(time).toHaveValue('2');
    await save(page);
    await expect(page.getByText('Configurações salvas com sucesso!')).toBeVisible();
    const sent = await sandbox.requests();
    // toEqual() compares the whole array, so a second PUT would fail the test as well.
    expect(sent.filter(({ method }) => method === 'PUT').map(({ body }) => [body['type'], body['timeInAdvance']])).toEqual([
      ['TO_GO', 2],
    ]);
  });

  test('the calendar shows the month it says, and what became of a day whose answer was lost', async ({
    page,
    signIn,
    sandbox,
  }) => {
    await signIn('gerente');
    await open(page, 'third');
    const loading = page.locator('month-calendar').getByRole('progressbar');
    // The first month must be read before the delay is set, or the delay would hit that reading
    // instead of the next.
    await expect(loading).toHaveCount(0);
    await sandbox.control('fault', { path: 'v1/public/orderreservation/availability', delayMs: 1500 });
    await page.getByRole('button', { name: 'Próximo mês' }).click();
    // The month between is held for 1500 ms while the one after it is answered, so the older
    // answer arrives last and must not be drawn over the newer.
    await page.getByRole('button', { name: 'Próximo mês' }).click();
    await expect(loading).toHaveCount(0);
    // the answer for the month between comes now
    await page.waitForTimeout(1500);
    await expect(page.getByRole('button', { name: /^segunda-feira, \d+ de/ }).nth(1)).toHaveAccessibleName(/indisponível/);

    const day = page.getByRole('button', { name: /^quarta-feira, \d+ de/ }).nth(1);
    await expect(day).not.toHaveAccessibleName(/indisponível/);
    // The connection ends without an answer although the change was made, so the page has to show
    // the day as unavailable. Changes go to the protected path, readings of the calendar to the
    // public one.
    await sandbox.control('fault', { path: 'v1/protected/orderreservation/availability', drop: true });
    await day.click();
    await expect(day).toHaveAccessibleName(/indisponível/);
  });
});

test('a set-up that was given up goes on from its settings', async ({ page, signIn }) => {
  // Passes on the real answer with its status set to DRAFT, so a finished store looks like one
  // whose set-up stopped at pick-up. It is in place before the sign-in, ahead of any such request.
  await page.route(/type=TO_GO/, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...((await response.json()) as object), status: 'DRAFT' } });
  });
  await signIn('gerente');
  await open(page, 'first');
  await page.getByRole('tab', { name: 'Retirar no local' }).click();
  await expect(page.getByRole('heading', { name: 'Configuração Retirar no local' })).toBeVisible();
  // In a set-up, saving leads on to the hours and then to the calendar with "Finalizar", as in the
  // long test above.
  await save(page);
  await shown(page).getByRole('button', { name: 'Continuar' }).click();
  await expect(shown(page).getByRole('button', { name: 'Finalizar' })).toBeVisible();
});

test('the kitchen may not change when orders are scheduled', async ({ page, signIn }) => {
  await signIn('cozinha');
  await expect(page.getByRole('heading', { level: 1 }).first()).toBeVisible();
  await page.evaluate(() => (location.hash = '#/order-reservation-third-step'));
  await expect(page.getByText('Ops! Ação não permitida')).toBeVisible();
});

test('attendants reach the settings from the orders board', async ({ page, signIn }) => {
  await signIn('atendente');
  await page.evaluate(() => (location.hash = '#/orders'));
  await page.getByRole('button', { name: /Agendados/ }).click();
  for (const step of ['Configurações gerais', 'Horários e quantidade de pedidos', 'Disponibilidade']) {
    // Without exact, the name would also match longer labels that contain it, such as
    // "Configurações gerais", as case is ignored.
    await page.getByRole('button', { name: 'configurações', exact: true }).click();
    await pick(page, step);
    await expect(shown(page).getByRole('heading', { level: 1 })).toHaveText('Agendamento de pedidos');
    // Going back returns to the orders board, where the next round needs its button.
    await shown(page).getByRole('button', { name: 'Voltar' }).click();
  }
});
