import { createInterface } from 'node:readline';
import { parseArgs } from 'node:util';
import { demoPassword, demoUsers } from './domains/demo-users.ts';
import { startSandbox } from './sandbox.ts';

const { values } = parseArgs({
  options: { port: { type: 'string' }, app: { type: 'string' }, scenario: { type: 'string' } },
});

const port = Number(values.port ?? 4300);
const sandbox = await startSandbox({
  port,
  ...(values.app && { appDir: values.app }),
  ...(values.scenario && { scenario: values.scenario }),
}).catch((error: NodeJS.ErrnoException) => {
  const taken = `A porta ${port} está ocupada. Escolha outra: npm start -- --port ${port + 1}`;
  console.error(error.code === 'EADDRINUSE' ? taken : error.message);
  process.exit(1);
});

console.log(`
O console está pronto: ${sandbox.url}

Entre com um destes e-mails e a senha ${demoPassword}:
${demoUsers
  .filter((user) => !user.pending)
  .map((user) => `  ${user.username.padEnd(28)}${user.about}`)
  .join('\n')}

${process.stdin.isTTY ? 'Para um pedido novo chegar à Cantina do Limoeiro: tecle n e Enter.\n\n' : ''}Tudo fica só na memória desta máquina. Para parar: Ctrl+C.
`);

if (process.stdin.isTTY) {
  createInterface({ input: process.stdin }).on('line', (line) => {
    if (line.trim().toLowerCase() === 'n') void letOrderArrive();
  });
}

async function letOrderArrive(): Promise<void> {
  const response = await fetch(`${sandbox.url}/__test/advance`, {
    method: 'POST',
    body: JSON.stringify({ entity: 'order', event: 'arrive' }),
  });
  const { orderNumber, message } = (await response.json()) as { orderNumber?: number; message?: string };
  console.log(message ?? `Chegou o pedido #${orderNumber}.`);
}
