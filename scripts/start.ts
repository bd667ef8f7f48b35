/** Builds the console for the sandbox and starts both on one address. */
import { execFileSync } from 'node:child_process';
import { writeSettings } from './settings.ts';

writeSettings('sandbox');
execFileSync('ng', ['build', '--configuration', 'sandbox', '--no-progress'], { stdio: ['ignore', 'ignore', 'inherit'] });
process.argv.push('--app', 'dist/sandbox/browser');
await import('../sandbox/main.ts');
