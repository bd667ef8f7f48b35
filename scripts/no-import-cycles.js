import { existsSync, readFileSync } from 'node:fs';
import { dirname, resolve } from 'node:path';

/** The local files that a file loads; what it imports with `import type` is gone at run time and can't hurt. */
function loadedBy(file) {
  const text = existsSync(file) ? readFileSync(file, 'utf8') : '';
  const statements = text.matchAll(/^(?:import|export) (?!type )[^;]*?from '(\.[^']+)'/gm);
  return [...statements].map(([, path]) => resolve(dirname(file), path));
}

/** The way from one file back to another through imports, or nothing. */
function wayTo(goal, file, seen) {
  if (file === goal) return [file];
  if (seen.has(file)) return undefined;
  seen.add(file);
  for (const next of loadedBy(file)) {
    const way = wayTo(goal, next, seen);
    if (way) return [file, ...way];
  }
  return undefined;
}

/** ESLint rule: files that import each other in a circle see half-loaded modules, depending on which is asked for first. */
export const noImportCycles = {
  meta: { type: 'problem', messages: { circle: 'This import runs in a circle: {{way}}' }, schema: [] },
  create: (context) => ({
    ImportDeclaration(node) {
      if (node.importKind === 'type' || !node.source.value.startsWith('.')) return;
      const way = wayTo(context.filename, resolve(dirname(context.filename), node.source.value), new Set());
      const names = way?.map((file) => file.split('/').at(-1)).join(' → ');
      if (names) context.report({ node, messageId: 'circle', data: { way: names } });
    },
  }),
};
