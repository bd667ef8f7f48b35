/*
 * Fills the main store's queue with 58 entries through the same join and move calls that live
 * requests use, with times set in the past. The rules of Queue therefore apply here too, including
 * the refusal of a customer who is still waiting.
 */
import type { World } from '../../world/world.ts';
import { Customers } from '../customers.ts';
import { Stores } from '../stores.ts';
import { Queue, type QueueStatus } from './queue.ts';

const minute = 60_000;
const notes = ['Carrinho de bebê', 'Prefere a varanda', 'Chega com um cadeirante'];

/** A busy evening at the main store: many were seated, twelve still wait, one is being called. */
export function seedQueue(world: World): void {
  if (world.use(Stores).stores.get(101).status !== 'ACTIVE') return;
  const queue = world.use(Queue);
  queue.settings.set(101, {
    id: 1901,
    entityType: 'STORE',
    entityId: 101,
    status: 'ACTIVE',
    toleranceTime: 5,
    notificationType: 'SMS',
    quotaLimitSelfService: 6,
    allowPriorityByCustomer: true,
    description: 'Avisamos você assim que a mesa estiver pronta.',
    enableCustomerNotes: true,
  });
  const customers = world.use(Customers).customers.all();
  const endings: QueueStatus[] = ['CONFIRMED', 'CONFIRMED', 'NO_SHOW', 'CONFIRMED', 'CANCELED_BY_CUSTOMER', 'CONFIRMED'];
  const [finished, waiting] = [45, 13];
  const now = world.clock.now();
  for (let index = 0; index < finished + waiting; index++) {
    // Steps of 11 spread the entries over the customers. The last 13 must fall on different ones,
    // or join() throws.
    const customer = customers[(index * 11) % customers.length];
    // With no customers the index is NaN and nothing is found, so the settings stay but the queue
    // is empty.
    if (!customer) return;
    // Entries lie four minutes apart: index 0 joined 232 minutes ago, index 57 four minutes ago.
    const ago = (finished + waiting - index) * 4 * minute;
    const entry = queue.join(
      {
        storeId: 101,
        customer,
        people: 1 + ((index * 5) % 7),
        priority: index % 9 === 0,
        customerNotes: index % 6 === 0 ? notes[(index / 6) % notes.length] : undefined,
      },
      now - ago,
    );
    // Indexes 46 to 57 remain in IN_QUEUE, the twelve who wait.
    if (index > finished) continue;
    queue.move(entry, 'NOTIFIED', now - ago + 2 * minute);
    const ending = endings[index % endings.length];
    // Index 45 gets no ending and stays NOTIFIED. The others need the notification first, since
    // CONFIRMED and NO_SHOW are reachable only from there.
    if (index < finished && ending) queue.move(entry, ending, now - ago + 3 * minute);
  }
}
