/**
 * Remembers for each store which payment methods it takes, and always answers with the full fixed
 * lists of online and local types.
 */
export interface PaymentMethod {
  type: string;
  accepted: boolean;
  brands: string[];
}

export const online = ['APP_CREDIT_CARD', 'APP_PIX'];

export const local = ['LOCAL_CREDIT_CARD', 'LOCAL_DEBIT_CARD', 'LOCAL_MONEY', 'LOCAL_MEAL_TICKET', 'LOCAL_PIX'];

/** How each store takes payments; a method never saved counts as not accepted. */
export class PaymentMethods {
  private readonly saved = new Map<number, Map<string, PaymentMethod>>();

  of(storeId: number): { online: PaymentMethod[]; local: PaymentMethod[] } {
    const mine = this.saved.get(storeId);
    const method = (type: string): PaymentMethod => mine?.get(type) ?? { type, accepted: false, brands: [] };
    // A saved type outside both lists never shows up here.
    return { online: online.map(method), local: local.map(method) };
  }

  save(storeId: number, methods: PaymentMethod[]): void {
    // Builds a new map, dropping earlier methods; of two entries with the same type, the later one
    // stays.
    this.saved.set(storeId, new Map(methods.map((method) => [method.type, method])));
  }
}
