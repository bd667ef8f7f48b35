/** Builds the console for one configuration, with the settings that are there: `node scripts/compile.ts sandbox`. */
import { execFileSync } from 'node:child_process';
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';

const [configuration = 'production', ...options] = process.argv.slice(2);
const site = configuration === 'production' ? 'dist/console/browser' : `dist/${configuration}/browser`;

/**
 * Lets browsers compile the main script while it arrives, away from the thread that draws: most of it runs at the start,
 * and function by function the sign-in page comes a tenth later on a slow device.
 */
function compileEarly(): void {
  const [main, ...others] = readdirSync(site).filter((name) => /^main-.*\.js$/.test(name));
  if (!main || others.length > 0) {
    throw new Error(`${site} must hold one main script.`);
  }
  writeFileSync(`${site}/${main}`, `//# allFunctionsCalledOnLoad\n${readFileSync(`${site}/${main}`, 'utf8')}`);
}

/** Lets the texts arrive beside the main script, which asks for them by this address (`core/text/texts.ts`). */
function preloadTexts(): void {
  const { version } = JSON.parse(readFileSync('package.json', 'utf8')) as { version: string };
  const preload = `<link rel="preload" as="fetch" crossorigin href="assets/i18n/pt.json?version=${version}" />`;
  const page = readFileSync(`${site}/index.html`, 'utf8');
  writeFileSync(`${site}/index.html`, page.replace('<link', `${preload}\n    <link`));
}

try {
  execFileSync('ng', ['build', '--configuration', configuration, ...options], { stdio: 'inherit' });
} catch {
  // it has told why
  process.exit(1);
}
compileEarly();
preloadTexts();
if (existsSync(`${site}/ngsw.json`)) {
  // it tells the update worker what every file must hold
  execFileSync('ngsw-config', [site, 'ngsw-config.json', '/']);
}
