/*
 * Checks the landing page after sign-in: the button for the store's status, the tour and
 * pendencies of a new store, the cards of each role and the charts. Loops repeat the first tests
 * for two window sizes and the card test for three roles. Failures come from `sandbox.control`,
 * `loseAnswers` or `page.route`, set before the step that has to meet them, so their place in a
 * test matters. The tests about an incomplete store count requests to tell whether its automatic
 * pause was tried again.
 */
import type { Page } from '@playwright/test';
import { answer, expect, loseAnswers, test } from './fixtures.ts';

const statusOf = (page: Page) => page.locator('status-button');
/**
 * Needs the popover that the status button opens, which is why each choice below is preceded by a
 * click on that button.
 */
const choose = (page: Page, name: string) => page.locator('popover-component').getByRole('button', { name }).click();

for (const [device, viewport] of [
  ['a phone', { width: 390, height: 800 }],
  ['a desktop', { width: 1280, height: 800 }],
] as const) {
  test.describe(`on ${device}`, () => {
    // Covers responses with an error status as well as the request that `loseAnswers` aborts; the
    // browser logs both with these words.
    test.use({ viewport, expectedErrors: [/Failed to load resource/] });

    test('a manager opens, closes and pauses the store, whatever fails on the way', async ({ page, signIn, sandbox }) => {
      await signIn('gerente');
      await expect(statusOf(page)).toContainText('horário automático');
      await statusOf(page).getByRole('button').click();
      // it closes, but the answer gets lost
      await loseAnswers(page, /stores.close/);
      await choose(page, 'Fechar mais cedo');
      await answer(page, 'Fechar loja');
      await expect(statusOf(page)).toContainText(/Fechado\s*manualmente/);
      await statusOf(page).getByRole('button').click();
      // Meets the first attempt alone: after the message is answered, the same choice opens the
      // store.
      await sandbox.control('fault', { path: 'stores/open', status: 500 });
      await choose(page, 'Abrir');
      await answer(page, 'OK');
      await statusOf(page).getByRole('button').click();
      await choose(page, 'Abrir');
      await expect(statusOf(page)).toContainText(/Aberto\s*manualmente/);

      await statusOf(page).getByRole('button').click();
      await choose(page, 'Pausar');
      await sandbox.control('fault', { path: 'changestatus', status: 504 });
      const question = page.getByRole('alertdialog', { name: 'Pausar' });
      // Clicked directly and not through `answer`, which waits for the question to go. After the
      // failed call the question stays, and the second click below uses it again.
      await question.getByRole('button', { name: 'Pausar' }).click();
      await answer(page, 'OK');
      await question.getByRole('button', { name: 'Pausar' }).click();
      await expect(statusOf(page)).toContainText('Pausado');
      await sandbox.control('fault', { path: 'changestatus', status: 500 });
      await page.getByRole('button', { name: 'Voltar operação' }).click();
      await answer(page, 'OK');
      await page.getByRole('button', { name: 'Voltar operação' }).click();
      await expect(statusOf(page)).toContainText('Aberto');
    });

    test.describe('a new store', () => {
      // With 'tour' the device knows the release notes of this version but has not run the tour
      // yet.
      test.use({ scenario: 'empty', greeting: 'tour' });

      test('is welcomed on its landing page alone', async ({ page, signIn }) => {
        await signIn('gerente');
        await expect(page.getByRole('button', { name: 'Começar' })).toBeVisible();
        // as a notification does
        await page.evaluate(() => (location.hash = '#/help'));
        await page.getByRole('button', { name: 'Para que serve a carteira?' }).click();
        await expect(page.getByText('consumindo o saldo da sua carteira')).toBeVisible();
        await expect(page.locator('popover-tour-component')).toHaveCount(0);
      });

      test('is led from its first sign-in to being published', async ({ page, signIn, sandbox }) => {
        await signIn('gerente');
        await page.getByRole('button', { name: 'Começar' }).click();
        const step = page.locator('popover-tour-component');
        await expect(step).toContainText('resolva todas as pendências');
        // Measured together, so that both boxes belong to the same layout.
        const [popover, card] = await Promise.all([step.boundingBox(), page.locator('#card-pendencies').boundingBox()]);
        // The step has to end above the card: one that starts at 100 and is 200 high needs a card
        // at 300 or lower.
        expect((popover?.y ?? 0) + (popover?.height ?? 0)).toBeLessThanOrEqual(card?.y ?? 0);
        await step.getByRole('button', { name: 'Próximo' }).click();
        await step.getByRole('button', { name: 'Ok, vamos lá!' }).click();
        await expect(step).toHaveCount(0);

        await statusOf(page).getByRole('button').click();
        // A store not yet published gets a message here and not the choices of the popover.
        await answer(page, 'OK');
        const pendencies = page.locator('pendencies-card');
        const reservations = pendencies.getByRole('listitem').filter({ hasText: 'Reservas de mesa' });
        await reservations.getByRole('button', { name: 'Resolver' }).click();
        await expect(page.getByText('Configure primeiro o horário de funcionamento')).toBeVisible();
        await reservations.getByRole('button', { name: 'Não usar agora' }).click();
        await answer(page, 'Ignorar');
        // The locator is evaluated anew each time, so this sees the entry leave the list once it
        // is ignored.
        await expect(reservations).toHaveCount(0);
        await pendencies.getByRole('button', { name: 'Resolver Modelo de negócio' }).click();
        await expect(page.locator('business-card')).toBeInViewport();
        await page.goBack();

        // the rest is set up elsewhere
        await page.route(/establishmentPendings/, (route) => route.fulfill({ json: [] }));
        // The empty answer takes effect with the next request for pendencies, which loading the
        // page again brings about.
        await page.reload();
        await expect(page.getByText('pronto para ser publicado')).toContainText('Gostaria de publicá-lo agora?');
        await page.getByRole('button', { name: 'Publicar', exact: true }).click();
        await answer(page, 'Publicar');
        await expect(page.getByText('Estabelecimento publicado com sucesso!')).toBeVisible();
        await expect(statusOf(page)).toContainText(/Aberto|Fechado/);
        const sent = await sandbox.requests();
        // Compares the whole list: publishing is the only change of status in this test, and
        // neither the tour nor the ignored pendency may have sent one.
        expect(sent.filter(({ path }) => path.endsWith('changestatus')).map(({ body }) => body['status'])).toEqual(['ACTIVE']);
      });
    });
  });
}

