import { expect, PICTURE, test } from './fixtures.ts';

// the production build, which `npm test` makes first: only that one has an update worker
test.use({ appDir: 'dist/console/browser', serviceWorkers: 'allow' });

test('photos and scripts of other hosts still come once the update worker is at work', async ({ page }) => {
  await page.route('https://*.example/**', (route) => route.fulfill({ contentType: 'text/javascript', body: '' }));
  await page.route('https://captcha.example/**', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: 'grecaptcha = {}' }),
  );
  await page.route('https://photos.example/**', (route) =>
    route.fulfill({ contentType: PICTURE.mimeType, body: PICTURE.buffer }),
  );
  await page.goto('/');
  await page.evaluate(() => navigator.serviceWorker.ready);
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
