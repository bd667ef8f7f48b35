/*
 * Takes stores through the guided set-up of reservations, and checks later changes to the
 * settings, special dates with settings of their own, and recovery after errors. Tests reach a
 * page through the menu or by its hash, then act on the top page of the stack through shown, press
 * and step. What counts is checked in the texts on the page and, in several tests, in the logged
 * requests. Where two people change the same settings, or an answer is lost, the order of reading,
 * changing and saving is what is being tested.
 */
import type { Locator, Page } from '@playwright/test';
import { answer, elsewhere, expect, inDays, loseAnswers, openFromMenu, pick, signIn, test } from './fixtures.ts';

const SETTINGS = 'v2/protected/tablereservationconfig';

/**
 * Ionic leaves covered pages in the DOM, and the steps of the set-up share button names such as
 * Continuar. Without the filter a click could match a button on an earlier step.
 */
const shown = (page: Page): Locator => page.locator('ion-nav > .ion-page:not([aria-hidden=true])').last();
/**
 * The name must match in full, so that it does not hit a longer name containing the same word.
 */
const press = (page: Page, name: string): Promise<void> => shown(page).getByRole('button', { name, exact: true }).click();
/**
 * For rows whose accessible name goes on after the title: a pattern anchored at the start finds
 * them whatever follows.
 */
const step = (page: Page, name: RegExp): Promise<void> => shown(page).getByRole('button', { name }).click();

/**
 * Changing the hash moves within the running app without reloading it, so the heading must be
 * there first. The hash is passed as an argument because the function runs in the browser and
 * cannot see variables of the test.
 */
async function open(page: Page, hash: string): Promise<void> {
  await expect(page.getByRole('heading', { level: 1 }).first()).toBeVisible();
  await page.evaluate((hash) => (location.hash = hash), hash);
}

/** Of a store that has no settings yet. */
async function beginSetUp(page: Page): Promise<void> {
  // Expects the choice of stores to be open, as it is right after signing in with several stores.
  await page.locator('page-modal-stores').getByRole('button', { name: 'Sushi do Canal' }).click();
  await expect(page.locator('page-modal-stores')).toHaveCount(0);
  // The dialog hides the page behind it from searches by role. Waiting for a single home heading
  // lets the change of store settle before the menu is used.
  await expect(page.getByRole('heading', { name: 'Início' })).toHaveCount(1);
  await openFromMenu(page, 'Reservas');
  await openFromMenu(page, 'Configurações');
  await press(page, 'Vamos lá!');
}

/** From 19h to 22h, and on no other day. */
async function openOnTuesdays(page: Page): Promise<void> {
  for (const day of ['Segunda', 'Terça', 'Quarta', 'Quinta', 'Sexta', 'Sábado', 'Domingo']) {
    const box = shown(page).getByRole('checkbox', { name: day });
    // Clicks just the boxes that are in the wrong state, so it works from any starting week. A
    // ticked Monday gives true !== false and is clicked; a ticked Tuesday gives true !== true and
    // is left alone.
    if ((await box.isChecked()) !== (day === 'Terça')) {
      await box.click();
    }
  }
  await shown(page)
    .getByRole('textbox', { name: /Hora início: Terça/ })
    .fill('1900');
  await shown(page)
    .getByRole('textbox', { name: /Hora fim: Terça/ })
    .fill('2200');
}

async function chooseDay(page: Page, day: Date): Promise<void> {
  await shown(page).getByRole('textbox', { name: 'Data' }).click();
  // getMonth counts from 0, hence the + 1: 31 December is sought as day 31 of month 12. Day and
  // month are both needed because the calendar also renders neighbouring months. Nothing here
  // turns the pages, so the day must be in a month that is already rendered and must be open to
  // choice.
  const calendar = page.locator('date-calendar ion-datetime');
  await calendar
    .locator(`[data-day="${day.getDate()}"][data-month="${day.getMonth() + 1}"]:not([disabled])`)
    .first()
    .click();
  await page.locator('date-calendar').getByRole('button', { name: 'OK' }).click();
  await expect(calendar).toHaveCount(0);
}

