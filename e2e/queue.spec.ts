/*
 * Drives the queue screens in a browser against a sandbox backend, which the tests steer with
 * `sandbox.control` and whose received requests they read back with `sandbox.requests`. A typical
 * test signs in, runs `openQueue`, notes how long the waiting and called lists are, acts, and
 * compares the lengths afterwards, so the numbers depend on what the sandbox starts with and not
 * on fixed totals. Tests that use `loseAnswers` check that an action whose outcome is unknown is
 * neither repeated nor reported wrongly. Others open a second page or browser to show how two
 * hosts affect one another, and two deal with the panel that displays called numbers.
 */
import type { Page } from '@playwright/test';
import { answer, expect, loseAnswers, openFromMenu, signIn, skipGreeting, test } from './fixtures.ts';

/**
 * Typing for the sandbox's answer to a queue `join` event. The `uuid` is handed back as `id` when
 * a later event, such as `cancel`, is meant for the same entry. It is a type argument alone, so
 * nothing checks the shape at run time.
 */
interface Joined {
  uuid: string;
  queueNumber: string;
}

/**
 * A locator is looked up again at each use, so the same call made before and after an action sees
 * the list as it stands then. Both lists are found by their accessible names and depend on those
 * labels.
 */
const waiting = (page: Page) => page.getByRole('list', { name: 'Na fila' }).getByRole('listitem');
const called = (page: Page) => page.getByRole('list', { name: 'Chamados' }).getByRole('listitem');

/**
 * Ends by waiting for a first waiting entry, because `count()` does not wait by itself: a test
 * that counted straight after the menu clicks could read 0. It follows that the queue must not be
 * empty when this is called.
 */
async function openQueue(page: Page): Promise<void> {
  await openFromMenu(page, 'Fila de espera');
  await openFromMenu(page, 'Gestor de fila');
  await expect(waiting(page).first()).toBeVisible();
}

// The `signIn` taken from the fixtures hides the imported one inside this test. It wants just the
// account, while the imported function wants the page as well.
test('runs an evening: called, came, missed, undone', async ({ page, sandbox, signIn }) => {
  await signIn('atendente');
  await openQueue(page);
  const count = await waiting(page).count();
  const wereCalled = await called(page).count();
  // The text of the first waiting entry is kept to recognise the same entry later in the called
  // list and among the finished ones, where its position is different.
  const first = await waiting(page).first().locator('strong').innerText();

  // The delay keeps the first request open while the second click of the double click lands.
  // Without it the first answer might already be there and the clicks would count as two separate
  // calls. With 5 waiting, one call leaves 4; a second one would leave 3 and fail the count below.
  await sandbox.control('fault', { path: 'queue/next', delayMs: 500 });
  const next = page.getByRole('button', { name: 'Próximo' });
  await next.dblclick();
  await expect(page.getByText('O próximo da fila foi chamado!')).toBeVisible();
  await expect(waiting(page)).toHaveCount(count - 1);
  // A newly called entry is expected at the end of the called list, which is why the next step
  // also opens the last one.
  await expect(called(page).last()).toContainText(first);
  await expect(called(page)).toHaveCount(wereCalled + 1);

  const detail = page.getByRole('complementary', { name: 'Detalhes' });
  await called(page).last().getByRole('button').click();
  await detail.getByRole('button', { name: 'Não compareceu' }).click();
  await answer(page, 'Confirmar');
  // A customer who missed the turn leaves the called list, so its length is back to where it was
  // before the call.
  await expect(called(page)).toHaveCount(wereCalled);

  await page.getByRole('tab', { name: 'Finalizados' }).click();
  await page.getByRole('row', { name: first }).first().click();
  const dialog = page.locator('page-modal-queue-detail');
  await dialog.getByRole('button', { name: 'Mais ações' }).click();
  await page.getByRole('button', { name: 'Desfazer última ação' }).click();
  await answer(page, 'Desfazer');
  // Waits until the dialog has left the page, so that it cannot lie over the tab that is clicked
  // next.
  await expect(dialog).toHaveCount(0);
  await page.getByRole('tab', { name: 'Na fila' }).click();
  // Undoing takes back one step: the entry returns to the called list, where it was before it was
  // marked as missed, and not to the waiting list.
  await expect(called(page).filter({ hasText: first })).toBeVisible();

  // The other way to call: a chosen entry from its details instead of whoever is next. The history
  // in the same panel must then show the call.
  await waiting(page).first().getByRole('button').click();
  await detail.getByRole('button', { name: 'Chamar' }).click();
  await expect(detail.getByRole('list', { name: 'Histórico' })).toContainText('Chamado');
});

