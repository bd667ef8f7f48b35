/*
 * Plays the work on the orders board through: accepting, preparing, delivering, rejecting,
 * scheduling and moving tables, with one or two browsers and with a failing network. Orders are
 * made by arrive through the sandbox, mostly before openBoard, which signs in, wraps the audio
 * player and waits for the board's counts. The board reads again on a timer, so refresh moves the
 * page's clock on instead of waiting. The wrapped player leaves its last command on window, where
 * the tests look whether the bell rings. Where it matters what was sent, the sandbox's requests
 * are compared too.
 */
import type { Locator, Page } from '@playwright/test';
import { answer, expect, inDays, loseAnswers, signIn as signInTo, test } from './fixtures.ts';

/**
 * Shared between the tests and the script that openBoard puts into the page. Both fields stay
 * undefined until a player is told to play, or for ringing also to pause.
 */
declare global {
  interface Window {
    /** Whether the bell was last told to ring or to rest. */
    ringing?: boolean;
    /** The player that rang last. */
    bell?: HTMLMediaElement;
  }
}

const MINUTE = 60_000;
/**
 * Ends in the question mark so that a status can be appended, which narrows a fault to the reading
 * of one list.
 */
const ORDERS = 'v2/protected/orders?';
const UPDATE = 'orders/updateStatus';

/** Refreshes come by the page's clock; it runs on by itself too. */
async function openBoard(page: Page, user = 'gerente'): Promise<void> {
  // Runs before the app's own scripts, so a player is already wrapped when the app first uses it.
  await page.addInitScript(() => {
    // Keeps the originals, which the replacements have to call so that the sound still starts and
    // stops.
    const { play, pause } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      // Notes the command and not the sound: it is true as soon as play is called, even if the
      // file can't be played.
      window.ringing = true;
      window.bell = this;
      // Hands the promise on, so that the app still learns whether playing was refused.
      return play.call(this);
    };
    HTMLMediaElement.prototype.pause = function () {
      window.ringing = false;
      pause.call(this);
    };
  });
  // Uses the imported function and not the fixture, because it also has to sign in on the page of
  // another browser.
  await signInTo(page, user);
  await page.goto('/#/orders');
  // A digit in the tab shows that the orders are counted, so no test acts on a board that is still
  // loading. A deliveryman waits on the pending deliveries instead, as his board shows deliveries
  // alone.
  await expect(tab(page, user === 'entregador' ? 'Entrega pendente' : 'Novos')).toContainText(/\d/);
}

const tab = (page: Page, name: string): Locator => page.getByRole('tab', { name });
/** The list on the screen; the others are beside it. */
const list = (page: Page): Locator => page.locator('swipe-views > :not([inert])');
/**
 * Looks only into the list on screen, so a card that moved to another tab counts as hidden.
 * Without exact, #12 would also match #123.
 */
const card = (page: Page, number: number): Locator => list(page).getByRole('article', { name: `Pedido #${number}`, exact: true });
const alert = (page: Page): Locator => page.getByRole('alertdialog');
/**
 * fastForward fires a due timer once at most, however far it jumps.
 */
const refresh = (page: Page): Promise<void> => page.clock.fastForward(MINUTE);

interface Arrived {
  orderNumber: number;
  orderIds: number[];
}

// each change of an order takes a second to settle
test.describe.configure({ timeout: 90_000 });
test.use({ movesTime: true });

