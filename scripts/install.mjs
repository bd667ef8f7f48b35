// Runs before anything else, with whatever Node the machine has: brings the project's packages (its own Node among
// them) and, with --browser, a Chromium for the browser tests.
import { execFileSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const run = (command, args) => execFileSync(command, args, { stdio: 'inherit', shell: process.platform === 'win32' });

const stamp = 'node_modules/.installed';
const wanted = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
if (!existsSync(stamp) || readFileSync(stamp, 'utf8') !== wanted) {
  console.log('Instalando os pacotes… (alguns minutos na primeira vez)');
  run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']);
  writeFileSync(stamp, wanted);
}

const onPath = (name) => process.env.PATH.split(delimiter).some((folder) => existsSync(join(folder, name)));
const hasBrowser = ['chromium', 'chromium-browser', 'google-chrome'].some(onPath);
const isRoot = process.getuid?.() === 0;
// The headless shell halves the cost of the browser tests; nobody is asked for a password for that alone.
if (
  process.argv.includes('--browser') &&
  !process.env.CHROMIUM &&
  !onPath('chromium-headless-shell') &&
  (isRoot || !hasBrowser)
) {
  console.log('Instalando o Chromium…');
  const apt = (...args) => (isRoot ? run('apt-get', args) : run('sudo', ['apt-get', ...args]));
  try {
    apt('update', '-qq');
    apt('install', '-y', '-qq', 'chromium-headless-shell');
  } catch {
    // not every distribution has it
    if (!hasBrowser) apt('install', '-y', '-qq', 'chromium');
  }
}