test('a customer is put into the queue once, and the entry changed, though the answers were lost', async ({
  page,
  sandbox,
  signIn,
}) => {
  await signIn('atendente');
  await openQueue(page);
  const count = await waiting(page).count();
  await page.getByRole('button', { name: 'Novo' }).click();
  const dialog = page.locator('page-modal-save-queue');
  // Saving with no customer given is refused with a message. The check for exactly one POST
  // further down also proves that this attempt sent nothing.
  await dialog.getByRole('button', { name: 'Salvar' }).click();
  await expect(page.getByText('Verifique os dados de contato do cliente')).toBeVisible();

  await dialog.getByRole('button', { name: 'Novo' }).click();
  await dialog.getByRole('textbox', { name: 'Nome completo' }).fill('Berta Nova');
  await dialog.getByRole('textbox', { name: 'País' }).click();
  await page.getByRole('searchbox', { name: 'Pesquisar' }).fill('351');
  await page.getByRole('button', { name: /Portugal/ }).click();
  // the number typed for another country goes with it
  await expect(dialog.getByRole('textbox', { name: 'País' })).toHaveValue(/351/);
  await dialog.getByRole('textbox', { name: 'Celular do cliente' }).fill('912345678');
  await dialog.getByRole('textbox', { name: 'Quantidade de pessoas' }).click();
  await answer(page, '3 pessoas');

  // Matches the path of the queue itself and, through the optional part, that of a single entry: a
  // separator and the 36 characters of a UUID, hyphens included. Requests with a query string are
  // let through, so the lists can still be read. One predicate thus covers both the creation and
  // the later change.
  await loseAnswers(page, (url) => /v1.protected.queue(.[-\w]{36})?$/.test(url.pathname) && !url.search);
  await dialog.getByRole('button', { name: 'Salvar' }).click();
  // Success has to be reported although the answer to the POST did not arrive. One more entry in
  // the list together with a single POST shows that the customer was not entered twice.
  await expect(page.getByText('Registro salvo com sucesso')).toBeVisible();
  await expect(dialog).toHaveCount(0);
  await expect(waiting(page)).toHaveCount(count + 1);
  const sent = (await sandbox.requests()).filter(({ method, path }) => method === 'POST' && path.endsWith('/queue'));
  expect(sent).toHaveLength(1);
  expect(sent[0].body).toMatchObject({ quota: 3, customerInfo: { countryPhoneCode: '351', phone: '912345678' } });
  // `toMatchObject` above tolerates additional fields, so the exact set of top-level keys is
  // compared here. Sorting makes the order in which they were sent irrelevant.
  expect(Object.keys(sent[0].body).toSorted()).toEqual(['customerInfo', 'quota', 'store']);

  // The new entry stands at the end of the waiting list. Its change goes to the entry's own path,
  // which the predicate given to `loseAnswers` covers too.
  await waiting(page).last().getByRole('button').click();
  await page.getByRole('button', { name: 'Mais ações' }).click();
  // Without `exact`, a name matches any button that merely contains the word.
  await page.getByRole('button', { name: 'Alterar', exact: true }).click();
  await dialog.getByRole('textbox', { name: 'Observação' }).fill('Aniversário');
  await dialog.getByRole('button', { name: 'Alterar', exact: true }).click();
  await expect(dialog).toHaveCount(0);
  await expect(page.getByRole('complementary', { name: 'Detalhes' })).toContainText('Aniversário');
});
// Stands at the top level and so holds for the whole file, including the tests above it. Failed
// requests make the browser log this message, which is expected wherever a test loses answers or
// provokes an error.
test.use({ expectedErrors: [/Failed to load resource/] });

