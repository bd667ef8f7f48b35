/*
 * Plays two people who edit the same store at once. The page reads its data and gets an unsaved
 * change, then a second caller, made by joinAs, writes to the same endpoints directly, and only
 * then is the page saved. That order matters, since a colleague who wrote before the page had read
 * would cause no conflict. Changes to different parts must both survive, while for a day that both
 * have changed the page must warn before it overwrites.
 */
import type { Locator, Page } from '@playwright/test';
import { answer, expect, type Sandbox, test } from './fixtures.ts';

/**
 * The result type is the caller's claim about the answer; nothing checks it at run time.
 */
type Call = <T>(method: string, path: string, body?: object) => Promise<T>;

/** Somebody in another window, who saves what the console on screen has read before. */
async function joinAs(sandbox: Sandbox): Promise<Call> {
  // Borrows the credentials of the latest request that carried a bearer token. The page must
  // therefore have made such a request already, or the destructuring throws; the sign-in before
  // each test sees to that.
  const { headers } = (await sandbox.requests()).findLast(({ headers }) => headers['authorization']?.startsWith('Bearer'))!;
  return async (method, path, body) => {
    const response = await fetch(`${sandbox.url}/api/${path}`, {
      method,
      headers: {
        Authorization: headers['authorization'],
        'X-Api-Key': headers['x-api-key'],
        'Content-Type': 'application/json',
      },
      body: body && JSON.stringify(body),
    });
    expect(response.ok, path).toBe(true);
    // Read as text first, because parsing an empty body as JSON would throw. An empty answer
    // yields undefined.
    const text = await response.text();
    return text ? JSON.parse(text) : undefined;
  };
}

/**
 * Serves two endpoints: weekly hours fill schedules, scheduled orders fill hourList. Days count
 * from 1 for Sunday, so 2 is Monday and 3 is Tuesday.
 */
interface Day {
  idDayOfWeek: number;
  schedules?: object[];
  hourList?: { initialTime: string; quantity: number | null }[];
}

const save = (within: Page | Locator): Promise<void> => within.getByRole('button', { name: 'Salvar' }).click();
/**
 * Waits for a heading so that the app is running before the address changes. Setting the hash
 * moves within the app without reloading it. The value is passed as an argument because the inner
 * function runs in the browser and can't see variables of the test.
 */
const goTo = async (page: Page, hash: string): Promise<void> => {
  await expect(page.getByRole('heading', { level: 1 }).first()).toBeVisible();
  await page.evaluate((hash) => (location.hash = hash), hash);
};

test.beforeEach(({ signIn }) => signIn('gerente'));

test('the weekly hours keep the days that a colleague has changed meanwhile', async ({ page, sandbox }) => {
  const HOURS = 'v1/public/businesshours?establishmentId=101';
  // Stored before the page is opened, to keep the hint from appearing over the form.
  await page.evaluate(() => localStorage.setItem('not_show_again_configure_business_hours_hint-101', 'true'));
  await goTo(page, '#/store-details?segment=business-hour');
  // while the store is read the page takes no press
  await expect(page.getByRole('heading', { name: 'Identidade' })).toBeVisible();
  await page.getByRole('tab', { name: 'Horários' }).click();
  const hours = page.locator('hours-view');
  await hours.getByRole('textbox', { name: 'Terça-feira, início' }).fill('10:00');

  const colleague = await joinAs(sandbox);
  const { businessHours } = await colleague<{ businessHours: Day[] }>('GET', HOURS);
  // The colleague closes Monday while the page holds an unsaved start for Tuesday.
  const week = businessHours.filter(({ idDayOfWeek }) => idDayOfWeek !== 2);
  await colleague('POST', 'v1/protected/businesshours', { establishmentId: 101, businessHours: week });

  await save(hours);
  await expect(page.getByText('Horários de funcionamento salvos.')).toBeVisible();
  await expect(hours.getByRole('checkbox', { name: 'Segunda-feira' })).not.toBeChecked();
  const stored = (await colleague<{ businessHours: Day[] }>('GET', HOURS)).businessHours;
  // Monday stays closed although the page had read it as open. With it gone, index 1 is Tuesday,
  // which has the start typed on the page and its old end.
  expect(stored.map(({ idDayOfWeek }) => idDayOfWeek)).toEqual([1, 3, 4, 5, 6, 7]);
  expect(stored[1].schedules).toEqual([{ from: '10:00', to: '00:00' }]);

  // of the same day nothing is taken back unknowingly
  await hours.getByRole('textbox', { name: 'Terça-feira, fim' }).fill('22:00');
  // This time both touch Tuesday: the page has a new end of 22:00, the colleague a start of 09:00.
  const earlier = stored.map((day) => (day.idDayOfWeek === 3 ? { ...day, schedules: [{ from: '09:00', to: '00:00' }] } : day));
  await colleague('POST', 'v1/protected/businesshours', { establishmentId: 101, businessHours: earlier });
  const readTuesday = async () => (await colleague<{ businessHours: Day[] }>('GET', HOURS)).businessHours[1].schedules;
  await save(hours);
  await expect(page.getByText('Outra pessoa alterou estes horários enquanto isso: Terça-feira.')).toBeVisible();
  await answer(page, 'OK');
  // The first save must only warn and leave the colleague's 09:00 in place. Saving again after the
  // warning counts as consent and stores 10:00 to 22:00.
  expect(await readTuesday()).toEqual([{ from: '09:00', to: '00:00' }]);
  await save(hours);
  await expect.poll(readTuesday).toEqual([{ from: '10:00', to: '22:00' }]);
});

