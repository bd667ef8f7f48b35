import { Received, toMember } from '../../core/model/record-enum';
import { PaymentMethod } from '../order/payment-method';

/** The brands that the staff can tick, for the methods that have any. */
const BRANDS: Readonly<Partial<Record<PaymentMethod['code'], readonly string[]>>> = {
  LOCAL_CREDIT_CARD: ['Visa', 'MasterCard', 'American Express', 'Elo', 'Diners Club', 'Hipercard'],
  LOCAL_DEBIT_CARD: ['Visa', 'MasterCard', 'Elo'],
  LOCAL_MEAL_TICKET: ['Sodexo', 'Alelo', 'VR', 'Ticket', 'Green Card', 'Ben'],
};

const holds = (names: readonly string[], name: string): boolean =>
  names.some((other) => other.toLowerCase() === name.toLowerCase());

/** A payment method, and whether the store offers it. */
export class AcceptedPaymentMethod {
  type?: PaymentMethod;
  accepted = false;
  /** The names of those accepted, also the store's own. */
  brands: string[] = [];
  brandsAvailable: { name: string; accepted: boolean }[];

  constructor(received?: Received<AcceptedPaymentMethod>) {
    Object.assign(this, received);
    this.type = toMember(this.type, PaymentMethod);
    this.brands = [...(this.brands ?? [])];
    const listed = (this.type && BRANDS[this.type.code]) ?? [];
    this.brandsAvailable = [
      ...listed.map((name) => ({ name, accepted: holds(this.brands, name) })),
      ...this.brands.filter((name) => !holds(listed, name)).map((name) => ({ name, accepted: true })),
    ];
  }
}

/** How customers can pay: in the app, and at the store. */
export class StorePaymentMethods {
  readonly online: AcceptedPaymentMethod[];
  readonly local: AcceptedPaymentMethod[];

  constructor({ online, local }: { online?: object[]; local?: object[] } = {}) {
    this.online = (online ?? []).map((method) => new AcceptedPaymentMethod(method));
    this.local = (local ?? []).map((method) => new AcceptedPaymentMethod(method));
  }

  toJson(): object {
    return {
      online: this.online.map(({ accepted, type }) => ({ accepted, type: type?.code })),
      local: this.local.map(({ accepted, type, brands }) => ({ accepted, type: type?.code, brands: accepted ? brands : [] })),
    };
  }
}
