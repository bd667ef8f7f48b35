/*
 * Exercises the QR codes of a store and its tables, and the store's public link. Codes are decoded
 * from the images on the page and compared with the links they should hold, and tables are added
 * singly or as a numbered series, saved, renamed and deleted. What the page shows is checked
 * against the sandbox's log of requests, so that a repeated or forgotten one is noticed. Where an
 * answer is lost, the server has already acted, and trying again must end as if nothing had gone
 * wrong.
 */
import type { Locator, Page } from '@playwright/test';
import jsQR from 'jsqr';
import { answer, expect, openFromMenu, test, type LoggedRequest, type Sandbox } from './fixtures.ts';

async function openStore(page: Page, segment?: string): Promise<void> {
  await openFromMenu(page, 'Minha loja');
  const menu = page.getByRole('navigation', { name: 'Menu principal' });
  await menu.getByRole('button', { name: 'Configurações' }).click();
  // the home page has such a card, too
  await expect(page.locator('#card-link-disclosure').getByRole('heading', { name: 'Sua Loja Digital' })).toBeVisible();
  // Without a segment the page stays on the tab it opens with, the one that shows the public link.
  if (segment) {
    await page.getByRole('tab', { name: segment }).click();
  }
}

/** What a phone's camera reads. */
async function readCode(image: Locator): Promise<string | undefined> {
  const { pixels, width } = await image.evaluate(async (element) => {
    const picture = element as HTMLImageElement;
    // Until the image is loaded its natural size is 0, and the canvas would be empty. decode()
    // waits for it and rejects if the picture is broken.
    await picture.decode();
    const canvas = new OffscreenCanvas(picture.naturalWidth, picture.naturalHeight);
    const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
    context.drawImage(picture, 0, 0);
    return { pixels: [...context.getImageData(0, 0, canvas.width, canvas.height).data], width: canvas.width };
  });
  // The pixels left the page as a plain array and become the type that jsQR reads. Each pixel
  // takes four values, so the height follows from the length: a 200 by 200 image has 160000
  // values, and 160000 / 4 / 200 = 200. If no code is found, the result is undefined.
  return jsQR.default(new Uint8ClampedArray(pixels), width, pixels.length / 4 / width)?.data;
}

const adding = (page: Page): Locator => page.locator('page-modal-add-tables');
/**
 * With exact, upper and lower case count: a sector typed as 'varanda' is shown as VARANDA and has
 * to be asked for in capitals.
 */
const sector = (within: Page | Locator, name: string): Locator =>
  within.getByRole('region', { name: `Setor ${name}`, exact: true });
const names = (group: Locator): Locator => group.locator('li strong');
const sentTables = async (sandbox: Sandbox, method: string): Promise<LoggedRequest[]> =>
  (await sandbox.requests()).filter((call) => call.path === 'v1/protected/tables' && call.method === method);

/** The server acts, but its next answer never arrives. */
async function loseAnswer(page: Page, method: string): Promise<void> {
  // The flag belongs to one call of this function, so a single request of the given method is hit.
  // Later ones, a retry among them, go on to the handlers registered earlier or to the network.
  let lost = false;
  await page.route(/v1\/protected\/tables/, async (route) => {
    if (lost || route.request().method() !== method) {
      return route.fallback();
    }
    lost = true;
    // The order matters: fetch lets the server carry out the request, and abort then discards its
    // response, so the page sees a network error for something that was done.
    await route.fetch();
    await route.abort();
  });
}

