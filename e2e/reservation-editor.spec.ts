/*
 * Covers making and changing reservations through the editor dialog. `startNew` opens it and picks
 * a day and an hour, `fillIn` goes on to a table and a customer, and `save` presses the button;
 * most tests then read the logged request through `isSave` and compare its body. The main cases
 * run at a wide and a narrow width, followed by special dates, slow months, self-defined hours,
 * and lastly colleagues and lost answers. The order inside the editor matters, because one choice
 * opens the next: date, hour, sector, table.
 */
import type { Locator, Page } from '@playwright/test';
import { answer, expect, inDays, loseAnswers, openFromMenu, signIn, test, type LoggedRequest } from './fixtures.ts';

/**
 * Waits for a first card, so the day shown at the start must have at least one reservation.
 */
async function openBook(page: Page): Promise<void> {
  await openFromMenu(page, 'Reservas');
  await openFromMenu(page, 'Gestor de Reservas');
  await expect(page.locator('reservation-card').first()).toBeVisible();
}

/** A new reservation, for tomorrow evening if not told; yields the editor, which asks for a table or people next. */
async function startNew(page: Page, day = inDays(1), time: string | RegExp = '19:30'): Promise<Locator> {
  await page.getByRole('button', { name: /^(Nova reserva|adicionar)$/ }).click();
  const editor = page.locator('page-modal-save-reservation');
  await expect(editor.getByText('Selecione uma data no calendário')).toBeVisible();
  // Gives a name like "sexta-feira, 14 de março". It is matched as the beginning of the label,
  // since a day's button may say more after it, for example that the date is special.
  const name = day.toLocaleDateString('pt-BR', { weekday: 'long', day: 'numeric', month: 'long' });
  await editor.getByRole('button', { name: new RegExp(`^${name}`) }).click();
  // Whatever button is named here gets pressed, so a test can also pass "Cancelar" to leave the
  // hour open.
  await page.getByRole('button', { name: time }).click();
  return editor;
}

/**
 * Enters a new customer with a name and a phone number. That is enough without a fee; a
 * reservation with one also asks for a CPF, which its test fills in itself.
 */
async function addCustomer(editor: Locator, name: string): Promise<void> {
  await editor.getByRole('button', { name: 'Novo', exact: true }).click();
  await editor.getByRole('textbox', { name: 'Nome completo' }).fill(name);
  await editor.getByRole('textbox', { name: 'Celular do cliente' }).fill('11987654321');
}

/** The hall's only table for 8, without its fee. */
async function fillIn(page: Page, customer: string): Promise<Locator> {
  const editor = await startNew(page);
  await answer(page, 'Salão');
  await answer(page, 'Mesa para 8');
  // The fee is switched on from the start for this table, so the click turns it off. Left on, the
  // save would be held up by the missing CPF.
  await editor.getByRole('checkbox', { name: 'Cobrar taxa de reserva' }).click();
  await addCustomer(editor, customer);
  return editor;
}

/**
 * Accepts both labels, so it serves new reservations and changed ones alike.
 */
const save = (page: Page) => page.getByRole('button', { name: /^(Salvar|Alterar) Reserva$/ }).click();
const saved = (page: Page) => page.getByText('Reserva salva com sucesso');
/**
 * Matching the end of the path keeps out longer ones such as `tablereservation/availability`, and
 * the method keeps out reads of the same path.
 */
const isSave = ({ method, path }: LoggedRequest) => method !== 'GET' && path.endsWith('/tablereservation');

