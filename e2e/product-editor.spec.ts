/*
 * Browser tests for the product editor, from creating a product on a phone to pictures, sale
 * periods, promotions, locks and opening hours. A test signs in, goes through openCategory and
 * openProduct to the editor, works on its steps, and compares the page with the bodies that sent
 * takes from the sandbox's log. Many checks concern what a save must not do: create a product
 * twice, upload a picture again, shift dates, or overwrite a colleague's hours. The pictures are
 * built in memory by png, so no image files are needed.
 */
import { deflateSync, crc32 } from 'node:zlib';
import type { Page } from '@playwright/test';
import { answer, elsewhere, expect, inDays, openFromMenu, pick, test, type Sandbox } from './fixtures.ts';

// whole flows, and machines that run many at once
test.describe.configure({ timeout: 90_000 });

/** A small picture in one colour. */
function png(...colour: [number, number, number]): Buffer {
  // Builds one PNG chunk: four bytes of length, the type, the data and four bytes of checksum. The
  // length counts the data alone, while the checksum covers type and data together. An empty chunk
  // such as IEND thus has length 0 and takes 12 bytes.
  const chunk = (type: string, data: Buffer) => {
    const body = Buffer.concat([Buffer.from(type), data]);
    const [length, check] = [Buffer.alloc(4), Buffer.alloc(4)];
    length.writeUInt32BE(data.length);
    check.writeUInt32BE(crc32(body));
    return Buffer.concat([length, body, check]);
  };
  const size = 8;
  // Width and height as four-byte numbers, then 8 bits per channel and colour type 2, which is
  // plain RGB. The size is written into the lowest byte, so it has to stay below 256.
  const header = Buffer.from([0, 0, 0, size, 0, 0, 0, size, 8, 2, 0, 0, 0]);
  // Each row starts with a filter byte, 0 for unfiltered, followed by three bytes per pixel: 1 + 8
  // × 3 = 25 bytes. Eight such rows make 200 bytes before compression.
  const row = Buffer.from([0, ...Array.from({ length: size }, () => colour).flat()]);
  const pixels = deflateSync(Buffer.concat(Array.from({ length: size }, () => row)));
  const signature = Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]);
  return Buffer.concat([signature, chunk('IHDR', header), chunk('IDAT', pixels), chunk('IEND', Buffer.alloc(0))]);
}

/**
 * Waits for the first product, so it suits categories that have at least one.
 */
async function openCategory(page: Page, name: string): Promise<void> {
  await openFromMenu(page, 'Cardápio');
  await page.locator('category-row').filter({ hasText: name }).first().click();
  await expect(products(page).first()).toBeVisible();
}

/**
 * The path for saving hours. They are read from a different one, v1/public/producthours, so a
 * fault on reading leaves saving alone.
 */
const HOURS = 'v1/protected/producthours';
/**
 * Products may appear as cards or as rows, and the tests accept either.
 */
const products = (page: Page) => page.locator('products-page').locator('product-card, product-row');
const editor = (page: Page) => page.locator('produtct-registration-page');
const field = (page: Page, name: string | RegExp) => editor(page).getByRole('textbox', { name });
/**
 * The exact name keeps a short label such as "Salvar" from matching a longer one that contains it.
 */
const press = (page: Page, name: string) => editor(page).getByRole('button', { name, exact: true }).click();
const openStep = (page: Page, name: string) => editor(page).getByRole('tab', { name }).click();

async function openProduct(page: Page, name: string): Promise<void> {
  await products(page).filter({ hasText: name }).getByRole('button', { name }).first().click();
  await expect(editor(page)).toBeVisible();
}

/**
 * Starts listening for the file chooser before the click that opens it; otherwise the event could
 * pass unnoticed. With replace set, a picture is already there and the editor first asks what to
 * do, so "Alterar" has to be answered before the chooser comes.
 */
async function choosePhoto(page: Page, buffer: Buffer, replace = false): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await editor(page).getByRole('button', { name: 'Foto do produto' }).click();
  if (replace) {
    await answer(page, 'Alterar');
  }
  await (await chooser).setFiles({ name: 'foto.png', mimeType: 'image/png', buffer });
}

