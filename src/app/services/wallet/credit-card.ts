interface CardDetails {
  brand?: string;
  display_number?: string;
  holder_name?: string;
  month?: number | string;
  year?: number | string;
}

/** As the payment gateway tells of a card: never with its number. */
export interface GatewayCard {
  id?: string;
  /** Of a card that was just stored. */
  extra_info?: CardDetails;
  /** Of a listed one. */
  data?: CardDetails;
}

export const isGatewayCard = (card: GatewayCard | undefined): card is GatewayCard =>
  !!(card?.extra_info || (card?.id && card.data));

/** A saved card, as it is shown. */
export class CreditCard {
  readonly id?: string;
  readonly brand?: string;
  readonly displayNumber: string;
  readonly holderName?: string;
  readonly month?: string;
  readonly year?: string;
  readonly displayDate: string;

  constructor({ id, extra_info, data }: GatewayCard) {
    const { brand, display_number, holder_name, month, year } = extra_info ?? data ?? {};
    this.id = id;
    this.brand = brand;
    this.displayNumber = display_number?.replaceAll('-', ' ').replaceAll('X', '●') ?? '-';
    this.holderName = holder_name;
    this.month = month?.toString();
    this.year = year?.toString();
    this.displayDate = `${month}/${year}`;
  }
}
