import { readFileSync, writeFileSync } from 'node:fs';
import { answer, expect, openFromMenu, PICTURE, test } from './fixtures.ts';

// the production build, which `npm test` makes first: only that one has an update worker
const appDir = 'dist/console/browser';
test.use({ appDir, serviceWorkers: 'allow' });
test.describe.configure({ mode: 'serial' });

test.beforeEach(async ({ page }) => {
  // the worker looks through hundreds of files
  test.slow();
  await page.route('https://*.example/**', (route) => route.fulfill({ contentType: 'text/javascript', body: '' }));
  await page.goto('/');
  await page.waitForFunction(() => navigator.serviceWorker.controller);
  // on this machine it answers once it has all files
  await page.evaluate(() => fetch('/favicon.svg'));
});

/** The worker takes its list of files for a new version as soon as anything in it differs. */
function deploy(): void {
  const files = JSON.parse(readFileSync(`${appDir}/ngsw.json`, 'utf8')) as { timestamp: number };
  writeFileSync(`${appDir}/ngsw.json`, JSON.stringify({ ...files, timestamp: files.timestamp + 1 }));
}

test('photos and scripts of other hosts still come once the update worker is at work', async ({ page }) => {
  await page.route('https://captcha.example/**', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: 'grecaptcha = {}' }),
  );
  await page.route('https://photos.example/**', (route) =>
    route.fulfill({ contentType: PICTURE.mimeType, body: PICTURE.buffer }),
  );
  await page.goto('/#/establishment-registration');
  await page.reload();
  await page.waitForFunction(() => navigator.serviceWorker.controller && 'grecaptcha' in window);
  const width = await page.evaluate(async () => {
    const photo = new Image();
    photo.src = 'https://photos.example/logo.png';
    await photo.decode();
    return photo.width;
  });
  expect(width).toBe(1);
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 800 } });

  test('a new version leaves the menu free, and waits for what is being typed', async ({ page, signIn }) => {
    await signIn('gerente');
    deploy();
    await page.reload();
    const offer = page.getByText('existe uma nova atualização');
    await expect(offer).toBeVisible({ timeout: 60_000 });
    await openFromMenu(page, 'Usuários');
    await page.getByRole('button', { name: 'adicionar' }).click();
    await page.getByRole('textbox', { name: 'Nome' }).fill('Ana');
    await page.getByRole('button', { name: 'Atualizar' }).click();
    await answer(page, 'Depois');
    await expect(page.getByRole('textbox', { name: 'Nome' })).toHaveValue('Ana');
    await expect(offer).toBeHidden();
  });
});