/**
 * The keys are those of the expected counts below; the values are looked up inside `home-page`.
 */
const CARDS = {
  balances: 'balance-card',
  reservations: 'reservations-card',
  ratings: 'rating-card',
  details: '.store ion-button',
};
for (const [user, expected] of [
  ['gerente', { balances: 3, reservations: 1, ratings: 1, details: 1 }],
  ['atendente', { balances: 1, reservations: 1, ratings: 1, details: 0 }],
  ['cozinha', { balances: 0, reservations: 0, ratings: 0, details: 0 }],
] as const) {
  test(`${user} sees the cards of that role`, async ({ page, signIn }) => {
    await signIn(user);
    // A count of 0 also holds on a page that is still blank, so something that every role sees is
    // awaited first.
    await expect(page.locator('public-link')).toContainText('Sua Loja Digital');
    for (const [name, selector] of Object.entries(CARDS)) {
      await expect(page.locator(`home-page ${selector}`), name).toHaveCount(expected[name as keyof typeof expected]);
    }
    await expect(statusOf(page)).toBeVisible();
  });
}

test.describe('when something fails', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('the other cards are there, and it is no store without money', async ({ page, signIn, sandbox }) => {
    // Set ahead of the sign-in, because the landing page asks for all of these as soon as it
    // opens.
    for (const path of ['payment-accounts/balance', 'tablereservation/summary', 'establishmentPendings', 'dashboard/billing']) {
      await sandbox.control('fault', { path, status: 500 });
    }
    await signIn('gerente');
    await answer(page, 'OK');
    // A list of patterns is matched against the cards in order, one for each. Amounts that could
    // not be read show a dash, and the third card keeps its own amount.
    await expect(page.locator('balance-card')).toContainText([/disponível\s*–/, /receber\s*–/, /R\$ 37,40/]);
    await expect(page.locator('recent-charts-card')).toContainText(/Faturamento\s*–/);
    await expect(page.locator('reservations-card')).not.toContainText('Você possui');
    // The fault was used up by the first read, so this one succeeds and the text missing above
    // appears.
    await page.getByRole('button', { name: 'Atualizar reservas' }).click();
    await expect(page.locator('reservations-card')).toContainText('Você possui');
  });

  test('an accepted pause shows although the store can not be read again', async ({ page, signIn, sandbox }) => {
    await signIn('gerente');
    await expect(statusOf(page)).toContainText('Aberto');
    // Set once the status is on screen, since signing in needs this answer too. Nine failures
    // cover repeated attempts, so 'Pausado' can only come from the accepted change itself.
    await sandbox.control('fault', { path: 'users/info', status: 500, times: 9 });
    await statusOf(page).getByRole('button').click();
    await choose(page, 'Pausar');
    await answer(page, 'Pausar');
    await expect(statusOf(page)).toContainText('Pausado');
  });

  test('a store that can not be paused for its pendencies is left alone', async ({ page, signIn, sandbox }) => {
    // Counts the requests for pendencies, which here tell how often the console has loaded.
    let looks = 0;
    await page.route(/establishmentPendings/, (route) => {
      looks++;
      return route.fulfill({ json: [{ id: 1, pendingType: 'TABLES' }] });
    });
    // Refuses up to nine attempts, so that a repeated pause would fail again and show in `tries`
    // without changing the status.
    await sandbox.control('fault', { path: 'changestatus', status: 403, times: 9 });
    await signIn('cozinha');
    const tries = async () => (await sandbox.requests()).filter(({ path }) => path.endsWith('changestatus')).length;
    // the refusal loads the console anew
    await expect.poll(() => looks).toBe(2);
    await expect(statusOf(page)).toContainText('Aberto');
    await page.reload();
    // The first load, the one after the refusal and this reload make three.
    await expect.poll(() => looks).toBe(3);
    await expect(statusOf(page)).toContainText('Aberto');
    // Three loads but a single attempt: once refused, the pause is not tried again for this user.
    expect(await tries()).toBe(1);
  });
});