test('scheduled orders keep the hours and the rules that a colleague has changed meanwhile', async ({ page, sandbox }) => {
  const HOURS = 'v1/protected/orderreservationhours';
  const RULES = 'v1/protected/orderreservationconfig';
  const colleague = await joinAs(sandbox);
  const readWeek = () => colleague<{ daysList: Day[] }>('GET', `${HOURS}?storeId=101`);
  // Rewrites the whole week with one quantity for all hours; null also lifts the daily limit.
  // Without a closed day the filter drops nothing, since no day's number equals undefined.
  const saveWeek = async (quantity: number | null, closed?: number) => {
    const days = (await readWeek()).daysList.filter(({ idDayOfWeek }) => idDayOfWeek !== closed);
    const daysList = days.map((day) => ({ ...day, hourList: day.hourList?.map((hour) => ({ ...hour, quantity })) }));
    await colleague('POST', HOURS, { storeId: 101, limitOrdersByDay: quantity !== null, daysList });
  };
  // Puts the week into a known state without quantities before the page reads it.
  await saveWeek(null);
  await goTo(page, '#/order-reservation-second-step');
  const sunday = page.getByRole('textbox', { name: 'Horário: Domingo' }).first();
  // Waits for the stored time, as a reading that finished after the typing could replace it.
  await expect(sunday).toHaveValue('12:00');
  await sunday.fill('1115');
  // While Sunday is being edited, the colleague limits all hours to 4 and closes Tuesday. The save
  // then meets a limit for which the page's own Sunday has no numbers.
  await saveWeek(4, 3);
  await save(page);
  // the changed day has no quantities yet
  await expect(page.getByText('Informe o horário e quantidade para Domingo')).toBeVisible();
  // The list is taken at once, without waiting for fields to appear, so the message above has to
  // be seen first.
  for (const quantity of await page.getByRole('textbox', { name: 'Qtde: Domingo' }).all()) {
    await quantity.fill('7');
  }
  await save(page);
  await expect(page.getByText('Configurações salvas com sucesso!')).toBeVisible();
  const stored = (await readWeek()).daysList;
  expect(stored.map(({ idDayOfWeek }) => idDayOfWeek)).toEqual([1, 4, 5, 6, 7]);
  // Sunday keeps the page's time with the 7 just entered, and the next open day has the
  // colleague's 4. The empty objects hold the places of the other days, as the lengths must agree.
  expect(stored.map(({ hourList }) => hourList?.[0])).toMatchObject([
    { initialTime: '11:15', quantity: 7 },
    { quantity: 4 },
    {},
    {},
    {},
  ]);

  await goTo(page, '#/order-reservation-second-step');
  await expect(sunday).toHaveValue('11:15');
  await sunday.fill('1130');
  // Writes 9 into Sunday too, which the page has also changed, so Sunday alone is named in the
  // warning. After the second save it has the page's 7 again and the next day keeps 9.
  await saveWeek(9);
  await save(page);
  await expect(page.getByText('Outra pessoa alterou estes horários enquanto isso: Domingo.')).toBeVisible();
  await answer(page, 'OK');
  await save(page);
  const readFirst = async () => (await readWeek()).daysList.map(({ hourList }) => hourList?.[0]);
  await expect.poll(readFirst).toMatchObject([{ initialTime: '11:30', quantity: 7 }, { quantity: 9 }, {}, {}, {}]);

  await goTo(page, '#/order-reservation-first-step');
  const time = page.getByRole('textbox', { name: 'Tempo' });
  await expect(time).toHaveValue('2');
  await time.fill('5');
  const readRules = () => colleague<object>('GET', 'v1/public/orderreservationconfig?storeId=101&type=DELIVERY');
  // Sends the rules as stored, with one value changed, so the time in advance is still the old 2.
  // The page changes only that one, and the result must join its 5 with the colleague's 55.
  await colleague('PUT', RULES, { ...(await readRules()), delayToDelivery: 55 });
  await save(page);
  await expect.poll(readRules).toMatchObject({ timeInAdvance: 5, delayToDelivery: 55 });
  await expect(page.getByText('55 minutos')).toBeVisible();
});

