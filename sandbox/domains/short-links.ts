/*
 * Keeps at most one short link per store or place, and lets no two owners hold the same slashtag,
 * whichever kind they are.
 */
import { malformed, refused } from '../http/answers.ts';
import type { Owner } from '../world/accounts.ts';
import { Table } from '../world/table.ts';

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
    // Leaving out `mine` lets an owner keep the slashtag while changing the destination.
    if (this.links.find((link) => link.slashtag === slashtag && link !== mine)) {
      throw refused('Este nome já está em uso. Escolha outro.');
    }
    // Changes the existing row, which keeps its id; a second row for the same owner would break
    // the lookup in `of`.
    if (mine) Object.assign(mine, { slashtag, destination });
    else {
      const where = 'store' in owner ? { storeId: owner.store } : { placeId: owner.place };
      this.links.add({ ...where, slashtag, destination });
    }
  }
}
