/** Builds the console for the sandbox and starts both on one address. */
import { execFileSync } from 'node:child_process';
import { openSandbox, welcome } from '../sandbox/terminal.ts';
import { writeSettings } from './settings.ts';

// First, so that a taken port is told at once; who opens the address meanwhile waits for the build.
const sandbox = await openSandbox();
console.log('Construindo o console… (alguns segundos)');
writeSettings('sandbox');
try {
  execFileSync(process.execPath, ['scripts/compile.ts', 'sandbox', '--no-progress'], { stdio: ['ignore', 'ignore', 'inherit'] });
} catch {
  console.error('O console não pôde ser construído; o motivo está acima.');
  process.exit(1);
}
welcome(sandbox);
