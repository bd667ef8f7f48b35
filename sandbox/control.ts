import { anyone } from './access.ts';
import { malformed } from './http/answers.ts';
import type { Fields } from './http/fields.ts';
import { route, type Route } from './http/router.ts';
import { scenarios, type Scenario, type World } from './world/world.ts';

export function scenarioNamed(name: string): Scenario {
  const scenario = scenarios.find((known) => known === name);
  if (!scenario) throw malformed(`Cenário desconhecido: ${name}. Há: ${scenarios.join(', ')}`);
  return scenario;
}

function instant(input: Fields): string | undefined {
  const now = input.maybeText('now');
  if (now !== undefined && Number.isNaN(Date.parse(now))) throw malformed('Campo inválido: now');
  return now;
}

/** What tests and demonstrations do to the platform from outside. */
export function controlRoutes(reset: (scenario: Scenario, now?: string) => World): Route[] {
  return [
    /** `{ scenario?, now? }`: everything starts anew, the clock and the sign-ins too. */
    route('POST /__test/reset', anyone, ({ world, input }) => {
      reset(scenarioNamed(input.maybeText('scenario') ?? world.scenario), instant(input));
    }),

    /** `{ now }` sets the clock to an instant, `{ advanceMs }` moves it; answers the platform's time. */
    route('POST /__test/clock', anyone, ({ world, input }) => {
      const now = instant(input);
      if (now !== undefined) world.clock.set(now);
      world.clock.advance(input.maybeNumber('advanceMs') ?? 0);
      return { now: world.clock.nowIso() };
    }),

    /** `{ path, method?, times?, status?, body?, delayMs?, drop? }` for the next matching calls. */
    route('POST /__test/fault', anyone, ({ world, input }) => {
      const status = input.maybeNumber('status');
      const method = input.maybeText('method');
      world.faults.push({
        path: input.text('path'),
        times: input.maybeNumber('times') ?? 1,
        delayMs: input.maybeNumber('delayMs') ?? 0,
        drop: input.flag('drop'),
        body: input.values['body'] ?? (status === 500 ? { requestId: world.random.uuid() } : undefined),
        ...(status !== undefined && { status }),
        ...(method !== undefined && { method }),
      });
    }),

    /** `{ entity, id, event, … }`: customers and outside services act; what is new has no id yet. */
    route('POST /__test/advance', anyone, ({ world, input }) => {
      const entity = input.text('entity');
      const act = world.domains.map((domain) => domain.events?.[entity]).find((event) => event !== undefined);
      if (!act) throw malformed(`Entidade desconhecida: ${entity}`);
      return act(world, input.maybeText('id') ?? '', input.text('event'), input);
    }),

    route('GET /__test/requests', anyone, ({ world }) => world.requests),
  ];
}
