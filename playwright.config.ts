import { defineConfig, devices } from '@playwright/test';
import { findChromium } from './scripts/find-chromium.ts';

// the tests reckon days as the restaurants do, wherever they run
process.env['TZ'] = 'America/Sao_Paulo';

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  forbidOnly: !!process.env['CI'],
  // a busy machine may lose a race that no person would; what needed it is told in the checks' output
  retries: process.env['CI'] ? 1 : 0,
  workers: 6,
  timeout: 60_000,
  // a page may open slowly while all workers are busy
  expect: { timeout: 15_000 },
  reporter: [['list'], ['json', { outputFile: 'test-results/browser.json' }]],
  use: {
    ...devices['Desktop Chrome'],
    locale: 'pt-BR',
    timezoneId: 'America/Sao_Paulo',
    serviceWorkers: 'block',
    // the trace's own copies of the page show as much as its screenshots, which cost half of the run
    trace: { mode: 'retain-on-failure', screenshots: false },
    launchOptions: {
      executablePath: findChromium(),
      args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
    },
  },
});
