/** The console on the local platform, built anew and shown whenever a file is saved. */
import { spawn } from 'node:child_process';
import { openSandbox, welcome } from '../sandbox/terminal.ts';
import { writeSettings } from './settings.ts';

const platform = await openSandbox();
console.log('Construindo o console… (alguns segundos)');
writeSettings('sandbox');

// a neighbour of the platform's port, so that two folders can be worked on at once
const port = platform.port - 100;
const server = spawn('ng', ['serve', '--port', String(port), '--proxy-config', 'scripts/dev-proxy.mjs'], {
  env: { ...process.env, PLATFORM_URL: platform.url },
  stdio: ['ignore', 'pipe', 'inherit'],
  shell: process.platform === 'win32',
});
let ready = false;
server.stdout.on('data', (text: Buffer) => {
  process.stdout.write(text);
  if (!ready && text.includes('Local:')) {
    ready = true;
    welcome(platform, `http://localhost:${port}`);
  }
});
server.on('exit', (code) => process.exit(code ?? 0));
process.once('SIGTERM', () => server.kill());
