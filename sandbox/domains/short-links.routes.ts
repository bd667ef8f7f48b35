/*
 * Saves the short link of a store or a place, POST and PUT running the same handler, and offers
 * the saved link to store and place records through the `storeFields` and `placeFields` hooks.
 */
import { staff } from '../access.ts';
import { route } from '../http/router.ts';
import { ADMIN, MANAGER, type Owner } from '../world/accounts.ts';
import type { World } from '../world/world.ts';
import type { Domain } from './domain.ts';
import { ShortLinks } from './short-links.ts';

function shortLinkField(world: World, owner: Owner): Record<string, unknown> {
  const link = world.use(ShortLinks).of(owner);
  // Without a link the result is an empty object, so no `shortLink` key appears.
  return link ? { shortLink: { ...link, aliasLink: `link.exemplo.com.br/${link.slashtag}` } } : {};
}

export const shortLinks: Domain = {
  routes: ['POST', 'PUT'].map((method) =>
    route(
      `${method} v1/protected/shortLink`,
      staff({ store: 'storeId', place: 'placeId' }, ADMIN, MANAGER),
      ({ world, input }) => {
        // The flag decides which id is read: with `isPlace` set and placeId 11 the owner is `{
        // place: 11 }`.
        const owner = input.flag('isPlace') ? { place: input.number('placeId') } : { store: input.number('storeId') };
        world.use(ShortLinks).save(owner, input.text('slashtag'), input.text('destination'));
      },
    ),
  ),
  storeFields: (world, store) => shortLinkField(world, { store: store.id }),
  placeFields: (world, place) => shortLinkField(world, { place: place.id }),
};
