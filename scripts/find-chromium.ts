import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** The machine's own browser: the test tool can't be relied on to fetch one. The headless shell is much the lightest. */
export function findChromium(): string | undefined {
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  const places = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'].flatMap((name) =>
    folders.map((folder) => join(folder, name)),
  );
  return process.env['CHROMIUM'] ?? places.find((place) => existsSync(place));
}
