import { accounts } from './accounts.ts';
import type { Domain } from './domain.ts';
import { files } from './files.ts';
import { outbox } from './outbox.ts';
import { places } from './places.ts';
import { stores } from './stores.ts';

/** In seeding order. */
export const domains: readonly Domain[] = [outbox, files, places, stores, accounts];