test.describe('orders board', () => {
  // Set anew before each test, because the sandbox is a fixture and exists only within one.
  let arrive: (details?: object) => Promise<Arrived>;
  test.beforeEach(({ sandbox }) => {
    arrive = (details = {}) => sandbox.control('advance', { entity: 'order', event: 'arrive', ...details });
  });

  test('takes an order the whole way, ticking its items and receiving the money', async ({ page, sandbox }) => {
    const { orderNumber, orderIds } = await arrive({ how: 'TO_GO', paymentMethod: 'LOCAL_MONEY' });
    await openBoard(page);
    await card(page, orderNumber).getByRole('button', { name: 'Aceitar' }).click();
    await expect(page.getByText('Pedido movido para Produção')).toBeVisible();
    await expect(card(page, orderNumber)).toBeHidden();

    await tab(page, 'Em produção').click();
    const items = card(page, orderNumber).getByRole('checkbox');
    // Ticking asks first, and cancelling the question leaves the item as it was.
    await items.first().click();
    await answer(page, 'Cancelar');
    await expect(items.first()).not.toBeChecked();
    const count = await items.count();
    // Stops before the last item, because ticking that one asks to finish the whole order. With
    // three items it ticks those at 0 and 1.
    for (let index = 0; index < count - 1; index++) {
      await items.nth(index).click();
      await answer(page, 'Finalizar');
      await expect(items.nth(index)).toBeChecked();
    }
    // Takes a ticked item back and ticks it again, so that the last item is once more the only
    // open one.
    await items.first().click();
    await answer(page, 'Voltar para Produção');
    await expect(items.first()).not.toBeChecked();
    await items.first().click();
    await answer(page, 'Finalizar');
    await expect(items.first()).toBeChecked();

    await items.last().click();
    await expect(alert(page)).toContainText('Finalizar Pedido');
    await expect(alert(page).getByRole('listitem')).toHaveCount(count);
    await answer(page, 'Finalizar');
    await expect(page.getByText('Pedido pronto para entrega!')).toBeVisible();

    await tab(page, 'Entrega pendente').click();
    await card(page, orderNumber).getByRole('button', { name: 'Confirmar entrega' }).click();
    await expect(alert(page).getByRole('checkbox', { name: 'Recebi o pagamento' })).toBeChecked();
    await answer(page, 'Confirmar');
    await expect(page.getByText('Entrega confirmada com sucesso')).toBeVisible();
    await expect(card(page, orderNumber)).toBeHidden();

    await tab(page, 'Finalizados').click();
    await page.getByRole('button', { name: `#${orderNumber}` }).click();
    await expect(page.getByText('Pago para o estabelecimento em dinheiro')).toBeVisible();
    const requests = await sandbox.requests();
    // The ticks of single items send no update of the status; only the three moves of the order
    // do. The length of the list is compared as well.
    expect(requests.filter(({ path }) => path.includes(UPDATE)).map(({ body }) => body)).toMatchObject([
      { orderId: orderIds[0], status: 'IN_PRODUCTION', isGroup: false },
      { orderId: orderIds[0], status: 'FINISHED' },
      { orderId: orderIds[0], status: 'DELIVERED', confirmPayment: true },
    ]);
  });

  test('hands an order over without its payment', async ({ page }) => {
    // Arrives already finished, so it starts among the pending deliveries.
    const { orderNumber } = await arrive({ how: 'TO_GO', paymentMethod: 'LOCAL_MONEY', status: 'FINISHED' });
    await openBoard(page);
    await tab(page, 'Entrega pendente').click();
    await card(page, orderNumber).getByRole('button', { name: 'Confirmar entrega' }).click();
    // The box comes ticked, so this press confirms the delivery with the payment still open.
    await alert(page).getByRole('checkbox').click();
    await answer(page, 'Confirmar');
    await expect(card(page, orderNumber)).toBeHidden();
    await tab(page, 'Finalizados').click();
    await expect(page.getByRole('button', { name: `#${orderNumber}` })).toContainText('Pagamento pendente');
  });

  test('rejects an order with a reason and moves a table', async ({ page }) => {
    const tableId = 7009;
    // Two orders, since the rejected one leaves the board and can't be moved afterwards.
    const [rejected, seated] = [await arrive({ how: 'TO_GO' }), await arrive({ tableId })];
    await openBoard(page);
    await card(page, rejected.orderNumber).getByRole('button', { name: 'Rejeitar' }).click();
    const dialog = page.locator('modal-reject-order');
    await dialog.getByRole('radio', { name: 'Produto indisponível' }).check();
    await dialog.getByRole('button', { name: 'Rejeitar pedido' }).click();
    await expect(page.getByText('Pedido cancelado com sucesso')).toBeVisible();
    await expect(card(page, rejected.orderNumber)).toBeHidden();

    await card(page, seated.orderNumber).getByRole('button', { name: 'Mais opções' }).click();
    await page.getByRole('button', { name: 'Trocar mesa' }).click();
    // The pattern is closed at both ends, so that 2 does not match 12 or 20.
    await page.getByRole('button', { name: /^Identificador\s*2$/ }).click();
    await answer(page, 'Trocar');
    await expect(card(page, seated.orderNumber)).toContainText('QR Code 2');
  });

  test('starts a scheduled order at once, also of a store that takes no more of them', async ({ page }) => {
    await page.route('**/stores/users/info', async (route) => {
      const response = await route.fetch();
      const user = await response.text();
      // Only the flag is changed, wherever it occurs; the rest of the user's data stays as the
      // platform sent it.
      await route.fulfill({ response, body: user.replaceAll('"allowOrderReservation":true', '"allowOrderReservation":false') });
    });
    const tomorrow = inDays(1);
    const { orderNumber } = await arrive({ how: 'DELIVERY', scheduledFor: tomorrow.toISOString() });
    await openBoard(page);
    await page.getByRole('button', { name: 'Agendados' }).click();
    await expect(page.getByText('60 minutos').first()).toBeVisible();
    // Takes the last row, and the next check makes sure that it is the order made above.
    await page.getByRole('row').last().click();
    await expect(page.getByText(`Pedido #${orderNumber}`)).toBeVisible();
    await page.getByRole('button', { name: 'Iniciar agora a produção' }).click();
    await answer(page, 'Iniciar');
    await expect(page.getByText('Pedido movido para Produção')).toBeVisible();
    await page.getByRole('button', { name: 'Para agora' }).click();
    await tab(page, 'Em produção').click();
    // An order that is started early still shows the day it was scheduled for, as day and month,
    // such as 05/03.
    await expect(card(page, orderNumber)).toContainText(
      `Agendado: ${tomorrow.toLocaleDateString('pt-BR', { day: '2-digit', month: '2-digit' })} às`,
    );
  });

  test('goes on to the next order by keyboard, and to the next list', async ({ page }) => {
    const [first, second] = [await arrive({ how: 'TO_GO' }), await arrive({ how: 'TO_GO' })];
    await openBoard(page);
    const accept = (number: number) => card(page, number).getByRole('button', { name: 'Aceitar' });
    await accept(first.orderNumber).press('Enter');
    // The accepted card goes and takes its focused button with it. The focus has to land on the
    // next order, so that one can go on with the keyboard.
    await expect(accept(second.orderNumber)).toBeFocused();
    // The arrow key moves the focus and shows the list too, as the card accepted before is visible
    // there.
    await tab(page, 'Novos').press('ArrowRight');
    await expect(tab(page, 'Em produção')).toBeFocused();
    await expect(card(page, first.orderNumber)).toBeVisible();
    // the list stays where it is when its own button is pressed
    await page.getByRole('button', { name: 'Para agora' }).click();
    await expect(tab(page, 'Em produção')).toHaveAttribute('aria-selected', 'true');
  });

  test('rings within one refresh for a new order, until it is accepted', async ({ page }) => {
    await openBoard(page, 'gerente');
    const waiting = list(page).getByRole('article');
    // Empties the queue first, as it may hold other orders. The count is checked after each press,
    // so that first() is not taken from a list whose accepted card is still about to go.
    for (let count = await waiting.count(); count > 0; count--) {
      await waiting.first().getByRole('button', { name: 'Aceitar' }).click();
      await expect(waiting).toHaveCount(count - 1);
    }
    await expect(page.getByText('Não há novos pedidos no momento')).toBeVisible();
    // false and not undefined: the player was told to pause, not merely never used.
    expect(await page.evaluate(() => window.ringing)).toBe(false);
    const { orderNumber } = await arrive();
    await refresh(page);
    await expect(card(page, orderNumber)).toBeVisible();
    expect(await page.evaluate(() => window.ringing)).toBe(true);
  });

  test('does not take an accepted order for new when an older answer comes late', async ({ page, sandbox }) => {
    const { orderNumber } = await arrive();
    await openBoard(page);
    // One of the lists answers four seconds late, so the refresh is still under way when the order
    // is accepted. What it read before that is out of date and must not bring the order back.
    await sandbox.control('fault', { path: `${ORDERS}status=RESERVED`, delayMs: 4000, status: 200, body: [] });
    await refresh(page);
    await card(page, orderNumber).getByRole('button', { name: 'Aceitar' }).click();
    await expect(card(page, orderNumber)).toBeHidden();
    const orders = await tab(page, 'Em produção').innerText();
    await page.waitForTimeout(3000);
    // innerText can hold line breaks between the name and the count, so the white space is brought
    // down to single spaces.
    await expect(tab(page, 'Em produção')).toHaveText(orders.replace(/\s+/g, ' '));
  });

  test('reads no more once it is left while loading', async ({ page, sandbox }) => {
    await openBoard(page);
    // Slows the reading down, so that the page is left in the middle of it.
    await sandbox.control('fault', { path: ORDERS, delayMs: 1000 });
    await refresh(page);
    await page.getByRole('button', { name: 'Termos e versão' }).click();
    await expect(tab(page, 'Novos')).toBeHidden();
    const countReads = async () => (await sandbox.requests()).filter(({ path }) => path.endsWith('protected/orders')).length;
    const before = await countReads();
    // With no readings counted, the comparison below would pass without proving anything.
    expect(before).toBeGreaterThan(0);
    await page.waitForTimeout(1500);
    // The wait before this lets the delayed answer arrive in real time. runFor then fires a timer
    // each time it falls due within five minutes, so a refresh that went on would show in the
    // count.
    await page.clock.runFor(5 * MINUTE);
    expect(await countReads()).toBe(before);
    expect(await page.evaluate(() => window.ringing)).toBe(false);
  });

  test('agrees with another browser after a refresh', async ({ page, openOtherBrowser }) => {
    const { orderNumber } = await arrive();
    await openBoard(page);
    const other = await openOtherBrowser();
    await openBoard(other, 'atendente');
    await card(other, orderNumber).getByRole('button', { name: 'Aceitar' }).click();
    await expect(card(other, orderNumber)).toBeHidden();
    // The change was made in the other browser, and this board learns of it by reading again.
    await refresh(page);
    await expect(card(page, orderNumber)).toBeHidden();
    const counts = (board: Page) => board.getByRole('tab').allInnerTexts();
    // Compares the counts of all tabs, so an order that vanished here without reaching the next
    // list would be noticed.
    expect(await counts(page)).toEqual(await counts(other));
    await other.context().close();
  });

  test('moves a table from where a colleague put it, and says so first', async ({ page, openOtherBrowser }) => {
    const { orderNumber } = await arrive({ tableId: 7001 });
    const moveTo = async (board: Page, table: string) => {
      await board.getByRole('button', { name: new RegExp(`^Identificador\\s*${table}$`) }).click();
      await answer(board, 'Trocar');
    };
    const openDialog = async (board: Page) => {
      await card(board, orderNumber).getByRole('button', { name: 'Mais opções' }).click();
      await board.getByRole('button', { name: 'Trocar mesa' }).click();
    };
    await openBoard(page);
    const other = await openOtherBrowser();
    await openBoard(other, 'atendente');
    // Both dialogs are open before a table is changed, so this browser still believes the order to
    // be at its first table.
    await openDialog(page);
    await openDialog(other);
    await moveTo(other, '2');
    await expect(card(other, orderNumber)).toContainText('QR Code 2');
    await other.context().close();

    // The first attempt moves nothing, since the table has changed meanwhile. After the notice the
    // dialog stands at table 2, and the same choice then goes through.
    await moveTo(page, '4');
    await expect(alert(page)).toContainText('estão agora na mesa 2');
    await answer(page, 'OK');
    await expect(page.getByRole('heading', { name: 'Trocar mesa 2' })).toBeVisible();
    await moveTo(page, '4');
    await expect(page.getByText('Os pedidos foram trocados')).toBeVisible();
    await expect(card(page, orderNumber)).toContainText('QR Code 4');
  });

  test('tells of a payment still owed when a colleague had confirmed the delivery', async ({ page, openOtherBrowser }) => {
    const { orderNumber } = await arrive({ how: 'TO_GO', paymentMethod: 'LOCAL_MONEY', status: 'FINISHED' });
    await openBoard(page);
    const other = await openOtherBrowser();
    await openBoard(other, 'atendente');
    // Both questions are open before one is answered, so this browser answers from a state that is
    // out of date by then.
    for (const board of [page, other]) {
      await tab(board, 'Entrega pendente').click();
      await card(board, orderNumber).getByRole('button', { name: 'Confirmar entrega' }).click();
    }
    // The colleague confirms the delivery without the payment.
    await alert(other).getByRole('checkbox').click();
    await answer(other, 'Confirmar');
    await expect(card(other, orderNumber)).toBeHidden();
    await other.context().close();
    await answer(page, 'Confirmar');
    // This browser's question was confirmed with its box as it came. The delivery is already
    // recorded by then, so the notice has to say that the payment is still owed.
    await expect(alert(page)).toContainText('o pagamento continua pendente');
    await answer(page, 'OK');
    await expect(card(page, orderNumber)).toBeHidden();
  });

  test("ticks one store's last item without finishing the others' parts of a place's order", async ({ page, sandbox }) => {
    // One order with parts in two stores, opened below by the user of the place.
    await arrive({ storeIds: [103, 104], how: 'FOR_HERE', status: 'IN_PRODUCTION' });
    await openBoard(page, 'local');
    await tab(page, 'Em produção').click();
    const whole = list(page).getByRole('article').last();
    // The card holds a list for each store, and just the items of the first are ticked.
    const first = whole.getByRole('list').first().getByRole('checkbox');
    const count = await first.count();
    for (let index = 0; index < count; index++) {
      await first.nth(index).click();
      // the number is that store's own
      await expect(alert(page)).toContainText(/pedido #\d+ \(.+\)\?/);
      await answer(page, 'Finalizar');
      await expect(alert(page)).toBeHidden();
    }
    await expect(whole.getByRole('list').last().getByRole('checkbox').first()).not.toBeChecked();
    const requests = await sandbox.requests();
    // The other store's items are still open, so even the last tick here may not change the status
    // of the order.
    expect(requests.some(({ path }) => path.includes(UPDATE))).toBe(false);
  });

  test('shows a deliveryman the deliveries alone', async ({ page }) => {
    const [delivery, pickup] = [
      await arrive({ how: 'DELIVERY', status: 'FINISHED' }),
      await arrive({ how: 'TO_GO', status: 'FINISHED' }),
    ];
    await openBoard(page, 'entregador');
    await expect(card(page, delivery.orderNumber)).toBeVisible();
    await expect(card(page, pickup.orderNumber)).toBeHidden();
    // Novos is not awaited for this user in openBoard either; two tabs are all he gets.
    await expect(page.getByRole('tab')).toHaveCount(2);
  });
});

test.describe('orders board on a bad evening', () => {
  // Covers the messages of a planted 500, of a browser set offline and of an aborted request.
  test.use({ expectedErrors: [/status of 500|ERR_INTERNET_DISCONNECTED|ERR_FAILED/] });
  let arrive: (details?: object) => Promise<Arrived>;
  test.beforeEach(({ sandbox }) => {
    arrive = (details = {}) => sandbox.control('advance', { entity: 'order', event: 'arrive', ...details });
  });

  test('keeps its orders without a connection and reads again when it is back', async ({ page, context }) => {
    const { orderNumber } = await arrive();
    await openBoard(page);
    await context.setOffline(true);
    await expect(page.getByText('Sem conexão com a internet')).toBeVisible();
    // A refresh without a connection can read nothing, and it must not empty the board.
    await refresh(page);
    await expect(card(page, orderNumber)).toBeVisible();
    // Arrives while the page is cut off. No refresh is called afterwards, so the board has to read
    // again once the connection is back.
    const next = await arrive();
    await context.setOffline(false);
    await expect(page.getByText('Conexão ativa!')).toBeVisible();
    await expect(card(page, next.orderNumber)).toBeVisible();
  });

  test('does not call a board empty that it could not read, and reads it again', async ({ page, sandbox }) => {
    await openBoard(page);
    // Planted after the board has opened, so that the faults meet the reading after the reload.
    await sandbox.control('fault', { path: ORDERS, status: 500, times: 2 });
    await page.reload();
    await expect(list(page).getByText('Não foi possível carregar os pedidos')).toBeVisible();
    await list(page).getByRole('button', { name: 'Tentar novamente' }).click();
    await expect(list(page).getByRole('article').first()).toBeVisible();
  });

  test('finds an order accepted though the answer got lost', async ({ page, sandbox }) => {
    const { orderNumber } = await arrive();
    await openBoard(page);
    await sandbox.control('orders', { settleMs: 900 });
    await loseAnswers(page, `**/${UPDATE}`);
    await card(page, orderNumber).getByRole('button', { name: 'Aceitar' }).click();
    // The answer to the update never came, so the board has to find out in another way that the
    // order was accepted before it can say so.
    await expect(page.getByText('Pedido movido para Produção')).toBeVisible();
    await expect(card(page, orderNumber)).toBeHidden();
  });

  test('shows its icons though no more pictures can be fetched', async ({ page }) => {
    // Set before the board opens, so the icon checked below can't have come from an svg file
    // fetched by the page.
    await page.route('**/*.svg', (route) => route.abort());
    const { orderNumber } = await arrive({ how: 'TO_GO' });
    await openBoard(page);
    await expect(card(page, orderNumber).locator('pickup-line ion-icon svg')).toBeVisible();
  });

  test('rings though its sound could not be fetched at first', async ({ page }) => {
    await page.route('**/bell.mp3*', (route) => route.abort());
    await openBoard(page);
    // Looks at the player itself, since window.ringing tells only that play was called. A position
    // past 0 without an error means that the sound has been running.
    const isHeard = () => page.evaluate(() => !!window.bell && !window.bell.error && window.bell.currentTime > 0);
    expect(await isHeard()).toBe(false);
    // From here on the sound can be fetched. The next refresh has to try it again, as one failed
    // load must not silence the bell for good.
    await page.unroute('**/bell.mp3*');
    await refresh(page);
    // Polls, because the position moves only after the file is loaded and has started.
    await expect.poll(isHeard).toBe(true);
  });

  test('keeps an order where it was, to be accepted again', async ({ page, sandbox }) => {
    const { orderNumber } = await arrive();
    await openBoard(page);
    // Fails the first press. After the notice the card is still in its list, and its button works
    // for the second.
    await sandbox.control('fault', { path: UPDATE, status: 500 });
    await card(page, orderNumber).getByRole('button', { name: 'Aceitar' }).click();
    await answer(page, 'OK');
    await card(page, orderNumber).getByRole('button', { name: 'Aceitar' }).click();
    await expect(card(page, orderNumber)).toBeHidden();
  });
});
