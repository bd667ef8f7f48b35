import { Establishment } from '../../core/session/establishment';
import type { UserService } from '../../core/session/user.service';

/** What was just learnt of a store, for the pages that read its record; nothing once another store is selected. */
export const updateSelectedStore = (
  users: UserService,
  storeId: number,
  news: Pick<Establishment, 'wallet' | 'paymentCustomerId'>,
): void => users.estabSelected.update((store) => (store?.id === storeId ? Object.assign(new Establishment(store), news) : store));
