/**
 * To add a domain, say "coupons":
 * - `coupons.ts` holds its data: the entities and a class that keeps them and guards their rules, reached by
 *   `world.use(Coupons)`. It may use other domains' data and knows nothing of calls.
 * - `coupons.routes.ts` exports a `Domain`: the calls, who may make them, and the hooks below. Only `all.ts` imports it.
 * - `all.ts` lists it, after the domains whose seeds it builds on.
 *
 * A domain with many files gets a folder. Lint refuses imports that run in a circle; `import type` is free.
 */
import type { Fields } from '../http/fields.ts';
import type { Route } from '../http/router.ts';
import type { Owner } from '../world/accounts.ts';
import type { World } from '../world/world.ts';
import type { Place } from './places.ts';
import type { Store } from './stores.ts';

/** One subject of the platform. */
export interface Domain {
  routes: Route[];
  /** Runs in the order of `all.ts`, so a seed may build on the domains before it. */
  seed?(world: World): void;
  /** Runs before every call: what happens by itself as time passes. */
  tick?(world: World): void;
  /** Fields this domain adds to the store record, such as `wallet`. */
  storeFields?(world: World, store: Store): Record<string, unknown>;
  placeFields?(world: World, place: Place): Record<string, unknown>;
  /** Codes of the set-up items that the store still lacks in this domain. */
  pendencies?(world: World, store: Store): string[];
  /** Parameter keys that make something happen and are not kept. */
  commands?: Record<string, (world: World, owner: Owner) => void>;
  /** What customers and outside services do, ordered by tests: `POST /__test/advance { entity, id, event, … }`. */
  events?: Record<string, (world: World, id: string, event: string, details: Fields) => unknown>;
}