test.describe('with charts', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('the charts show what the statistics say, and the bell rings for new orders', async ({ page, signIn, sandbox }) => {
    await signIn('gerente');
    await expect(page.getByText('Existem novos pedidos na fila')).toBeVisible();
    await expect(page.locator('pending-orders-card').getByRole('listitem')).toHaveCount(4);
    const charts = page.locator('recent-charts-card');
    const billing = charts.getByRole('button', { name: 'Faturamento' });
    // `textContent` below reads once without retrying for a value, so the figures have to be there
    // before it.
    await expect(billing).not.toContainText('R$ 0,00');
    const finished = await charts.getByText(/\d+ finalizados/).textContent();
    // Only the billing fails on this refresh; the table of orders must still show its data.
    await sandbox.control('fault', { path: 'dashboard/billing', status: 500 });
    await charts.getByRole('button', { name: 'Atualizar gráficos' }).click();
    await answer(page, 'OK');
    await charts.getByRole('button', { name: 'Pedidos' }).click();
    await expect(charts.getByRole('table')).toContainText('Pedido finalizado');
    await charts.getByRole('button', { name: 'Ver detalhes' }).click();
    const sales = page.locator('chart-card').filter({ has: page.getByRole('heading', { name: 'Pedidos finalizados' }) });
    // `parseInt` takes the leading digits: '12 finalizados' gives 12, which the detailed chart has
    // to show as well.
    await expect(sales).toContainText(String(Number.parseInt(finished ?? '')));
  });
});

test.describe('where the pause of an incomplete store is refused', () => {
  test.use({ expectedErrors: [/status of 403/] });

  test('it is tried again for the next user alone', async ({ page, signIn, sandbox }) => {
    await page.route(/establishmentPendings/, (route) => route.fulfill({ json: [{ id: 1, pendingType: 'TABLES' }] }));
    await sandbox.control('fault', { path: 'stores/changestatus', status: 403 });
    const tries = async () => (await sandbox.requests()).filter(({ path }) => path.endsWith('changestatus')).length;
    await signIn('cozinha');
    // the refusal loads the console anew
    await page.waitForFunction(
      () => (performance.getEntriesByType('navigation')[0] as PerformanceNavigationTiming).type === 'reload',
    );
    await expect(page.locator('pendencies-card')).toBeVisible();
    // The pendencies are on screen again after the reload, yet no second attempt was made.
    expect(await tries()).toBe(1);
    await page.getByRole('button', { name: 'Sair' }).click();
    await answer(page, 'Sair');
    await signIn('gerente');
    // The refusal held for the former user only: the new one gets the notice of the automatic
    // pause.
    await expect(page.getByText('ele será pausado automaticamente')).toBeVisible();
  });
});

test('a store that takes orders is paused while something is missing', async ({ page, signIn }) => {
  // Set before the sign-in, so that the first look at the pendencies already finds one. Nothing
  // refuses the pause here, and the status changes without a click on its button.
  await page.route(/establishmentPendings/, (route) => route.fulfill({ json: [{ id: 1, pendingType: 'TABLES' }] }));
  await signIn('gerente');
  await expect(page.getByText('ele será pausado automaticamente')).toBeVisible();
  await answer(page, 'OK');
  await expect(statusOf(page)).toContainText('Pausado');
});