test('kinds of orders that a colleague has switched off stay off, and are seen to', async ({ page, sandbox }) => {
  await goTo(page, '#/orders-config');
  // Narrows the search to the section that takes input, since an inert one can be in the page at
  // the same time.
  const view = page.locator('section:not([inert])');
  await view.getByRole('checkbox', { name: /Pedidos na mesa/ }).click();
  const colleague = await joinAs(sandbox);
  const store = await colleague<object>('GET', 'v1/protected/stores/101');
  // The colleague's copy still has orders at the table switched on, as the page hasn't saved yet.
  // Both kinds must end up off.
  await colleague('PUT', 'v1/protected/stores/businessModel', { ...store, offerPickup: false });
  await save(view);
  await expect(page.getByText('Dados atualizados com sucesso!')).toBeVisible();
  await expect(view.getByRole('checkbox', { name: /retirar no local/ })).not.toBeChecked();
  expect(await colleague('GET', 'v1/protected/stores/101')).toMatchObject({ offerPickup: false, optionForHere: false });
});

test('payment settings keep what a colleague has switched off meanwhile', async ({ page, sandbox }) => {
  const METHODS = 'v1/protected/stores/101/paymentMethod';
  await goTo(page, '#/orders-config');
  await page.getByRole('tab', { name: 'Pagamento' }).click();
  const view = page.locator('section:not([inert])');
  await view.getByRole('switch', { name: 'Dinheiro' }).click();
  const colleague = await joinAs(sandbox);
  interface Method {
    type: string;
    accepted: boolean;
    brands: string[];
  }
  const read = () => colleague<Record<'online' | 'local', Method[]>>('GET', METHODS);
  const { online, local } = await read();
  // Switches debit off and leaves the rest as stored. Together with the cash switched off on the
  // page, two methods are missing from the list expected below.
  const withoutDebit = local.map((method) => ({ ...method, accepted: method.accepted && method.type !== 'LOCAL_DEBIT_CARD' }));
  await colleague('PUT', METHODS, { online, local: withoutDebit });
  // Online payment is written through another endpoint than the methods, so the page has to
  // reconcile both when it saves.
  await colleague('PUT', 'v1/protected/stores/businessModelPayment', { id: 101, allowOnlinePayment: false, allowPayLater: true });
  await save(view);
  await expect(page.getByText('Dados atualizados com sucesso!')).toBeVisible();
  await expect(view.getByRole('checkbox', { name: /pagamento online/ })).not.toBeChecked();
  await expect(view.getByRole('switch', { name: 'Cartão de débito' })).not.toBeChecked();
  const accepted = (await read()).local.filter(({ accepted }) => accepted).map(({ type }) => type);
  expect(accepted).toEqual(['LOCAL_CREDIT_CARD', 'LOCAL_MEAL_TICKET', 'LOCAL_PIX']);
  expect(await colleague('GET', 'v1/protected/stores/101')).toMatchObject({ allowOnlinePayment: false, allowPayLater: true });
});

test('of the channels that two people choose, one stays on', async ({ page, sandbox }) => {
  await goTo(page, '#/notification-config');
  const box = (name: string) => page.getByRole('checkbox', { name });
  await expect(box('SMS')).toBeChecked();
  // Leaving out SMS is allowed while manual WhatsApp is on. The colleague switches that off, so
  // the two choices together would leave no channel, and the save must be refused.
  await box('SMS').click();
  const colleague = await joinAs(sandbox);
  const manual = { type: 'STORE', referenceId: 101, key: 'WHATSAPP_NOTIFICATION_MANUAL', value: 'false' };
  await colleague('POST', 'v1/protected/params', [manual]);
  await save(page);
  await expect(page.getByText('Selecione ao menos uma opção')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await box('WhatsApp Automático').click();
  await save(page);
  await expect(page.getByText('Configurações atualizadas com sucesso!')).toBeVisible();
  expect(await colleague('GET', 'v1/protected/stores/101')).toMatchObject({ notificationParams: ['WHATSAPP_AUTO'] });
});
