/*
 * Starts the sandbox as the command line asks and turns the terminal into a small control panel
 * for it. `openSandbox` yields the running `Sandbox`; `welcome` takes its `url`, prints the
 * sign-in help and sends a request there when a key asks for a new order. A failed start ends the
 * process with exit code 1, after a hint in Portuguese for the known error codes or the raw
 * message for the rest.
 */
import { createInterface } from 'node:readline';
import { parseArgs } from 'node:util';
import { demoPassword, demoUsers } from './domains/demo-users.ts';
import { startSandbox, type Sandbox } from './sandbox.ts';

/** Starts the platform as the command line asks, or says what is wrong with it and ends. */
export async function openSandbox(): Promise<Sandbox> {
  // Declared outside the `try` so that the `catch` can name the port that failed.
  let port = 4300;
  try {
    const { values } = parseArgs({
      options: { port: { type: 'string' }, app: { type: 'string' }, scenario: { type: 'string' } },
    });
    port = Number(values.port ?? port);
    // The `await` keeps a rejected start inside this `try`; a bare `return` would let it pass the
    // `catch`.
    return await startSandbox({ port, appDir: values.app, scenario: values.scenario });
  } catch (error) {
    const { code, message } = error as NodeJS.ErrnoException;
    console.error(explain(code, port) ?? message);
    return process.exit(1);
  }
}

function explain(code: string | undefined, port: number): string | undefined {
  // With 4300 taken, the hint proposes 4301.
  if (code === 'EADDRINUSE') return `A porta ${port} está ocupada. Escolha outra, com -- --port ${port + 1}`;
  if (code === 'EACCES') return `A porta ${port} não está liberada para você. Escolha outra, com -- --port 4300`;
  if (code === 'ERR_SOCKET_BAD_PORT') return 'A porta é um número até 65535, por exemplo: npm start -- --port 4301';
  if (code?.startsWith('ERR_PARSE_ARGS')) return 'Há só estas opções, cada uma com um valor: --port, --scenario e --app.';
  return undefined;
}

/** Says how to sign in, and lets orders arrive on a key. The platform serves the console, unless that has an address of its own. */
export function welcome({ url }: Sandbox, consoleUrl = url): void {
  console.log(`
O console está pronto: ${consoleUrl}

Entre com um destes e-mails e a senha ${demoPassword}:
${demoUsers
  .filter((user) => !user.pending)
  .map((user) => `  ${user.username.padEnd(28)}${user.about}`)
  .join('\n')}

${process.stdin.isTTY ? 'Para um pedido novo chegar à Cantina do Limoeiro: tecle n e Enter.\n\n' : ''}Tudo fica só na memória desta máquina. Para parar: Ctrl+C.
`);
  // Piped input has no keys to offer, so neither the hint above nor the reader appears then.
  if (process.stdin.isTTY) {
    createInterface({ input: process.stdin }).on('line', (line) => {
      if (line.trim().toLowerCase() === 'n') void letOrderArrive(url);
    });
  }
}

async function letOrderArrive(url: string): Promise<void> {
  const response = await fetch(`${url}/__test/advance`, {
    method: 'POST',
    body: JSON.stringify({ entity: 'order', event: 'arrive' }),
  });
  const { orderNumber, message } = (await response.json()) as { orderNumber?: number; message?: string };
  console.log(message ?? `Chegou o pedido #${orderNumber}.`);
}