test('an undoing whose answer was lost is not done a second time by mistake', async ({ page, signIn }) => {
  await signIn('atendente');
  await openQueue(page);
  await page.getByRole('tab', { name: 'Finalizados' }).click();
  // The pattern is case-sensitive, so a text like "Não compareceu" does not match it.
  const came = page.getByRole('row', { name: /Compareceu/ }).first();
  const name = await came.getByRole('cell').nth(1).innerText();
  await came.click();
  const dialog = page.locator('page-modal-queue-detail');
  await dialog.getByRole('button', { name: 'Mais ações' }).click();
  await page.getByRole('button', { name: 'Desfazer última ação' }).click();
  // Set up just before the confirmation, so that opening the entry and its menu still gets its
  // answers. The pattern is tied to the end of the address.
  await loseAnswers(page, /rollbackStatus$/);
  await answer(page, 'Desfazer');
  await expect(dialog).toHaveCount(0);
  await page.getByRole('tab', { name: 'Na fila' }).click();
  // One undoing leads from came back to called. Finding the entry here shows that a single step
  // was taken back; a repeated request would have gone for a further one.
  await expect(called(page).filter({ hasText: name })).toBeVisible();
});

test('the next one is called once, though the answer was lost', async ({ page, signIn }) => {
  await signIn('atendente');
  await openQueue(page);
  const count = await waiting(page).count();
  // The call reaches the sandbox and takes effect there, but the page does not learn of it. With 5
  // waiting, the list must settle at 4; calling again to be sure would make it 3.
  await loseAnswers(page, /queue\/next/);
  await page.getByRole('button', { name: 'Próximo' }).click();
  await expect(page.getByText('O próximo da fila foi chamado!')).toBeVisible();
  await expect(waiting(page)).toHaveCount(count - 1);
});