/** The bodies sent to a path, the last one last. */
async function sent(sandbox: Sandbox, path: string, method = 'POST') {
  // Matches by the start of the path, so longer paths below it count too. It reports what was
  // logged up to now; where a request may still be under way, callers wrap it in a poll.
  const requests = await sandbox.requests();
  return requests.filter((request) => request.method === method && request.path.startsWith(path)).map(({ body }) => body);
}

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, expectedErrors: [/status of (400|500)/] });

  test('a product is made from nothing; failed saves lose nothing and make no second one', async ({ page, sandbox, signIn }) => {
    await signIn('gerente');
    await openCategory(page, 'Bebidas');
    await page
      .locator('products-page')
      .getByRole('button', { name: /adicionar/i })
      .click();

    // Continuing with an empty form must be refused and mark the required fields, two of them at
    // this point.
    await press(page, 'Continuar');
    await expect(page.getByText('Verifique os erros na tela')).toBeVisible();
    const missing = editor(page).getByText('Campo obrigatório').filter({ visible: true });
    await expect(missing).toHaveCount(2);
    // Puts the focus on the type and then leaves it unfilled, which prepares the check further
    // down that its error remains after the name has been given.
    await field(page, 'Tipo').focus();

    await choosePhoto(page, png(220, 120, 40));
    await field(page, 'Nome do produto').click();
    const dialog = page.locator('page-modal-translation, modal-translation').first();
    // Markup and an ampersand in the name must be treated as plain text. The same string is
    // expected back unchanged after the failed save and after reopening.
    await dialog.getByRole('textbox').fill('Caipirinha <b>da casa</b> & limão');
    await dialog.getByRole('button', { name: /idioma|tradução|traduzir/i }).click();
    await pick(page, 'Inglês');
    await answer(page, 'manual');
    await dialog.getByRole('textbox').last().fill('House caipirinha');
    await dialog.getByRole('button', { name: 'Salvar' }).click();
    // a field that was visited and left as it was still tells what it lacks
    await expect(missing).toHaveCount(1);
    await field(page, 'Tipo').click();
    await pick(page, 'Bebidas');
    await editor(page).getByText('Produto Alcoólico').click();
    // The letter is dropped and the rest cut to eight digits: "12a345678901" becomes "12345678",
    // as the reopened product shows.
    await field(page, 'Código').pressSequentially('12a345678901');
    // Digits fill the price from the right, so 2990 reads as R$ 29,90.
    await field(page, 'Preço').pressSequentially('2990');

    // The first attempt to create the product fails. The editor must stay on this step with
    // everything that was typed.
    await sandbox.control('fault', { path: 'v1/protected/products', method: 'POST', status: 500 });
    await press(page, 'Continuar');
    await answer(page, 'OK');
    await expect(field(page, 'Nome do produto')).toHaveValue('Caipirinha <b>da casa</b> & limão');
    await expect(field(page, 'Preço')).toHaveValue('R$ 29,90');

    // the product is created, its translations are not
    await sandbox.control('fault', {
      path: 'v1/protected/translation',
      method: 'POST',
      status: 400,
      body: { message: 'Tradução recusada' },
    });
    await press(page, 'Continuar');
    await answer(page, 'OK');
    // The editor has gone on to the next step although the translation was refused, because the
    // product itself exists by now.
    await expect(editor(page).getByText('Este produto ainda não possui nenhum complemento')).toBeVisible();
    // Goes back to the general data so that continuing saves it, with the translation, once more.
    // The second "Continuar" passes the step for complements.
    await editor(page).getByRole('contentinfo').getByRole('button', { name: 'Voltar' }).click();
    await press(page, 'Continuar');
    await press(page, 'Continuar');

    await editor(page).getByText('Controlar quantidade').click();
    await field(page, 'Total disponível').pressSequentially('40');
    // One more failure, now on the last step. Pressing "Salvar" again must update the product that
    // exists.
    await sandbox.control('fault', { path: 'v1/protected/products', method: 'POST', status: 500 });
    await press(page, 'Salvar');
    await answer(page, 'OK');
    await press(page, 'Salvar');
    await expect(page.getByText('Salvo com sucesso!')).toBeVisible();
    await expect(editor(page)).toBeHidden();

    // After all the failed and repeated saves there must be exactly one product. The reopened
    // editor then shows that the code, price, translation, picture and stock were stored too.
    await expect(products(page).filter({ hasText: 'Caipirinha' })).toHaveCount(1);
    await openProduct(page, 'Caipirinha <b>da casa</b> & limão');
    await expect(field(page, 'Código')).toHaveValue('12345678');
    await expect(field(page, 'Preço')).toHaveValue('R$ 29,90');
    await expect(editor(page).getByRole('checkbox', { name: 'Produto Alcoólico' })).toBeChecked();
    await expect(editor(page).locator('languages-flags').first().getByRole('img')).toHaveCount(1);
    await expect(editor(page).getByText('Produtos com foto aumentam')).toBeHidden();
    await openStep(page, 'Disponibilidade');
    await expect(field(page, 'Total disponível')).toHaveValue('40');
    await expect(editor(page).getByRole('radio', { name: 'Mesmo horário do estabelecimento' })).toBeChecked();
  });
});

