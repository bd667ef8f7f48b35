import { readFileSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import type { ServerResponse } from 'node:http';
import { extname, join, resolve, sep } from 'node:path';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.webmanifest': 'application/manifest+json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.txt': 'text/plain; charset=utf-8',
};

/** Those of a real deployment, so that what they forbid fails here first. */
const securityHeaders = Object.fromEntries(
  readFileSync(join(import.meta.dirname, '../../console.example.headers'), 'utf8')
    .replace(/^#.*\n/gm, '')
    .replace(/\n\s+/g, ' ')
    .split('\n')
    .filter(Boolean)
    .map((line) => line.split(/:\s*(.*)/) as [string, string]),
);

/** Serves the built console; a path without a file extension is a page of it and gets index.html. */
export async function serveApp(appDir: string, path: string, response: ServerResponse): Promise<void> {
  const root = resolve(appDir);
  const asked = resolve(join(root, path));
  const file = extname(asked) === '' ? join(root, 'index.html') : asked;
  const content = file.startsWith(root + sep) ? await readFile(file).catch(() => undefined) : undefined;
  if (!content) {
    const text = file.endsWith('index.html')
      ? 'O console ainda não foi construído: rode "npm start" na pasta do projeto.'
      : 'Arquivo não encontrado.';
    response.writeHead(404, { 'Content-Type': 'text/plain; charset=utf-8', 'Cache-Control': 'no-store' }).end(text);
    return;
  }
  // The build puts a content hash in the names of what never changes.
  const hashed = /-[\w-]{8}\.(js|css)$/.test(file);
  response
    .writeHead(200, {
      'Content-Type': types[extname(file)] ?? 'application/octet-stream',
      'Content-Length': content.length,
      'Cache-Control': hashed ? 'public, max-age=31536000, immutable' : 'no-cache',
      ...securityHeaders,
    })
    .end(content);
}
