/*
 * Starts the platform on a local port and hands back its address and a way to stop it. The server
 * listens first, because the world needs the URL and the port may be known only then; after that
 * the site is put together and requests are passed to serve. A control route swaps the world
 * inside the same site, so server and router live on through a reset.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { parseEnv } from 'node:util';
import { readFileSync } from 'node:fs';
import { controlRoutes, scenarioNamed } from './control.ts';
import { domains } from './domains/all.ts';
import { Router } from './http/router.ts';
import { serve, type Site } from './http/server.ts';
import { World, type Scenario } from './world/world.ts';

export interface Sandbox {
  url: string;
  port: number;
  close(): Promise<void>;
}

export interface SandboxOptions {
  /** 0 takes a free port. */
  port?: number;
  /** The built console to serve. */
  appDir?: string | undefined;
  scenario?: string | undefined;
  /** The instant at which it begins, after each reset too; without one, the machine's time. */
  now?: string | undefined;
}

/** Starts a platform of its own, in this process, reachable from this machine only. */
export async function startSandbox(options: SandboxOptions = {}): Promise<Sandbox> {
  const scenario = scenarioNamed(options.scenario ?? 'default');
  const server = createServer();
  await new Promise<void>((resolve, reject) => {
    // A port already in use rejects the start instead of leaving it waiting.
    server.once('error', reject).listen(options.port ?? 0, '127.0.0.1', resolve);
  });
  const { port } = server.address() as AddressInfo;
  const url = `http://localhost:${port}`;

  // A reset that names no instant falls back to the one from the options.
  const newWorld = (chosen: Scenario, now = options.now): World =>
    new World(url, chosen, domains, settings['CLIENT_CREDENTIALS'] ?? '', now);
  const site: Site = {
    world: newWorld(scenario),
    router: new Router([
      ...domains.flatMap((domain) => domain.routes),
      ...controlRoutes((chosen, now) => (site.world = newWorld(chosen, now))),
    ]),
    appDir: options.appDir ?? join(import.meta.dirname, '../dist/sandbox/browser'),
    apiKey: settings['API_KEY'] ?? '',
  };
  server.on('request', (request, response) => {
    // Catches what fails outside serve's own handling, such as sending the answer; the connection
    // is cut so the client doesn't wait.
    serve(site, request, response).catch((error: unknown) => {
      console.error(error);
      response.destroy();
    });
  });

  return {
    url,
    port,
    close: () =>
      new Promise((resolve) => {
        server.close(() => resolve());
        // Idle keep-alive connections would otherwise hold up the callback of close.
        server.closeAllConnections();
      }),
  };
}

/**
 * Read as the module loads, so without console.env the import itself fails.
 */
const settings = parseEnv(readFileSync(join(import.meta.dirname, 'console.env'), 'utf8'));
