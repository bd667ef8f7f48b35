import type { Domain } from './domain.ts';
import { Wallets } from './wallets.ts';

export const wallets: Domain = {
  routes: [],
  storeFields: (world, store) => ({ wallet: { balance: world.use(Wallets).balance(store.id) } }),
  seed(world) {
    if (world.scenario !== 'empty') world.use(Wallets).book(101, 37.4, 'Recarga');
    world.use(Wallets).book(105, 0.3, 'Recarga');
  },
};
