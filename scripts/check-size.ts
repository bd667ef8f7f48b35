/** The sign-in page must open fast on an old tablet: its script has a greatest compressed size. */
import { existsSync, readFileSync } from 'node:fs';
import { brotliCompressSync } from 'node:zlib';

/** 1.4 times an empty shell of the same toolkit (118.5 kB). */
const GREATEST = 166_000;

interface Output {
  entryPoint?: string;
  inputs: Record<string, unknown>;
  imports: { path: string; kind: string }[];
}

const folder = 'dist/console';
/**
 * The first name that exists wins, so browser-stats.json is preferred when both are there.
 */
const stats = ['browser-stats.json', 'stats.json'].map((name) => `${folder}/${name}`).find(existsSync);
if (!stats) {
  throw new Error('There is no production build to measure.');
}
const { outputs } = JSON.parse(readFileSync(stats, 'utf8')) as { outputs: Record<string, Output> };
const holds = ({ inputs }: Output, file: string) => Object.keys(inputs).includes(file);

const needed = new Set<string>();
const add = (name: string): void => {
  if (!needed.has(name) && outputs[name]) {
    needed.add(name);
    // Only static imports are followed, since a dynamic one loads later. The name joins the set
    // before its imports are visited, so chunks that import each other can't recurse forever.
    outputs[name].imports.filter(({ kind }) => kind === 'import-statement').forEach(({ path }) => add(path));
  }
};
// The login chunk is a start of its own, because a dynamic import leading to it would not be
// followed.
Object.entries(outputs)
  .filter(([, output]) => output.entryPoint === 'src/main.ts' || holds(output, 'src/app/pages/login/login.ts'))
  .forEach(([name]) => add(name));

const size = [...needed]
  .filter((name) => name.endsWith('.js'))
  .reduce((sum, name) => sum + brotliCompressSync(readFileSync(`${folder}/browser/${name}`)).length, 0);
console.log(`Sign-in page: ${Math.round(size / 1000)} kB of compressed script, at most ${GREATEST / 1000} kB`);
// An empty set sums to 0 and would pass the limit, so it fails by itself.
if (size > GREATEST || needed.size === 0) {
  process.exitCode = 1;
}
