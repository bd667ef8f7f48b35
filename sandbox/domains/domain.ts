import type { Fields } from '../http/fields.ts';
import type { Route } from '../http/router.ts';
import type { Owner } from '../world/accounts.ts';
import type { World } from '../world/world.ts';
import type { Place } from './places.ts';
import type { Store } from './stores.ts';

/**
 * One subject of the platform. Its file holds a class with its entities (reached by `world.use(…)`)
 * and exports a `Domain`, listed in `all.ts`. Domains import each other: at module level use only what
 * `access.ts`, `http/` and `world/` give, and other domains' classes inside functions.
 */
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
