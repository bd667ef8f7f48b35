import { staff } from '../access.ts';
import { malformed, refused } from '../http/answers.ts';
import { route } from '../http/router.ts';
import { ADMIN, MANAGER, type Owner } from '../world/accounts.ts';
import { Table } from '../world/table.ts';
import type { World } from '../world/world.ts';
import type { Domain } from './domain.ts';

interface ShortLink {
  id: number;
  storeId?: number;
  placeId?: number;
  destination: string;
  slashtag: string;
}

export class ShortLinks {
  readonly links = new Table<ShortLink>(301);

  of(owner: Owner): ShortLink | undefined {
    return this.links.find((link) => ('store' in owner ? link.storeId === owner.store : link.placeId === owner.place));
  }

  save(owner: Owner, slashtag: string, destination: string): void {
    if (!/^[a-z0-9_-]{1,60}$/.test(slashtag) || !/^https?:\/\//.test(destination)) throw malformed('Link inválido.');
    const mine = this.of(owner);
    if (this.links.find((link) => link.slashtag === slashtag && link !== mine)) {
      throw refused('Este nome já está em uso. Escolha outro.');
    }
    if (mine) Object.assign(mine, { slashtag, destination });
    else {
      const where = 'store' in owner ? { storeId: owner.store } : { placeId: owner.place };
      this.links.add({ ...where, slashtag, destination });
    }
  }
}

function shortLinkField(world: World, owner: Owner): Record<string, unknown> {
  const link = world.use(ShortLinks).of(owner);
  return link ? { shortLink: { ...link, aliasLink: `link.exemplo.com.br/${link.slashtag}` } } : {};
}

export const shortLinks: Domain = {
  routes: ['POST', 'PUT'].map((method) =>
    route(
      `${method} v1/protected/shortLink`,
      staff({ store: 'storeId', place: 'placeId' }, ADMIN, MANAGER),
      ({ world, input }) => {
        const owner = input.flag('isPlace') ? { place: input.number('placeId') } : { store: input.number('storeId') };
        world.use(ShortLinks).save(owner, input.text('slashtag'), input.text('destination'));
      },
    ),
  ),
  storeFields: (world, store) => shortLinkField(world, { store: store.id }),
  placeFields: (world, place) => shortLinkField(world, { place: place.id }),
};
