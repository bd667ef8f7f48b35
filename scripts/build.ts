/** The production build, with the settings of its deployment. */
import { execFileSync } from 'node:child_process';
import { writeSettings } from './settings.ts';

try {
  writeSettings('production');
} catch (error) {
  console.error((error as Error).message);
  process.exit(1);
}
execFileSync(process.execPath, ['scripts/compile.ts', 'production'], { stdio: 'inherit' });