test('a picture can be replaced and removed right after it was saved', async ({ page, sandbox, signIn }) => {
  await signIn('gerente');
  await openCategory(page, 'Sobremesas');
  await openProduct(page, 'Colomba pascal');
  const hint = editor(page).getByText('Produtos com foto aumentam');
  await expect(hint).toBeVisible();
  // The index decides whether a picture is replaced: the first round starts without one, the
  // second finds the picture just saved.
  for (const [index, picture] of [png(200, 30, 30), png(30, 30, 200)].entries()) {
    await choosePhoto(page, picture, index > 0);
    await expect(hint).toBeHidden();
    await press(page, 'Salvar');
    // like messages show once: the second save is told by its call
    await expect.poll(async () => (await sent(sandbox, 'v1/protected/products')).length).toBe(index + 1);
    await expect(page.getByText('Salvo com sucesso!')).toBeVisible();
  }
  // a picture goes up once
  await press(page, 'Salvar');
  // The third save comes without a new picture, so its body must not carry one. The list of flags
  // shows this for all three saves in order.
  await expect
    .poll(async () => (await sent(sandbox, 'v1/protected/products')).map(({ photoBase64 }) => !!photoBase64))
    .toEqual([true, true, false]);

  // The first "Excluir" chooses the action, the second confirms it. The hint must return at once
  // and still be there after the product was reopened.
  await editor(page).getByRole('button', { name: 'Foto do produto' }).click();
  await answer(page, 'Excluir');
  await answer(page, 'Excluir');
  await expect(page.getByText('Excluído com sucesso')).toBeVisible();
  await expect(hint).toBeVisible();
  await editor(page).getByRole('button', { name: 'Voltar' }).click();
  await openProduct(page, 'Colomba pascal');
  await expect(hint).toBeVisible();
});

