import { Table } from '../world/table.ts';

/** The price of delivery up to a distance, for a store or a place. */
export interface DeliveryFee {
  id: number;
  store?: number;
  place?: number;
  /** In km. */
  distance: number;
  fee: number;
  /** Orders from this value on are delivered free. */
  minValueDeliveryFree?: number;
}

export class DeliveryFees {
  readonly fees = new Table<DeliveryFee>(801);

  of(owner: { store?: number; place?: number }): DeliveryFee[] {
    const kind = owner.store === undefined ? 'place' : 'store';
    return this.fees
      .filter((fee) => fee[kind] !== undefined && fee[kind] === owner[kind])
      .toSorted((a, b) => a.distance - b.distance);
  }
}