test('nobody is told to call again while it is unknown whether the next one was called', async ({ page, signIn }) => {
  await signIn('atendente');
  await openQueue(page);
  const count = await waiting(page).count();
  await loseAnswers(page, /queue\/next/);
  // Losing the reads of the waiting list as well takes away the means of finding out whether the
  // call went through. The returned function lifts this second block alone; the one on
  // `queue/next` stays.
  const letThrough = await loseAnswers(page, /status=IN_QUEUE/);
  await page.getByRole('button', { name: 'Próximo' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Atualize a lista e confira antes de chamar novamente');
  // An absence check passes at once if nothing is there yet, so it has to come after the alert was
  // seen. The alert must ask for a look at the list first, and no other text may invite a blind
  // retry.
  await expect(page.getByText(/falha.*tente novamente/)).toHaveCount(0);
  // The list must be readable again before the retry button is pressed. That retry is expected to
  // reload, not to call: the count ends at one less, from the call made at the start.
  await letThrough();
  await answer(page, 'OK');
  await page.getByRole('button', { name: 'Tentar novamente' }).click();
  await expect(waiting(page)).toHaveCount(count - 1);
});

test('a called customer stays in hand until he came', async ({ page, sandbox, signIn }) => {
  await signIn('atendente');
  await openQueue(page);
  const detail = page.getByRole('complementary', { name: 'Detalhes' });
  await called(page).first().getByRole('button').click();
  // The test relies on this fault being used up by the first confirmation, since the second
  // attempt below succeeds without the fault being lifted.
  await sandbox.control('fault', { path: '/confirm', status: 500 });
  await detail.getByRole('button', { name: 'Confirmar presença' }).click();
  await answer(page, 'OK');
  // The wait is started before the click and awaited after it; started later, it could miss a
  // quick response. Once the list has been read again, the customer picked earlier must still be
  // open in the details, so that the confirmation can be repeated for the right person.
  const reload = page.waitForResponse(/status=IN_QUEUE/);
  await page.getByRole('button', { name: 'Próximo' }).click();
  await reload;
  await detail.getByRole('button', { name: 'Confirmar presença' }).click();
  await expect(page.getByText('Ação realizada com sucesso')).toBeVisible();
  // After the confirmation has gone through, the panel lets go of the customer and asks for a new
  // selection.
  await expect(detail).toContainText('Selecione um item da lista');
});

test('who has no phone is said to have none', async ({ page, sandbox, signIn }) => {
  // Joins before the page is opened, so the entry is in the list from its first load and stands
  // last. The test depends on this sandbox customer having no phone number.
  await sandbox.control('advance', { entity: 'queue', event: 'join', customerId: 80_059 });
  await signIn('atendente');
  await openQueue(page);
  await waiting(page).last().getByRole('button').click();
  for (const option of ['Entrar em contato', 'Reenviar link']) {
    await page.getByRole('button', { name: 'WhatsApp', exact: true }).click();
    await page.getByRole('button', { name: option }).click();
    await expect(page.getByText('O cliente não tem telefone cadastrado')).toBeVisible();
    // The message has to be gone before the second option is tried. Otherwise the one left over
    // from the first option would satisfy the check and the second would go untested.
    await expect(page.getByText('O cliente não tem telefone cadastrado')).toHaveCount(0);
  }
});

test("an entry's change leaves a colleague's, and is refused once the turn is over", async ({
  page,
  context,
  sandbox,
  signIn,
}) => {
  await signIn('atendente');
  // The entry is added before either page shows the queue, so it is the last one in both. Its
  // `uuid` is kept for the cancellation near the end.
  const { uuid } = await sandbox.control<Joined>('advance', { entity: 'queue', event: 'join', people: 2 });
  await openQueue(page);
  // A page in the same context shares cookies and local storage, so the colleague needs no sign-in
  // of its own.
  const colleague = await context.newPage();
  await skipGreeting(colleague);
  await colleague.goto('/');
  await openQueue(colleague);
  const openEditor = async (window: Page) => {
    await window.getByRole('button', { name: 'Mais ações' }).click();
    await window.getByRole('button', { name: 'Alterar', exact: true }).click();
    return window.locator('page-modal-save-queue');
  };
  for (const window of [page, colleague]) {
    await waiting(window).last().getByRole('button').click();
  }
  // Both editors are opened before either saves. This one therefore still holds the entry as it
  // was before the colleague's note and call.
  const own = await openEditor(page);
  const other = await openEditor(colleague);
  await other.getByRole('textbox', { name: 'Observação' }).fill('Aniversário');
  await other.getByRole('button', { name: 'Alterar' }).click();
  await colleague.getByRole('complementary', { name: 'Detalhes' }).getByRole('button', { name: 'Chamar' }).click();
  await expect(colleague.getByText('O cliente foi chamado')).toBeVisible();

  // Works through `own`, a locator that is resolved anew at each step, so it also serves for the
  // editor opened a second time below.
  const choosePeople = async (people: string) => {
    await own.getByRole('textbox', { name: 'Quantidade de pessoas' }).click();
    await answer(page, people);
    await own.getByRole('button', { name: 'Alterar' }).click();
  };
  await choosePeople('5 pessoas');
  await expect(own).toHaveCount(0);
  // The colleague's change was sent earlier, so the search runs from the end to find the one made
  // by `own`.
  const saved = (await sandbox.requests()).findLast(({ method }) => method === 'PUT');
  // Just the number of people was changed in this editor. The note and the called status came from
  // the colleague after it was opened, so finding all three in the body shows that the change was
  // merged and did not overwrite the entry with old values.
  expect(saved?.body).toMatchObject({ quota: 5, observation: 'Aniversário', status: 'NOTIFIED' });

  await openEditor(page);
  // Cancelled after the editor was opened, so the refusal has to come at the time of saving.
  await sandbox.control('advance', { entity: 'queue', id: uuid, event: 'cancel' });
  await choosePeople('6 pessoas');
  await expect(page.getByText('Este cliente não está mais na fila.')).toBeVisible();
});

test.describe('on phones', () => {
  // At this width the details are looked for in a dialog, whereas the wide tests find them in a
  // panel beside the list.
  test.use({ viewport: { width: 390, height: 800 } });

  test('an entry shows how it stands after a refused action', async ({ page, sandbox, signIn }) => {
    await signIn('atendente');
    const { uuid } = await sandbox.control<Joined>('advance', { entity: 'queue', event: 'join' });
    await openQueue(page);
    await waiting(page).last().getByRole('button').click();
    // The customer cancels while the entry is already open, so the page still offers to call.
    // After the refusal the same dialog must show the cancellation and drop the button.
    await sandbox.control('advance', { entity: 'queue', id: uuid, event: 'cancel' });
    const dialog = page.locator('page-modal-queue-detail');
    await dialog.getByRole('button', { name: 'Chamar' }).click();
    await answer(page, 'OK');
    await expect(dialog).toContainText('Cancelado pelo cliente');
    await expect(dialog.getByRole('button', { name: 'Chamar' })).toHaveCount(0);
  });
});

// The fixture is renamed to `enter` so that the imported `signIn`, which accepts a page, stays
// reachable for the second browser.
test('two hosts agree after a refresh', async ({ page, openOtherBrowser, sandbox, signIn: enter }) => {
  await enter('atendente');
  await openQueue(page);
  const count = await waiting(page).count();
  const other = await openOtherBrowser();
  await signIn(other, 'gerente');
  // Changing the hash switches the route inside the running app, without loading the document
  // again.
  await other.evaluate(() => (location.hash = '#/queue'));
  await expect(waiting(other)).toHaveCount(count);

  await sandbox.control<Joined>('advance', { entity: 'queue', event: 'join', people: 4 });
  await other.getByRole('button', { name: 'Próximo' }).click();
  // One joins and one is called, so the length is as before: 5, then 6, then 5. The first browser
  // has seen neither event at this point.
  await expect(waiting(other)).toHaveCount(count);
  // the first one is called already: the other host hears of it, and sees how it stands
  await waiting(page).first().getByRole('button').click();
  await page.getByRole('button', { name: 'Chamar' }).click();
  // Leaving the tab and coming back brings the list up to date before the next call. That call
  // then takes the number to one below the start: 5 + 1 - 1 - 1 = 4.
  await page.getByRole('tab', { name: 'Finalizados' }).click();
  await page.getByRole('tab', { name: 'Na fila' }).click();
  await page.getByRole('button', { name: 'Próximo' }).click();
  await expect(waiting(page)).toHaveCount(count - 1);
  await other.context().close();
});

test('a store sets its queue up, and the panel shows its numbers to whoever passes', async ({ page, sandbox, signIn }) => {
  await signIn('gerente');
  await openFromMenu(page, 'Fila de espera');
  await page.getByRole('button', { name: 'Configurações' }).first().click();
  await expect(page.getByRole('heading', { name: 'Configurações de fila' })).toBeVisible();
  await page.getByRole('button', { name: 'Aumentar: Limite de lugares' }).click();
  await page.getByRole('radiogroup', { name: 'Campo onde' }).getByText('Ativo', { exact: true }).click();
  await page.getByRole('button', { name: 'Salvar' }).click();
  await expect(page.getByText('Configurações salvas com sucesso!')).toBeVisible();
  await expect(waiting(page).first()).toBeVisible();
  // The newest request that is not a read is the save. A single press on the limit must have
  // brought it to 7.
  const saved = (await sandbox.requests()).findLast(({ method }) => method !== 'GET');
  expect(saved?.body).toMatchObject({ quotaLimitSelfService: 7, enableCustomerNotes: true, status: 'ACTIVE' });

  // Waiting for the popup begins before the click that opens it, so the event cannot be missed.
  const address = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Painel de senha' }).click();
  const { hash } = new URL((await address).url());
  // With cookies and local storage emptied, the panel has to work from its address alone, without
  // a signed-in user.
  await page.context().clearCookies();
  await page.evaluate(() => localStorage.clear());
  // a start of its own, as on the screen in the store
  await page.goto('about:blank');
  // Going straight to an address that differs just in its hash would not reload the document, and
  // the app would go on with what it held in memory. The blank page in between forces a real
  // start.
  await page.goto(`/${hash}`);
  await expect(page.getByRole('heading', { name: 'CHAMADO' })).toBeVisible();
  // The list stops at ten entries; the remainder is summed up in the line checked next.
  await expect(page.locator('.waiting li')).toHaveCount(10);
  await expect(page.getByText(/Mais \d+ na fila/)).toBeVisible();
  await expect(page.getByRole('navigation')).toBeHidden();
  for (const [width, height] of [
    [1024, 768],
    [768, 1024],
    [3840, 2160],
  ] as const) {
    await page.setViewportSize({ width, height });
    const bursting = page.locator('passwords-page li').filter({ visible: true });
    // Polled because the layout settles some time after the resize. A row counts as bursting when
    // its content is more than one pixel taller than the row, which leaves room for rounding.
    await expect
      .poll(() =>
        bursting.evaluateAll((rows) => rows.filter(({ scrollHeight, clientHeight }) => scrollHeight > clientHeight + 1).length),
      )
      .toBe(0);
    await expect(page.getByText(/Mais \d+ na fila/)).toBeInViewport({ ratio: 1 });
  }
});

test('the panel has room for many called numbers, and hides no heading when the connection is gone', async ({
  page,
  context,
}) => {
  // Twelve called numbers, from 888 down to 877. They are served by the route below, so the panel
  // needs neither a sign-in nor sandbox data.
  const called = Array.from({ length: 12 }, (_, index) => ({ password: `${888 - index}`, name: 'Ana', status: 'NOTIFIED' }));
  await page.route('**/public/display/**', (route) => route.fulfill({ json: called }));
  await page.goto('/#/panel/store/QUEUE');
  // The third value is how many called numbers must fit on the screen. In landscape, 9 picks index
  // 8 and so the number 880; in portrait, 8 picks 881.
  for (const [width, height, rows] of [
    [1920, 1080, 9],
    [1080, 1920, 8],
  ] as const) {
    await page.setViewportSize({ width, height });
    await expect(page.getByRole('listitem').filter({ hasText: called[rows - 1].password })).toBeInViewport({ ratio: 0.98 });
  }
  await context.setOffline(true);
  const strip = page.getByText('Sem conexão com a internet');
  await expect(strip).toBeVisible();
  // `boundingBox` gives null for an element that is not visible; the check just before is what
  // justifies the assertion.
  const { y, height } = (await strip.boundingBox())!;
  expect(height).toBeGreaterThan(40);
  // The heading must begin where the strip ends or lower, with one pixel allowed for rounding: a
  // strip at 0 with a height of 48 asks for 47 or more. A heading without a box gives undefined
  // and fails too.
  expect((await page.getByRole('heading', { name: 'CHAMADO' }).boundingBox())?.y).toBeGreaterThanOrEqual(y + height - 1);
});

test("a save of the queue's settings leaves what a colleague changed meanwhile", async ({ page, context, sandbox, signIn }) => {
  await signIn('gerente');
  const colleague = await context.newPage();
  await skipGreeting(colleague);
  await colleague.goto('/');
  // Both forms are loaded before either is saved, so the first page keeps the old limit on its
  // screen. An enabled save button is taken as the sign that a form is ready.
  for (const window of [page, colleague]) {
    await openFromMenu(window, 'Fila de espera');
    await window.getByRole('button', { name: 'Configurações' }).first().click();
    await expect(window.getByRole('button', { name: 'Salvar' })).toBeEnabled();
  }
  await colleague.getByRole('button', { name: 'Aumentar: Limite de lugares' }).click();
  await colleague.getByRole('button', { name: 'Salvar' }).click();
  await expect(colleague.getByText('Configurações salvas com sucesso!')).toBeVisible();
  await page.getByRole('radiogroup', { name: 'Campo onde' }).getByText('Inativo', { exact: true }).click();
  await page.getByRole('button', { name: 'Salvar' }).click();
  await expect(page.getByText('Configurações salvas com sucesso!')).toBeVisible();
  const saved = (await sandbox.requests()).findLast(({ method }) => method !== 'GET');
  // This page changed the notes field alone. The limit of 7 is the colleague's, and its presence
  // in the body shows that the outdated value in this form was not written back.
  expect(saved?.body).toMatchObject({ quotaLimitSelfService: 7, enableCustomerNotes: false, status: 'ACTIVE' });
});