test('sale days stay the same however often and wherever the product is saved', async ({ page, sandbox, signIn }) => {
  await signIn('gerente');
  await openCategory(page, 'Sobremesas');
  // Joins the four dates of each save into one string for easy comparison. Missing dates become
  // empty text, so a product without any gives ",,,".
  const days = async () =>
    (await sent(sandbox, 'v1/protected/products')).map(({ startSale, endSale, startConsummation, endConsummation }) =>
      [startSale, endSale, startConsummation, endConsummation].join(),
    );
  // The Swedish locale writes dates as year-month-day in local time. A save that shifted a day
  // through a time zone conversion would differ from this string.
  const expected = [-5, 10, 15, 30].map((count) => inDays(count).toLocaleDateString('sv')).join();

  // Each round saves twice, from the general data and from the availability step: two equal
  // entries after the first round, four after the second. Reopening in between would reveal a
  // shift that builds up with each reading and saving.
  for (const round of [1, 2]) {
    await openProduct(page, 'Panetone da casa');
    await press(page, 'Salvar');
    await openStep(page, 'Disponibilidade');
    // Waits until the hours are on screen before saving this step.
    await expect(editor(page).getByRole('radio', { name: 'Mesmo horário do estabelecimento' })).toBeVisible();
    await press(page, 'Salvar');
    await expect.poll(days).toEqual(Array.from({ length: round * 2 }, () => expected));
    await editor(page).getByRole('button', { name: 'Voltar' }).click();
  }

  // days that were taken out don't come back with the general data
  await openProduct(page, 'Panetone da casa');
  await openStep(page, 'Disponibilidade');
  await editor(page).getByText('Limitar período de venda').click();
  await press(page, 'Salvar');
  await expect.poll(days).toHaveLength(5);
  await openStep(page, 'Dados gerais');
  await press(page, 'Salvar');
  // Skips the four saves of the rounds. The fifth removed the period, and the sixth, made from the
  // general data, must not send the old dates again.
  await expect.poll(async () => (await days()).slice(4)).toEqual([',,,', ',,,']);
});

