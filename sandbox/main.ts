import { parseArgs } from 'node:util';
import { demoPassword, demoUsers } from './domains/accounts.ts';
import { startSandbox } from './sandbox.ts';

const { values } = parseArgs({
  options: { port: { type: 'string' }, app: { type: 'string' }, scenario: { type: 'string' } },
});

const sandbox = await startSandbox({
  port: Number(values.port ?? 4300),
  ...(values.app && { appDir: values.app }),
  ...(values.scenario && { scenario: values.scenario }),
});

console.log(`
O console está pronto: ${sandbox.url}

Entre com um destes e-mails e a senha ${demoPassword}:
${demoUsers
  .filter((user) => !user.pending)
  .map((user) => `  ${user.username.padEnd(28)}${user.about}`)
  .join('\n')}

Tudo fica só na memória desta máquina. Para parar: Ctrl+C.
`);