// Registers the tests once per width. The width is part of the group's title, which keeps the
// titles distinct.
for (const width of [1280, 390]) {
  test.describe(`at ${width} pixels`, () => {
    test.use({ viewport: { width, height: 800 } });

    test('a table is reserved for a fee of its own', async ({ page, sandbox, signIn }) => {
      await signIn('atendente');
      await openBook(page);
      const editor = await startNew(page);
      await answer(page, 'Salão');
      await answer(page, 'Mesa para 8');
      await expect(editor.getByText('R$ 40,00')).toBeVisible();
      await addCustomer(editor, 'Berta Nova');
      // The first attempt is refused because a fee needs a valid CPF. Had it been sent regardless,
      // `find` below would return it, and it would lack the CPF that is compared there.
      await save(page);
      await expect(page.getByText('Informe um CPF válido')).toBeVisible();
      await editor.getByRole('textbox', { name: 'CPF' }).fill('52998224725');
      await editor.getByRole('textbox', { name: 'E-mail' }).fill('berta@exemplo.com.br');
      await editor.getByRole('button', { name: 'Alterar taxa' }).click();
      // The digits fill the amount from the cents upwards: 5500 reads as 55,00 and is sent as 55,
      // in place of the 40,00 proposed.
      await editor.getByRole('textbox', { name: 'Taxa de reserva' }).fill('5500');
      await save(page);
      await expect(saved(page)).toBeVisible();
      await expect(editor).toHaveCount(0);
      const sent = (await sandbox.requests()).find(isSave);
      expect(sent?.body).toMatchObject({
        seats: 8,
        quota: 8,
        reservationTime: '19:30',
        paymentRequired: true,
        paymentType: 'PIX',
        reservationFee: 55,
        overbooking: false,
        customerInfo: { name: 'Berta Nova', phone: '11987654321', cpf: '52998224725' },
      });
    });

    test('a refused save marks what is still to be chosen', async ({ page, signIn }) => {
      await signIn('atendente');
      await openBook(page);
      // Cancelling the choice of an hour leaves the editor with a date and nothing further. No
      // field may be marked until a save has been tried.
      const editor = await startNew(page, inDays(1), 'Cancelar');
      const missing = editor.locator('booking-fields .ion-invalid');
      await expect(missing).toHaveCount(0);
      await save(page);
      await expect(missing).toContainText('Horário');
      await expect(missing).toContainText('Campo obrigatório');
      await expect(missing).toBeInViewport({ ratio: 1 });
      await editor.getByRole('textbox', { name: 'Horário' }).click();
      await page.getByRole('button', { name: '19:30' }).click();
      // Choosing the hour leads on to the next choice, which is closed unanswered. The mark must
      // then have moved from the hour to the sector, and to that field alone.
      await answer(page, 'Fechar');
      await expect(missing).toContainText('Setor');
      await expect(missing).toHaveCount(1);
    });

    test('a reservation keeps its own table when it is changed', async ({ page, sandbox, signIn }) => {
      await signIn('atendente');
      await openBook(page);
      // The last veranda card is taken. Its sector is overbooked, so the table would not be on
      // offer to a newcomer, yet its own reservation must keep it.
      const veranda = page.locator('reservation-card').filter({ hasText: 'Varanda' }).last();
      await veranda.getByRole('button', { name: 'Opções da reserva' }).click();
      await page.getByRole('button', { name: 'Alterar reserva' }).click();
      const editor = page.locator('page-modal-save-reservation');
      await expect(editor.getByText('Reserva atual:')).toBeVisible();
      await expect(editor.getByRole('textbox', { name: 'Mesa' })).toHaveValue('Mesa para 4');
      await editor.getByRole('textbox', { name: 'Observações' }).fill('Aniversário');
      await save(page);
      await expect(saved(page)).toBeVisible();
      const sent = (await sandbox.requests()).find(isSave);
      // three are booked where there are two
      expect(sent).toMatchObject({ method: 'PUT', body: { seats: 4, description: 'Aniversário', overbooking: true } });
    });

    test('people are counted against what is free', async ({ page, sandbox, signIn }) => {
      await signIn('rede');
      // This account has several stores and must choose one before the menu can be used.
      await page.locator('page-modal-stores').getByRole('button', { name: 'Grelha da Vila' }).click();
      await openBook(page);
      const editor = await startNew(page);
      const people = editor.getByRole('textbox', { name: 'Quantidade de pessoas' });
      const warning = editor.getByText('A reserva será marcada como overbooking.');
      // The boundary from both sides: 40 places are free, so 41 people bring the warning and 40 do
      // not.
      await people.fill('41');
      await expect(warning).toBeVisible();
      await people.fill('40');
      await expect(warning).toBeHidden();
      const search = editor.getByRole('searchbox');
      await search.focus();
      // With nothing typed there are no suggestions in the way, and Tab must go from the search
      // directly to the save button.
      await search.press('Tab');
      await expect(editor.getByRole('button', { name: 'Salvar Reserva' })).toBeFocused();
      await search.fill('Ana');
      // Picking a suggestion by keyboard removes the element that had the focus, so the focus has
      // to be put back into the search field.
      await editor.getByRole('button', { name: /^Ana/ }).first().press('Enter');
      await expect(search).toBeFocused();
      await save(page);
      await expect(saved(page)).toBeVisible();
      const sent = (await sandbox.requests()).find(isSave);
      // A known customer is sent as a user with an id. Which id it is depends on the sandbox, so
      // just its type is checked.
      expect(sent?.body).toMatchObject({ quota: 40, overbooking: false, user: { id: expect.any(Number) } });
    });
  });
}

