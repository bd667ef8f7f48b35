/**
 * Everything that must hold before a change lands. What doesn't wait for another runs at the same time; each
 * prints when it ends. The last line counts the tests.
 */
import { spawn } from 'node:child_process';
import { existsSync, readFileSync, rmSync } from 'node:fs';
import { parseEnv } from 'node:util';
import { writeSettings } from './settings.ts';

interface Counts {
  passed: number;
  failed: number;
}
const total: Counts = { passed: 0, failed: 0 };
let broken = false;

/** Runs a command and prints what it said once it has ended, whole. */
function run(name: string, command: string, env: NodeJS.ProcessEnv = {}): Promise<string> {
  const started = Date.now();
  return new Promise((resolve) => {
    const child = spawn(command, { shell: true, env: { ...process.env, ...env, FORCE_COLOR: '0' } });
    let output = '';
    const listen = (chunk: Buffer) => (output += chunk.toString());
    child.stdout.on('data', listen);
    child.stderr.on('data', listen);
    child.on('close', (code) => {
      const seconds = Math.round((Date.now() - started) / 1000);
      console.log(`\n== ${name}: ${code === 0 ? 'ok' : `FAILED (${code})`} in ${seconds} s`);
      if (code !== 0) {
        broken = true;
        console.log(output);
      }
      resolve(output);
    });
  });
}

function count(output: string, passed: RegExp, failed: RegExp): void {
  const first = (pattern: RegExp) => Number(output.match(pattern)?.[1] ?? 0);
  const counts = { passed: first(passed), failed: first(failed) };
  if (counts.passed + counts.failed === 0) {
    broken = true;
    console.log('No test ran.');
  }
  total.passed += counts.passed;
  total.failed += counts.failed;
}

async function unitTests(): Promise<void> {
  count(await run('unit tests', 'ng test', { TZ: 'America/Sao_Paulo' }), /Tests .*?(\d+) passed/, /Tests .*?(\d+) failed/);
}

async function sandboxTests(): Promise<void> {
  count(await run('sandbox tests', "node --test 'sandbox/tests/*.test.ts'"), /pass (\d+)/, /fail (\d+)/);
}

async function browserTests(): Promise<void> {
  await run('sandbox build', 'node scripts/compile.ts sandbox');
  const report = 'test-results/browser.json';
  rmSync(report, { force: true });
  await run('browser tests', 'playwright test');
  if (!existsSync(report)) {
    broken = true;
    console.log('No browser test ran.');
    return;
  }
  const { stats } = JSON.parse(readFileSync(report, 'utf8')) as {
    stats: { expected: number; unexpected: number; flaky: number };
  };
  if (stats.flaky > 0) {
    console.log(`\n${stats.flaky} of the browser tests passed at the second try only.`);
  }
  total.passed += stats.expected + stats.flaky;
  total.failed += stats.unexpected;
}

/**
 * As a deployment on the local platform, with the services' scripts from the hosts that the example headers name: to see
 * that it builds and how large it is, and for the browser tests that need its update worker.
 */
async function productionBuild(): Promise<void> {
  const services = {
    PUSH_SCRIPT_URL: 'push',
    PUSH_WORKER_SCRIPT_URL: 'push',
    PAYMENT_GATEWAY_SCRIPT_URL: 'payments',
    ANALYTICS_SCRIPT_URL: 'analytics',
    MAPS_SCRIPT_URL: 'maps',
    RECAPTCHA_SCRIPT_URL: 'captcha',
    VIDEO_SETUP_STORE_URL: 'videos',
    VIDEO_SETUP_MENU_URL: 'videos',
    VIDEO_SHARING_MENU_URL: 'videos',
  };
  const settings = {
    ...parseEnv(readFileSync('sandbox/console.env', 'utf8')),
    ...Object.fromEntries(Object.entries(services).map(([name, host]) => [name, `https://${host}.example/${name}`])),
    MODE: 'PROD',
  };
  await run('production build', 'node scripts/build.ts', settings);
  await run('size of the sign-in page', 'node scripts/check-size.ts');
}

// Alone and first: it must find all it needs by itself, as on a deployment's machine, and leaves its settings behind.
rmSync('src/settings.generated.ts', { force: true });
await productionBuild();
writeSettings('sandbox');
await Promise.all([
  run('lint', 'npm run --silent lint'),
  run('types', 'tsc -p sandbox && tsc -p e2e && tsc -p scripts'),
  unitTests(),
  sandboxTests(),
  browserTests(),
]);

console.log(`\n${total.passed} passed, ${total.failed} failed`);
process.exitCode = broken || total.failed > 0 ? 1 : 0;
