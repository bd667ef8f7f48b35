import type { Domain } from '../domains/domain.ts';
import { Clock } from './clock.ts';
import { Random } from './random.ts';

export const scenarios = ['default', 'empty', 'exactPages', 'hostile', 'busy'] as const;
export type Scenario = (typeof scenarios)[number];

/** A failure or delay that a test ordered for coming calls. */
export interface Fault {
  method?: string;
  /** Any part of the path and query. */
  path: string;
  times: number;
  /** Without a status the call is answered as usual, after `delayMs`. */
  status?: number;
  body?: unknown;
  delayMs: number;
  /** Cuts the connection without an answer. */
  drop: boolean;
}

export interface LoggedRequest {
  method: string;
  /** Without the API base: "v1/protected/stores/101". */
  path: string;
  query: Record<string, string | string[]>;
  headers: Record<string, string | string[] | undefined>;
  body: unknown;
  status?: number;
}

/** Everything that one sandbox knows. A reset makes a new one. */
export class World {
  readonly clock = new Clock();
  readonly random = new Random();
  readonly faults: Fault[] = [];
  readonly requests: LoggedRequest[] = [];
  /** Address of this server, for links and pictures: "http://localhost:4300". */
  readonly origin: string;
  readonly scenario: Scenario;
  readonly domains: readonly Domain[];
  /** The console's own "id:secret" at the token endpoint. */
  readonly clientCredentials: string;
  private readonly parts = new Map<unknown, unknown>();

  constructor(origin: string, scenario: Scenario, domains: readonly Domain[], clientCredentials: string, now?: string) {
    if (now !== undefined) this.clock.set(now);
    this.origin = origin;
    this.scenario = scenario;
    this.domains = domains;
    this.clientCredentials = clientCredentials;
    for (const domain of domains) domain.seed?.(this);
  }

  /** The part of the world that a domain keeps: `world.use(Stores).stores.get(101)`. */
  use<T>(part: new (world: World) => T): T {
    let instance = this.parts.get(part) as T | undefined;
    if (!instance) {
      instance = new part(this);
      this.parts.set(part, instance);
    }
    return instance;
  }
}