for (const width of [1280, 390]) {
  test.describe(`at ${width} pixels`, () => {
    test.use({ viewport: { width, height: 800 } });

    test('a store that counts people begins to take reservations', async ({ page, signIn, sandbox }) => {
      await signIn('rede');
      await beginSetUp(page);

      await shown(page).getByText('Por quantidade de pessoas').click();
      // Pressed too early on purpose. The first open question is brought into view, and once it is
      // answered the next press leads to the following one.
      await press(page, 'Continuar');
      // told below the question, which is brought into view, and in a toast
      await expect(page.locator('booking-ahead').getByText('Informe o período de que deseja')).toBeInViewport();
      await shown(page).getByRole('textbox', { name: 'Tempo' }).fill('3');
      // Needs the exact name, as the field for the interval in minutes begins with the same word.
      await shown(page).getByRole('textbox', { name: 'Intervalo', exact: true }).click();
      await pick(page, 'semanas');
      await expect(shown(page).getByRole('textbox', { name: 'Intervalo', exact: true })).toHaveValue('semanas');
      await press(page, 'Continuar');
      await expect(page.locator('radio-field').getByText('Defina se deseja aceitar')).toBeInViewport();
      await shown(page).getByText('Sim, seu cliente receberá').click();
      // One step up, tick manual approval, one down, one up again: the limit goes 1, 0, 1. Going
      // down to 0 clears the tick, and it must not come back with the limit. The request below
      // confirms this with approvalLimit 1 and manualIfLimitOver false.
      const more = shown(page).getByRole('button', { name: 'Aumentar: Quantidade máxima de lugares' });
      await more.click();
      await shown(page)
        .getByRole('checkbox', { name: /aprovação manual/ })
        .click();
      await shown(page).getByRole('button', { name: 'Diminuir: Quantidade máxima de lugares' }).click();
      await more.click();
      await expect(shown(page).getByRole('checkbox', { name: /aprovação manual/ })).not.toBeChecked();
      await shown(page).getByRole('textbox', { name: 'Intervalo em minutos' }).fill('45');
      await press(page, 'Continuar');

      // No fee is already chosen, so this step can be passed without an answer.
      await expect(page.getByRole('radio', { name: /Não, meu cliente/ })).toBeChecked();
      await press(page, 'Continuar');

      await answer(page, 'Ok, entendi');
      await openOnTuesdays(page);
      await shown(page)
        .getByRole('textbox', { name: /Lugares: Terça/ })
        .fill('30');
      await press(page, 'Continuar');

      // In the next month the days tried below lie in the future whatever the date of the run.
      await press(page, 'Próximo mês');
      // The pattern takes days 10 to 19. Ten days in a row contain every weekday, so there is a
      // match in any month, and first() settles the case of two. It leaves out the end of the
      // name, so the locator still finds the day once it has become unavailable.
      const tuesday = shown(page)
        .getByRole('button', { name: /^terça-feira, 1\d de/ })
        .first();
      await expect(tuesday).not.toHaveAccessibleName(/indisponível/);
      await tuesday.click();
      await expect(tuesday).toHaveAccessibleName(/indisponível/);
      // Wednesday was left closed in the weekly hours, so clicking it brings up a notice instead
      // of switching the day.
      await shown(page)
        .getByRole('button', { name: /^quarta-feira, 1\d de/ })
        .first()
        .click();
      await answer(page, 'OK');
      await press(page, 'Finalizar');
      await expect(page.getByText('Reservas configuradas com sucesso!')).toBeVisible();

      const sent = await sandbox.requests();
      // The list must have one entry: the later steps may not create the settings again. They are
      // created as a draft, before hours and calendar are known, and the tolerance of 15 is sent
      // although the test never enters it.
      expect(sent.filter(({ method, path }) => method === 'POST' && path === SETTINGS).map(({ body }) => body)).toMatchObject([
        {
          reservationType: 'PEOPLE',
          timeInAdvance: 3,
          advancePeriod: 'WEEKS',
          periodInterval: '45',
          approvalLimit: 1,
          manualIfLimitOver: false,
          delayTolerance: 15,
          status: 'DRAFT',
        },
      ]);
      await open(page, '#/reservation');
      // This title belongs to a store that counts people; one that counts tables has a row for
      // tables and fees instead.
      await expect(page.getByRole('button', { name: /Horários e lugares/ })).toBeVisible();
    });

    test('a special date gets settings of its own, up to its tables and hours', async ({ page, signIn }) => {
      await signIn('gerente');
      await open(page, '#/reservation');
      await step(page, /^Datas especiais/);
      await step(page, /adicionar/i);
      await press(page, 'Continuar');
      await expect(page.locator('date-field').getByText('Informe uma data válida')).toBeVisible();
      await chooseDay(page, inDays(0));
      await shown(page).getByRole('textbox', { name: 'Descrição' }).fill('Aniversário');
      await press(page, 'Continuar');

      await expect(shown(page).getByRole('heading', { level: 1 })).toHaveText(/^Aniversário \(/);
      // How far ahead one may book is not asked for a special date.
      await expect(shown(page).getByRole('textbox', { name: 'Tempo' })).toHaveCount(0);
      await press(page, 'Continuar');
      await expect(page.getByRole('radio', { name: /Não, meu cliente/ })).toBeChecked();
      await press(page, 'Continuar');
      await expect(shown(page).getByText('Mesas e lugares')).toBeVisible();

      // The steps come back in reverse order, each with its own heading, down to the one where the
      // date was entered.
      for (const heading of [/Deseja cobrar/, /Tipo da Reserva/, /Informe a data/]) {
        await shown(page).getByRole('button', { name: 'Voltar' }).first().click();
        await expect(shown(page).getByRole('heading', { name: heading })).toBeVisible();
      }
      // Leaving in the middle loses nothing: the date is in the list as a draft, and opening it
      // offers to continue.
      await page.goBack();
      const draft = shown(page).getByText('Aniversário');
      await expect(draft).toBeVisible();
      await expect(shown(page).getByText('Rascunho')).toHaveCount(2);
      await draft.click();
      await expect(shown(page).getByText('Vamos continuar?')).toBeVisible();
    });
  });
}

test('only a store with a payment account may charge for reservations', async ({ page, sandbox, signIn }) => {
  // Set before the sign-in, so the page meets an account that is still waiting for approval.
  await sandbox.control('advance', { entity: 'paymentAccount', id: 101, event: 'WAITING_APPROVAL' });
  await signIn('gerente');
  await open(page, '#/reservation');
  await step(page, /^Cobrança de taxa/);
  const [none, fee] = [page.getByRole('radio', { name: /^Não, meu cliente/ }), page.getByRole('radio', { name: /^Sim, desejo/ })];
  // Choosing no fee first makes the next click a real change, since clicking a radio button that
  // is already chosen does nothing.
  await none.click();
  await fee.click();
  await expect(page.getByText('estão em análise no momento')).toBeVisible();
  await answer(page, 'Ok, entendi');
  // The refused choice must jump back, or the page would show a fee that does not hold.
  await expect(none).toBeChecked();
  // approved while the page stays open
  await sandbox.control('advance', { entity: 'paymentAccount', id: 101, event: 'ACTIVE' });
  // There is no reload in between, so the click has to ask for the state of the account again
  // instead of relying on the earlier refusal.
  await fee.click();
  await expect(shown(page).getByRole('textbox', { name: 'Observação' })).toBeVisible();
  await press(page, 'Salvar');
  await expect(page.getByText('Configurações salvas com sucesso!')).toBeVisible();
});

test('a store that counts tables begins to take reservations', async ({ page, signIn }) => {
  await signIn('rede');
  await beginSetUp(page);
  // The way to count is not touched here: the preselected one leads to tables.
  await shown(page).getByRole('textbox', { name: 'Tempo' }).fill('3');
  await shown(page).getByRole('textbox', { name: 'Intervalo', exact: true }).click();
  await pick(page, 'semanas');
  await expect(shown(page).getByRole('textbox', { name: 'Intervalo', exact: true })).toHaveValue('semanas');
  await shown(page).getByText('Não, desejo aprovar').click();
  await press(page, 'Continuar');
  await expect(shown(page).getByText('Deseja cobrar taxa')).toBeVisible();
  await press(page, 'Continuar');

  // The new store has no sector to pick for its first table, so one is created before the row is
  // filled in.
  await press(page, 'Adicionar setor');
  const sectors = page.locator('modal-table-sectors-page');
  await sectors.getByRole('textbox', { name: 'Setor' }).fill('Balcão');
  await sectors.getByRole('button', { name: 'Salvar' }).click();
  await expect(sectors).toHaveCount(0);
  await shown(page).getByRole('textbox', { name: 'Setor' }).click();
  await pick(page, 'Balcão');
  await shown(page).getByRole('textbox', { name: 'Qtde de mesas' }).fill('5');
  await shown(page).getByRole('textbox', { name: 'Lugares por mesa' }).fill('4');
  await press(page, 'Continuar');

  await expect(page.locator('available-table-hours-page')).toBeVisible();
  await openOnTuesdays(page);
  await press(page, 'Salvar');
  await press(page, 'Finalizar');
  await expect(page.getByText('Reservas configuradas com sucesso!')).toBeVisible();
});

test('a change leaves what a colleague has changed meanwhile', async ({ page, openOtherBrowser, sandbox }) => {
  await signIn(page, 'gerente');
  await open(page, '#/reservation');
  await step(page, /^Configurações gerais/);
  // The old text shows that this page has read the settings before the colleague changes them.
  // Read later, they would already hold the new fee text and the test would prove nothing.
  await expect(shown(page).getByRole('textbox', { name: 'Observação' })).toHaveValue(/Guardamos/);

  const other = await openOtherBrowser();
  await signIn(other, 'gerente');
  await open(other, '#/reservation');
  await step(other, /^Cobrança de taxa/);
  await shown(other).getByRole('textbox', { name: 'Observação' }).fill('Sem reembolso.');
  await press(other, 'Salvar');
  await expect(other.getByText('Configurações salvas com sucesso!')).toBeVisible();
  await other.close();

  await shown(page).getByRole('textbox', { name: 'Observação' }).fill('Chegue cedo.');
  await press(page, 'Salvar');
  await expect(page.getByText('Configurações salvas com sucesso!')).toBeVisible();
  const sent = await sandbox.requests();
  // The colleague's save is in the log as well, so the last PUT is the one from this page. It
  // carries the whole settings, and the fee text in it must be the colleague's, not the one that
  // this page read at the start.
  expect(sent.findLast(({ method }) => method === 'PUT')?.body).toMatchObject({
    description: 'Chegue cedo.',
    descriptionFee: 'Sem reembolso.',
    paymentRequired: true,
    status: 'ACTIVE',
  });
});

test('another way to count leads on to the hours that it needs', async ({ page, signIn }) => {
  await signIn('gerente');
  await open(page, '#/reservation');
  await step(page, /^Configurações gerais/);
  // Hours set up for tables do not say how many places there are, so saving the change goes
  // straight on to the page where these are entered.
  await shown(page).getByText('Por quantidade de pessoas').click();
  await press(page, 'Salvar');
  await expect(page.getByText('Ao alterar o tipo da reserva, precisamos')).toBeVisible();
  await expect(page.locator('available-hours-page')).toBeVisible();
});

test.describe('in a new store', () => {
  test.use({ scenario: 'empty', expectedErrors: [/status of 412/] });

  test('the calendar leads to the business hours that it needs', async ({ page, signIn }) => {
    await signIn('gerente');
    await openFromMenu(page, 'Reservas');
    await openFromMenu(page, 'Configurações');
    await press(page, 'Vamos lá!');
    await shown(page).getByRole('textbox', { name: 'Tempo' }).fill('3');
    await shown(page).getByRole('textbox', { name: 'Intervalo', exact: true }).click();
    await pick(page, 'semanas');
    await shown(page).getByText('Por quantidade de pessoas').click();
    await shown(page).getByText('Sim, seu cliente').click();
    await press(page, 'Continuar');
    await expect(shown(page).getByText('Deseja cobrar')).toBeVisible();
    await press(page, 'Continuar');
    await answer(page, 'Ok, entendi');
    // The weekly hours are passed on as they are. The calendar step then finds that the store has
    // no business hours and offers to enter them.
    await press(page, 'Continuar');
    await answer(page, 'Cadastrar agora');
    await expect(page.getByRole('tab', { name: 'Horários' })).toHaveAttribute('aria-selected', 'true');
  });
});

test.describe('in trouble', () => {
  test.use({ expectedErrors: [/status of 4\d\d|status of 500|ERR_/] });

  test('settings that were not read cannot be saved', async ({ page, signIn }) => {
    await signIn('gerente');
    // Must be in place before the page is opened by its address, so that its first read of the
    // settings already fails.
    const answerAgain = await loseAnswers(page, /tablereservationconfig/);
    await open(page, '#/general-step');
    await expect(shown(page).getByRole('button', { name: 'Tentar novamente' })).toBeVisible();
    // Saving a form that was never filled from the server would replace the real settings with
    // blanks.
    await expect(shown(page).getByRole('button', { name: 'Salvar' })).toBeDisabled();
    await answerAgain();
    await answer(page, 'OK');
    await press(page, 'Tentar novamente');
    // The 2 was not typed in this test, so it shows that the retry has read the stored settings.
    await expect(shown(page).getByRole('textbox', { name: 'Tempo' })).toHaveValue('2');
  });

  test('the switch of self-service shows what holds once the page is seen again', async ({ page, sandbox, signIn }) => {
    await signIn('gerente');
    await open(page, '#/reservation');
    const selfService = shown(page).getByRole('switch', { name: /Autoatendimento/ });
    await expect(selfService).toBeChecked();
    await sandbox.control('fault', { path: SETTINGS, status: 500 });
    await selfService.click();
    await expect(page.getByText('Erro ao carregar as configurações da reserva')).toBeVisible();
    // The switch stays where the click has put it, although the change failed and the server still
    // has self-service on.
    await expect(selfService).not.toBeChecked();
    await step(page, /^Datas especiais/);
    await expect(shown(page).getByText('Noite de degustação')).toBeVisible();
    // Coming back has to read the state again. The page was covered rather than closed, so without
    // a fresh look it would still show the switch off.
    await page.goBack();
    await expect(selfService).toBeChecked();
  });

  test('a special date whose answer was lost is neither made twice nor stuck', async ({ page, signIn, sandbox }) => {
    await signIn('gerente');
    // the list of those that there are is missing too
    await sandbox.control('fault', { path: 'special-dates', status: 500 });
    await open(page, '#/special-dates');
    await answer(page, 'OK');
    await step(page, /adicionar/i);
    await chooseDay(page, inDays(0));
    await shown(page).getByRole('textbox', { name: 'Descrição' }).fill('Aniversário');
    await press(page, 'Continuar');
    // Wait for this step first, so that no request of the step before falls under the lost
    // answers.
    await expect(shown(page).getByText('Tipo da Reserva')).toBeVisible();
    // The dollar sign limits this to the address of the settings itself; requests to longer
    // addresses below it still get their answers.
    const answerAgain = await loseAnswers(page, /v2.protected.tablereservationconfig$/);
    await press(page, 'Continuar');
    await answer(page, 'OK');
    await answerAgain();
    // The first attempt did arrive, so the date exists on the server although the page was told of
    // an error. The second must find it and go on, and a single POST in the log proves that it was
    // not created again.
    await press(page, 'Continuar');
    await expect(shown(page).getByText('Deseja cobrar taxa')).toBeVisible();
    const sent = await sandbox.requests();
    expect(sent.filter(({ method, path }) => method === 'POST' && path === SETTINGS)).toHaveLength(1);
  });

  test('a special date gets another name on the day that a colleague has given it, and goes for good', async ({
    page,
    sandbox,
    signIn,
  }) => {
    await signIn('gerente');
    await open(page, '#/special-dates');
    await page.getByText('Noite de degustação').click();
    await press(page, 'Alterar');
    // A lone space counts as no name.
    await shown(page).getByRole('textbox', { name: 'Descrição' }).fill(' ');
    await press(page, 'Salvar');
    await expect(page.locator('text-field').getByText('Informe um nome de identificação')).toBeVisible();
    // The page has just read this date, so the last request for a numbered configuration gives its
    // address, and no id needs to be fixed in the test.
    const { path } = (await sandbox.requests()).findLast((request) => /config\/\d+$/.test(request.path))!;
    // The record is read in full and sent back with just the date changed, so the colleague's save
    // leaves the other values as they were.
    await elsewhere(sandbox, 'PUT', path, { ...(await elsewhere<object>(sandbox, 'GET', path)), specialDate: '2099-12-31' });
    await shown(page).getByRole('textbox', { name: 'Descrição' }).fill('Noite do vinho');
    await press(page, 'Salvar');
    await expect(page.getByText('Alterações salvas com sucesso!')).toBeVisible();
    // Name and date come from two different people: the page had opened the date with its old day,
    // and its save must not bring that day back.
    await expect(shown(page).getByRole('heading', { level: 1 })).toHaveText('Noite do vinho (31/12/2099)');

    await page.goBack();
    await press(page, 'Excluir Noite do vinho');
    // neither the removal nor the look whether it arrived gets an answer
    const answerAgain = await loseAnswers(page, /v1.protected.tablereservationconfig.(\d+|special-dates.*)$/);
    await page.locator('ion-alert').getByRole('button', { name: 'Excluir' }).click();
    await answer(page, 'OK');
    // From here on requests are answered again. The first removal may already have been carried
    // out, so the second try can meet a date that is gone and must still end in success.
    await answerAgain();
    await answer(page, 'Excluir');
    await expect(page.getByText('Data removida com sucesso.')).toBeVisible();
    await expect(shown(page).getByText('Noite do vinho')).toHaveCount(0);
  });
});
