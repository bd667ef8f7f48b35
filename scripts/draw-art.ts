/** Renders the drawings in art/ to the pictures that need pixels: node scripts/draw-art.ts */
import { mkdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium } from '@playwright/test';
import { findChromium } from './find-chromium.ts';

const root = dirname(dirname(fileURLToPath(import.meta.url)));
const IMG = 'public/assets/img';

/** Drawing, picture and its width in pixels: twice the width it is shown at. */
const PICTURES: [drawing: string, picture: string, width: number][] = [
  ['logo', `${IMG}/logo.png`, 440],
  ['logo-h-white', `${IMG}/logo-h-white.png`, 496],
  ['kitchen_app', `${IMG}/kitchen_app.jpg`, 960],
  ['apple_store', `${IMG}/apple_store.png`, 360],
  ['google-play-badge', `${IMG}/google-play-badge.png`, 360],
  ['ic_camera', `${IMG}/ic_camera.png`, 300],
  ['ic_restaurant_white', `${IMG}/ic_restaurant_white.png`, 300],
  ['bank', `${IMG}/bank.png`, 192],
  ['save-money', `${IMG}/save-money.png`, 192],
  ['wallet', `${IMG}/wallet.png`, 192],
  ['calendar', `${IMG}/calendar.png`, 640],
  ['chart', `${IMG}/chart.png`, 640],
  ['pix', `${IMG}/pix.png`, 640],
  ['whats-news', `${IMG}/whats-news.png`, 640],
  ['print_helper', `${IMG}/print_helper.png`, 1440],
  ['icon', `${IMG}/apple-touch-icon.png`, 180],
  ['icon', `${IMG}/icon-192.png`, 192],
  ['icon', `${IMG}/icon-512.png`, 512],
  // what the native projects make their icons and splash screens from
  ['icon', 'art/native/icon.png', 1024],
  ['splash', 'art/native/splash.png', 1024],
];

/**
 * Without a browser found on the machine the path is undefined, and Playwright falls back to its
 * own.
 */
const browser = await chromium.launch({ executablePath: findChromium() });
try {
  const page = await browser.newPage();
  // One page serves all pictures in turn; its size and content are shared, so the drawings can't
  // run side by side.
  for (const [drawing, picture, width] of PICTURES) {
    const svg = readFileSync(join(root, 'art', `${drawing}.svg`), 'utf8');
    const [, across, down] = /viewBox="0 0 ([\d.]+) ([\d.]+)"/.exec(svg) ?? [];
    if (!across || !down) throw new Error(`art/${drawing}.svg has no viewBox that starts at 0 0`);
    // The screenshot takes just the viewport, so its height follows the drawing's proportions: a
    // viewBox of 200 by 50 at width 440 gives 440 * 50 / 200 = 110.
    await page.setViewportSize({ width, height: Math.round((width * Number(down)) / Number(across)) });
    // The drawing fills the viewport's width whatever size it declares. Without the reset margin
    // and the block display, a white or empty edge would shift it.
    await page.setContent(`<style>body { margin: 0 } svg { display: block; width: 100vw }</style>${svg}`);
    const path = join(root, picture);
    mkdirSync(dirname(path), { recursive: true });
    // JPEG has no transparency and takes a quality; PNG takes none, and keeps the page's
    // background transparent.
    await page.screenshot(picture.endsWith('.jpg') ? { path, quality: 82 } : { path, omitBackground: true });
  }
} finally {
  // Also runs when a drawing throws, so no browser process stays behind; pictures already written
  // remain.
  await browser.close();
}
