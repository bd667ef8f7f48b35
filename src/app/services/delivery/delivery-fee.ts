/** The price of delivery up to a distance. */
export class DeliveryFee {
  id?: number;
  /** In km. */
  distance?: number;
  fee = 0;
  /** Orders from this value on are delivered free. */
  minValueDeliveryFree?: number;
  /** The id of the store that charges it, else `place`. */
  store?: number;
  place?: number;

  constructor(received?: Partial<DeliveryFee>) {
    Object.assign(this, received);
    this.fee ??= 0;
  }
}