test.describe('a stored product', () => {
  test.use({ expectedErrors: [/500/] });

  test('takes only what was meant: no accidental promotion, no lock that failed, sold out as it is', async ({
    page,
    sandbox,
    signIn,
  }) => {
    await signIn('gerente');
    await openCategory(page, 'Massas frescas');
    await openProduct(page, 'Nhoque da fortuna');

    // Switching a promotion on without lowering the price must be refused. It is switched off
    // again, and the last save has to show price and originalPrice equal.
    await editor(page).getByText('Criar promoção').click();
    await press(page, 'Salvar');
    await expect(page.getByText('O valor da promoção precisa ser inferior')).toBeVisible();
    await editor(page).getByText('Criar promoção').click();

    // Makes the locking fail. The button must go on offering to lock, and the later save must send
    // onlyChangedByCreator as false, not the lock that was never stored.
    await sandbox.control('fault', { path: 'v1/protected/products', method: 'POST', status: 500 });
    await press(page, 'Bloquear edição');
    await answer(page, 'Confirmar');
    await answer(page, 'OK');
    await expect(editor(page).getByRole('button', { name: 'Bloquear edição' })).toBeVisible();

    // the new price is saved from another step, with an empty stock
    await field(page, 'Preço').press('End');
    // A digit added at the end makes the price ten times as high: 55 becomes the 550 expected in
    // the body. The step is then changed without saving, so the new price has to travel with the
    // save from there.
    await field(page, 'Preço').pressSequentially('0');
    await openStep(page, 'Disponibilidade');
    // Zero is a real stock, meaning sold out. It must be shown and sent as 0, not taken for a
    // missing limit.
    await expect(field(page, 'Total disponível')).toHaveValue('0');
    await expect(editor(page).getByRole('radio', { name: 'Mesmo horário do estabelecimento' })).toBeVisible();
    await press(page, 'Salvar');
    await expect(page.getByText('Salvo com sucesso!')).toBeVisible();
    expect((await sent(sandbox, 'v1/protected/products')).at(-1)).toMatchObject({
      price: 550,
      originalPrice: 550,
      quota: 0,
      onlyChangedByCreator: false,
    });
  });

  test('has hours of its own, entered at once for several days; unread hours are never saved', async ({
    page,
    sandbox,
    signIn,
  }) => {
    await signIn('gerente');
    await openCategory(page, 'Massas frescas');
    await openProduct(page, 'Penne ao pesto');
    // Lets two readings of the hours fail. Both are used up before "Tentar novamente", after which
    // the hours can be edited.
    await sandbox.control('fault', { path: 'v1/public/producthours', status: 500, times: 2 });
    await openStep(page, 'Disponibilidade');
    await answer(page, 'OK');
    // Saving while the hours are unknown must not post anything. The exact list of posts at the
    // end of the test confirms it.
    await press(page, 'Salvar');
    await answer(page, 'OK');
    await editor(page).getByRole('button', { name: 'Tentar novamente' }).click();

    await editor(page).getByText('Horário personalizado').click();
    await press(page, 'Salvar');
    await expect(page.getByText('Selecione pelo menos um dia da semana')).toBeVisible();
    await press(page, 'Configuração rápida');
    const quick = page.locator('modal-business-hours');
    // Monday and Wednesday appear as 2 and 4 in the saved body, so the week is counted from Sunday
    // as 1.
    await quick.getByRole('button', { name: 'Segunda-feira' }).click();
    await quick.getByRole('button', { name: 'Quarta-feira' }).click();
    await quick.getByRole('textbox').first().pressSequentially('1100');
    await quick.getByRole('textbox').nth(1).pressSequentially('1500');
    // the new span can be typed at once
    await quick.getByRole('button', { name: 'Adicionar segundo período' }).press('Enter');
    // The keys typed next go to whatever has the focus, so the start of the second span must have
    // it first. Tab then moves on to its end.
    await expect(quick.getByRole('textbox').nth(2)).toBeFocused();
    await page.keyboard.type('1800');
    await page.keyboard.press('Tab');
    // The span runs past midnight, from 18:00 to 01:30, and has to be accepted although its end is
    // smaller than its start.
    await page.keyboard.type('0130');
    await quick.getByRole('button', { name: /configurar/i }).click();
    await expect(page.getByText('Salvo com sucesso!')).toBeVisible();
    const schedules = [
      { from: '11:00', to: '15:00' },
      { from: '18:00', to: '01:30' },
    ];
    // Exactly one post in the whole test: neither the save with unread hours nor the one without a
    // chosen day got through. Both days receive the same two spans.
    expect(await sent(sandbox, HOURS)).toEqual([
      expect.objectContaining({
        establishmentHours: false,
        productHours: [
          { idDayOfWeek: 2, schedules },
          { idDayOfWeek: 4, schedules },
        ],
      }),
    ]);
  });

  test("has hours of its own, which don't take back what a colleague has set for the same day", async ({
    page,
    sandbox,
    signIn,
  }) => {
    await signIn('gerente');
    await openCategory(page, 'Massas frescas');
    await openProduct(page, 'Penne ao pesto');
    await openStep(page, 'Disponibilidade');
    await editor(page).getByText('Horário personalizado').click();
    await editor(page).getByRole('checkbox', { name: 'Terça-feira' }).click();
    const time = (name: string) => editor(page).getByRole('textbox', { name: `Terça-feira, ${name}` });
    await time('início').fill('11:00');
    await time('fim').fill('15:00');
    await press(page, 'Salvar');
    await expect(page.getByText('Salvo com sucesso!')).toBeVisible();
    // The first saved body serves as the model for the colleague's request, which differs from it
    // in the hours alone.
    const [first] = await sent(sandbox, HOURS);

    // Typed before the colleague saves, so both sides move away from the stored 11:00 to 15:00:
    // this page to 16:00 at the end, the colleague to 10:00 at the start.
    await time('fim').fill('16:00');
    const theirs = [{ idDayOfWeek: 3, schedules: [{ from: '10:00', to: '15:00' }] }];
    await elsewhere(sandbox, 'POST', HOURS, { ...first, productHours: theirs });
    await press(page, 'Salvar');
    // The first attempt must stop and name the day in conflict, so that nobody's hours are
    // replaced unnoticed.
    await expect(page.getByText('Outra pessoa alterou estes horários enquanto isso: Terça-feira.')).toBeVisible();
    expect(await sent(sandbox, HOURS)).toHaveLength(2);
    await answer(page, 'OK');
    // Saving again after the notice is a deliberate choice, so this time the page's own hours,
    // 11:00 to 16:00, are sent for that day.
    await press(page, 'Salvar');
    const ours = [{ idDayOfWeek: 3, schedules: [{ from: '11:00', to: '16:00' }] }];
    await expect.poll(async () => (await sent(sandbox, HOURS)).at(-1)).toMatchObject({ productHours: ours });
  });
});