test('a special date has its own hours, sectors and fees', async ({ page, sandbox, signIn }) => {
  await signIn('atendente');
  await openBook(page);
  // Twelve days ahead lies a special date in the sandbox. It offers 20:00, has no veranda and no
  // table for 8, and asks 60,00 for a table for 4.
  const editor = await startNew(page, inDays(12), '20:00');
  await expect(page.getByRole('button', { name: 'Varanda' })).toHaveCount(0);
  await answer(page, 'Salão');
  await expect(page.getByRole('button', { name: 'Mesa para 8' })).toHaveCount(0);
  await answer(page, 'Mesa para 4');
  await expect(editor.getByText('R$ 60,00')).toBeVisible();
  await editor.getByRole('checkbox', { name: 'Cobrar taxa de reserva' }).click();
  await addCustomer(editor, 'Berta Nova');
  await save(page);
  await expect(saved(page)).toBeVisible();
  const sent = (await sandbox.requests()).find(isSave);
  expect(sent?.body).toMatchObject({ seats: 4, reservationTime: '20:00', overbooking: false });
});

test('a special date keeps its own rules when it is opened by hand, and charges nothing without a payment account', async ({
  page,
  sandbox,
  signIn,
}) => {
  await signIn('gerente');
  await openFromMenu(page, 'Reservas');
  await openFromMenu(page, 'Configurações');
  // only the special date asks for a fee
  await page.getByRole('button', { name: 'Cobrança de taxa' }).click();
  await page.getByText('Não, meu cliente').click();
  await page.getByRole('button', { name: 'Salvar' }).click();
  await page.getByRole('button', { name: 'Disponibilidade' }).click();
  const calendar = page.locator('availability-calendar-page');
  const day = inDays(12);
  // Used without `first()`, so the click requires exactly one special date in the month shown.
  // Clicking it opens the day by hand, and the mark disappears.
  const special = calendar.getByRole('button', { name: /data especial/ });
  await special.click();
  await expect(special).toHaveCount(0);
  // The account is blocked behind the page's back; the reload makes the app read its new state.
  await sandbox.control('advance', { entity: 'paymentAccount', id: 101, event: 'BLOCKED' });
  await page.reload();

  await openBook(page);
  const editor = await startNew(page, day, '20:00');
  await answer(page, 'Salão');
  await answer(page, 'Mesa para 4');
  await expect(editor.getByText('Notamos um problema na sua Conta de Pagamento')).toBeVisible();
  await addCustomer(editor, 'Berta Nova');
  await save(page);
  await expect(saved(page)).toBeVisible();
  const sent = (await sandbox.requests()).findLast(isSave);
  // The reservation must still be filed under the special date although its mark is gone. The fee
  // of that date is dropped because no payment can be taken.
  expect(sent?.body).toMatchObject({ configType: 'SPECIAL_DATE', paymentRequired: false, paymentType: null });
});

test('a day tapped while its month still loads is taken once the month is there', async ({ page, sandbox, signIn }) => {
  await signIn('atendente');
  await openBook(page);
  await page.getByRole('button', { name: /^(Nova reserva|adicionar)$/ }).click();
  const editor = page.locator('page-modal-save-reservation');
  await expect(editor.getByText('Selecione uma data no calendário')).toBeVisible();
  // These marks show that the first month has arrived. The fault may be set up only afterwards, or
  // the first month would use up one of its two delays.
  await expect(editor.getByRole('button', { name: /data especial|possui reservas/ }).first()).toBeVisible();
  await sandbox.control('fault', { path: 'tablereservation/availability', delayMs: 1500, times: 2 });
  // beyond the special dates
  await editor.getByRole('button', { name: 'Próximo mês' }).dblclick();
  await editor.getByRole('button', { name: /, 10 de/ }).click();
  await page.getByRole('button', { name: '19:30' }).click();
  await expect(editor.getByRole('textbox', { name: 'Data da reserva' })).toHaveValue(/, 10 de/);
});

