import { staff } from '../access.ts';
import type { Fields } from '../http/fields.ts';
import { route } from '../http/router.ts';
import { ADMIN, MANAGER } from '../world/accounts.ts';
import type { Domain } from './domain.ts';
import { Stores } from './stores.ts';

interface PaymentMethod {
  type: string;
  accepted: boolean;
  brands: string[];
}

const online = ['APP_CREDIT_CARD', 'APP_PIX'];
const local = ['LOCAL_CREDIT_CARD', 'LOCAL_DEBIT_CARD', 'LOCAL_MONEY', 'LOCAL_MEAL_TICKET', 'LOCAL_PIX'];

/** How each store takes payments; a method never saved counts as not accepted. */
export class PaymentMethods {
  private readonly saved = new Map<number, Map<string, PaymentMethod>>();

  of(storeId: number): { online: PaymentMethod[]; local: PaymentMethod[] } {
    const mine = this.saved.get(storeId);
    const method = (type: string): PaymentMethod => mine?.get(type) ?? { type, accepted: false, brands: [] };
    return { online: online.map(method), local: local.map(method) };
  }

  save(storeId: number, methods: PaymentMethod[]): void {
    this.saved.set(storeId, new Map(methods.map((method) => [method.type, method])));
  }
}

const received = (method: Fields): PaymentMethod => ({
  type: method.text('type'),
  accepted: method.flag('accepted'),
  brands: method.texts('brands'),
});

export const paymentMethods: Domain = {
  routes: [
    route('GET v1/protected/stores/{storeId}/paymentMethod', staff({ store: 'storeId' }), ({ world, input }) =>
      world.use(PaymentMethods).of(input.number('storeId')),
    ),
    route('PUT v1/protected/stores/{storeId}/paymentMethod', staff({ store: 'storeId' }, ADMIN, MANAGER), ({ world, input }) => {
      const methods = [...input.records('online'), ...input.records('local')].map(received);
      world.use(PaymentMethods).save(input.number('storeId'), methods);
    }),
  ],

  seed(world) {
    const brands: Record<string, string[]> = {
      LOCAL_CREDIT_CARD: ['Visa', 'MasterCard', 'Elo'],
      LOCAL_DEBIT_CARD: ['Visa', 'MasterCard'],
      LOCAL_MEAL_TICKET: ['Alelo', 'VR', 'Vale da Vila'],
    };
    for (const store of world.use(Stores).stores.filter(({ status }) => status === 'ACTIVE')) {
      const methods = [...online, ...local].map((type) => ({ type, accepted: true, brands: brands[type] ?? [] }));
      world.use(PaymentMethods).save(store.id, methods);
    }
  },
};
