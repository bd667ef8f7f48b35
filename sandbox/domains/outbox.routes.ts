/*
 * Lets anyone read the messages collected in the world's Outbox through a test route.
 */
import { anyone } from '../access.ts';
import { route } from '../http/router.ts';
import { Outbox } from '../world/outbox.ts';
import type { Domain } from './domain.ts';

export const outbox: Domain = {
  routes: [route('GET /__test/outbox', anyone, ({ world }) => world.use(Outbox).messages)],
};