test('a store that lists single hours takes a reservation at one of them', async ({ page, sandbox, signIn }) => {
  await signIn('rede');
  await page.locator('page-modal-stores').getByRole('button', { name: 'Grelha da Vila' }).click();
  await openFromMenu(page, 'Reservas');
  await openFromMenu(page, 'Configurações');
  await page.getByRole('button', { name: 'Configurações gerais' }).click();
  await page.getByText('Customizado').click();
  await page.getByRole('button', { name: 'Salvar' }).click();
  await answer(page, 'OK');
  await page.getByRole('button', { name: 'configuração rápida' }).click();
  const quick = page.locator('page-modal-reservation-hours-config');
  // The hour is set for the weekday of tomorrow, since that is the day reserved below. Case is
  // ignored because the label may begin with a capital letter.
  const weekday = inDays(1).toLocaleDateString('pt-BR', { weekday: 'long' });
  await quick.getByRole('button', { name: new RegExp(`^${weekday}`, 'i') }).click();
  // Typed as bare digits, which the field turns into 20:15.
  await quick.getByRole('textbox', { name: /^Horário/ }).fill('2015');
  await quick.getByRole('textbox', { name: /^Lugares/ }).fill('10');
  await quick.getByRole('button', { name: 'Configurar' }).click();
  await expect(quick).toHaveCount(0);
  await page.getByRole('button', { name: 'Salvar' }).click();
  await expect(page.getByText('Configurações salvas com sucesso!')).toBeVisible();

  await openFromMenu(page, 'Gestor de Reservas');
  // The label proves that hour and places arrived from the settings: 10 were entered and none is
  // taken. Four people fit, so this is no overbooking.
  const editor = await startNew(page, inDays(1), '20:15h (10 vagas restantes)');
  await editor.getByRole('textbox', { name: 'Quantidade de pessoas' }).fill('4');
  await addCustomer(editor, 'Berta Nova');
  await save(page);
  await expect(saved(page)).toBeVisible();
  const sent = (await sandbox.requests()).find(isSave);
  expect(sent?.body).toMatchObject({ quota: 4, reservationTime: '20:15', overbooking: false });
});

test.describe('in trouble', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('a table that a colleague takes meanwhile is an overbooking, for the staff to decide', async ({
    page,
    openOtherBrowser,
    sandbox,
    signIn: enter,
  }) => {
    // two people sign in
    test.slow();
    await enter('atendente');
    await openBook(page);
    // Filled in while the table is still free and left unsaved, so this editor does not know of
    // the reservation the colleague makes next.
    const editor = await fillIn(page, 'Berta Nova');
    const other = await openOtherBrowser();
    await signIn(other, 'gerente');
    await openBook(other);
    await fillIn(other, 'Caio Novo');
    await save(other);
    await expect(saved(other)).toBeVisible();
    await other.context().close();

    const warning = editor.getByText('A reserva será marcada como overbooking.');
    await expect(warning).toBeHidden();
    // This save still claims that there is room and is refused. After that the warning appears,
    // and saving a second time is the staff's deliberate choice.
    await save(page);
    await answer(page, 'OK');
    await expect(warning).toBeVisible();
    await save(page);
    await expect(saved(page)).toBeVisible();
    const sent = (await sandbox.requests()).filter(isSave);
    // In order: the colleague's save, the refused one, and the repeated one that admits the
    // overbooking. The editor must not raise the flag without having shown the warning.
    expect(sent.map(({ body }) => body['overbooking'])).toEqual([false, false, true]);
  });

  test('a reservation is made once, and changed, though the answers were lost', async ({ page, sandbox, signIn }) => {
    await signIn('atendente');
    await openBook(page);
    await fillIn(page, 'Berta Nova');
    // Hits the path of the reservations without a query, used for creating and for changing. Reads
    // that carry a query still get their answers.
    await loseAnswers(page, (url) => url.pathname.endsWith('v1/protected/tablereservation') && !url.search);
    await save(page);
    await expect(saved(page)).toBeVisible();
    expect((await sandbox.requests()).filter(isSave)).toHaveLength(1);

    const editor = page.locator('page-modal-save-reservation');
    await expect(editor).toHaveCount(0);
    // The book is moved to tomorrow, the day `fillIn` chose, to find the new card. The comma and
    // "de" around the number keep 1 from matching 11.
    await page.getByRole('button', { name: new RegExp(`, ${inDays(1).getDate()} de`) }).click();
    const made = page.locator('reservation-card').filter({ hasText: 'Berta Nova' });
    await made.getByRole('button', { name: 'Opções da reserva' }).click();
    await page.getByRole('button', { name: 'Alterar reserva' }).click();
    await page.getByRole('textbox', { name: 'Observações' }).fill('Aniversário');
    await save(page);
    await expect(editor).toHaveCount(0);
    // The note on the card shows that the change took effect, though its answer was lost like the
    // first.
    await expect(made).toContainText('Aniversário');
  });
});
