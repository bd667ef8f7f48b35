/** Writes the build's settings module from the environment and a settings file. */
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { parseEnv } from 'node:util';

const root = dirname(dirname(fileURLToPath(import.meta.url)));
/**
 * In production these may be empty, but they must still be defined.
 */
const MAY_BE_EMPTY = [
  'API_HOST',
  'PRODUCTION_API_HOST',
  'PARTNER_PLACE_UUID',
  'DEMO_USER_EMAIL',
  'HIDDEN_NEARBY_STORE_ID',
  'SUPPORT_EMAIL_PREFIX',
];

/**
 * An absent file reads as no settings, so that a production build can take them from the
 * environment alone.
 */
const read = (file: string): NodeJS.Dict<string> =>
  existsSync(join(root, file)) ? parseEnv(readFileSync(join(root, file), 'utf8')) : {};

/** @param kind "production" reads production.local.env; "sandbox" the harmless values beside the sandbox. */
export function writeSettings(kind: 'production' | 'sandbox'): void {
  // The example file decides which names exist; its values are not used, and other variables never
  // reach the module.
  const names = Object.keys(read('console.example.env'));
  // In production the environment wins over the file, as it is spread last; the sandbox ignores
  // the environment.
  const given = kind === 'sandbox' ? read('sandbox/console.env') : { ...read('production.local.env'), ...process.env };
  const mayBeEmpty = (name: string) => kind === 'sandbox' || MAY_BE_EMPTY.includes(name);
  // An undefined name is missing for both kinds, an empty one only in production: there
  // "API_HOST=" passes, while leaving it out fails.
  const missing = names.filter((name) => given[name] === undefined || (!given[name] && !mayBeEmpty(name)));
  if (missing.length > 0) {
    throw new Error(`Missing settings: ${missing.join(', ')}. See console.example.env.`);
  }
  // Every value is written as a quoted string, so "true" or "5" reaches the console as text.
  const lines = names.map((name) => `  ${name}: ${JSON.stringify(given[name])},\n`).join('');
  writeFileSync(
    join(root, 'src/settings.generated.ts'),
    `// Written by scripts/settings.ts at each build; never edit or commit it.\nexport const BUILD_SETTINGS = {\n${lines}};\n`,
  );
  if (kind === 'production') {
    writePushWorker(String(given['PUSH_WORKER_SCRIPT_URL']));
  }
}

/** The push service looks for its worker on our own site, under these names. */
function writePushWorker(script: string): void {
  const folder = join(root, 'dist/push-worker/push/onesignal');
  mkdirSync(folder, { recursive: true });
  for (const name of ['OneSignalSDKWorker.js', 'OneSignalSDKUpdaterWorker.js']) {
    writeFileSync(join(folder, name), `importScripts(${JSON.stringify(script)});\n`);
  }
}

// Only a direct start writes settings here; scripts that import this module call the function
// themselves.
if (process.argv[1] === fileURLToPath(import.meta.url)) {
  try {
    writeSettings(process.argv[2] === 'sandbox' ? 'sandbox' : 'production');
  } catch (error) {
    console.error((error as Error).message);
    process.exitCode = 1;
  }
}