test('QR codes lead to the store and to its tables', async ({ page, signIn }) => {
  await signIn('gerente');
  await openStore(page);
  const link = await page.locator('#linkDisclosure').innerText();
  expect(link).toMatch(/^https:\/\/clientes\.tavimor\.example\/#\/store\/cantina-do-limoeiro\/.+/);
  expect(await readCode(page.locator('public-link img'))).toBe(link);

  await page.getByRole('tab', { name: 'QR Codes' }).click();
  await page.getByRole('button', { name: 'QR-Code 12', exact: true }).click();
  const dialog = page.locator('modal-qrcode');
  const code = await readCode(dialog.getByRole('img'));
  expect(code).toMatch(/^https:\/\/clientes\.tavimor\.example\/#\/table\/[0-9a-f]{8}$/);
  // The wait begins before the click, since a quick download could otherwise be over before anyone
  // listens.
  const download = page.waitForEvent('download');
  await dialog.getByRole('button', { name: 'Baixar' }).click();
  expect((await download).suggestedFilename()).toBe('QRCode 12.png');
});

test.describe('with an answer lost on the way', () => {
  test.use({ expectedErrors: [/Failed to load resource/] });

  test('tables are made once, renamed and deleted', async ({ page, signIn, sandbox }) => {
    await signIn('gerente');
    await openStore(page, 'QR Codes');
    await page.getByRole('button', { name: 'adicionar' }).click();
    const dialog = adding(page);
    await dialog.getByRole('button', { name: 'adicionar', exact: true }).click();
    await expect(dialog.getByText('Informe um identificador')).toBeVisible();
    // Changing to the other mode and back has to clear the complaint about the empty field.
    await dialog.getByText('Vários ao mesmo tempo').click();
    await dialog.getByText('Um identificador por vez').click();
    await expect(dialog.getByText('Informe um identificador')).toBeHidden();
    await dialog.getByRole('textbox', { name: 'Setor (opcional)' }).fill('varanda');
    // VARANDA already holds 9 to 12, so this identifier is refused although the sector is typed in
    // small letters.
    await dialog.getByRole('textbox', { name: 'Identificador *' }).fill('12');
    await dialog.getByRole('textbox', { name: 'Identificador *' }).press('Enter');
    await expect(page.getByText('Já existe um QR Code com essa identificação.')).toBeVisible();

    await dialog.getByText('Vários ao mesmo tempo').click();
    await dialog.getByText('Agrupar por setor').click();
    await dialog.getByRole('textbox', { name: 'Setor *' }).fill('varanda');
    await dialog.getByRole('textbox', { name: 'Quantidade' }).fill('4');
    // Four tables from 11 on would be 11, 12, 13 and 14. The first two exist already, so 13 and 14
    // are taken over, and a message tells of the ones left out.
    await dialog.getByRole('textbox', { name: 'Gerar a partir' }).fill('11');
    await dialog.getByRole('textbox', { name: 'Gerar a partir' }).press('Enter');
    await expect(names(sector(dialog, 'VARANDA'))).toHaveText(['13', '14']);
    await expect(page.getByText('Alguns identificadores não foram adicionados')).toBeVisible();

    await loseAnswer(page, 'POST');
    await dialog.getByRole('button', { name: 'Salvar', exact: true }).click();
    await answer(page, 'OK');
    // The tables exist on the server by now. Saving again must notice that and report success
    // without another POST, which the count of one below confirms.
    await dialog.getByRole('button', { name: 'Salvar', exact: true }).click();
    await expect(page.getByText('QR Codes salvos com sucesso!')).toBeVisible();
    const veranda = sector(page, 'VARANDA');
    // The order is by number: sorted as text, 9 would come after 14.
    await expect(names(veranda)).toHaveText(['9', '10', '11', '12', '13', '14']);
    expect(await sentTables(sandbox, 'POST')).toHaveLength(1);

    await page.getByRole('button', { name: 'Alterar 14', exact: true }).click();
    await page.getByRole('alertdialog').getByRole('textbox').fill('  ');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Salvar' }).click();
    await expect(page.getByText('Identificação inválida')).toBeVisible();
    // The blanks around the name are cut off, and the tags have to appear as typed characters, not
    // as bold text.
    await page.getByRole('alertdialog').getByRole('textbox').fill(' <b>rede</b> ');
    await answer(page, 'Salvar');
    await expect(names(veranda).last()).toHaveText('<b>rede</b>');

    await veranda.getByRole('button', { name: 'Apagar todos' }).click();
    await loseAnswer(page, 'DELETE');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Excluir' }).click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    // Once the error is dismissed, one dialog must be left that still offers Excluir. Using it
    // again, for tables the server has already deleted, has to end well.
    await expect(page.getByRole('alertdialog')).toHaveCount(1);
    await answer(page, 'Excluir');
    await expect(veranda).toHaveCount(0);
    // Deleting one sector leaves the other with its eight tables.
    await expect(names(sector(page, 'SALÃO'))).toHaveCount(8);
  });
});

test('two thousand tables are made, read through and deleted, with few of them on the page', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('gerente');
  await openStore(page, 'QR Codes');
  await page.getByRole('button', { name: 'adicionar' }).click();
  const dialog = adding(page);
  await dialog.getByText('Vários ao mesmo tempo').click();
  await dialog.getByText('Agrupar por setor').click();
  await dialog.getByRole('textbox', { name: 'Setor *' }).fill('arena');
  await dialog.getByRole('textbox', { name: 'Quantidade' }).fill('2000');
  await dialog.getByRole('textbox', { name: 'Gerar a partir' }).fill('1');
  await dialog.getByRole('textbox', { name: 'Gerar a partir' }).press('Enter');
  await expect(names(sector(dialog, 'ARENA')).first()).toHaveText('1');
  // The list holds 2000 entries, but fewer than 100 may be in the DOM: rows are drawn just around
  // the visible part.
  expect(await dialog.locator('li').count()).toBeLessThan(100);
  await dialog.getByRole('button', { name: 'Salvar', exact: true }).click();
  await expect(dialog).toHaveCount(0);

  const arena = sector(page, 'ARENA');
  expect(await page.locator('li').count()).toBeLessThan(200);
  // The last row isn't in the DOM until the list is scrolled there. The scrolling is done by
  // Ionic's content element, through its own method.
  await page
    .locator('tables-view ion-content')
    .evaluate((content) => (content as HTMLElement & { scrollToBottom(): Promise<void> }).scrollToBottom());
  await expect(names(arena).last()).toHaveText('2000');
  await arena.getByRole('button', { name: 'Apagar todos' }).click();
  await answer(page, 'Excluir');
  await expect(arena).toHaveCount(0);
  // Ids travel as a comma-separated list in the query and may be spread over several requests. The
  // set counts distinct ones: if one id were sent twice and another left out, 2000 ids would give
  // 1999.
  const deleted = (await sentTables(sandbox, 'DELETE')).flatMap(({ query }) => String(query['ids']).split(','));
  expect(new Set(deleted).size).toBe(2000);
});

test('a short link is chosen, and the QR code keeps leading to the long one', async ({ page, signIn }) => {
  // only a productive build may change it
  await page.route('**/*.js', async (route) => {
    // The dots in the pattern stand for whichever quotes the script uses. The route is registered
    // before the sign-in, so that the scripts loaded from then on pass through it.
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replace(/MODE:.HML./, 'MODE:"PROD"') });
  });
  await signIn('gerente');
  await openStore(page);
  const link = await page.locator('#linkDisclosure').innerText();
  await page.getByRole('button', { name: 'criar link curto' }).click();
  const word = page.getByRole('textbox', { name: 'Link curto' });
  await expect(word).toBeFocused();
  await page.getByRole('button', { name: 'Salvar link' }).click();
  await expect(page.getByText('Insira um nome válido para o link')).toBeVisible();
  // Typing key by key lets the field filter each character. The é, the blanks and the exclamation
  // mark are dropped rather than replaced, so 'Café' becomes 'caf'.
  await word.pressSequentially('Café do Limoeiro!');
  await expect(word).toHaveValue('cafdolimoeiro');
  await word.press('Enter');
  await expect(page.locator('#linkDisclosure')).toHaveText('https://link.exemplo.com.br/cafdolimoeiro');
  // The image still holds the long link that was read before the change, so printed codes don't
  // depend on the short word.
  expect(await readCode(page.locator('public-link img'))).toBe(link);
  await page.getByRole('button', { name: 'Link completo' }).click();
  await expect(page.getByRole('alertdialog')).toContainText(link);
});
