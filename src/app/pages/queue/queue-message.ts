import { Environment } from '../../core/settings';
import type { TextParams } from '../../core/text/texts';
import type { QueueEntry } from '../../services/queue/queue-entry';

/** The text that a customer gets about an entry, as a key with its values; some statuses have none. */
export function findQueueMessage(
  { status, uuid, customer }: QueueEntry,
  store: string | undefined,
  toleranceTime: number | undefined,
): { key: string; params: TextParams } | undefined {
  const told = ['IN_QUEUE', 'NOTIFIED', 'CANCELED_BY_STORE'];
  return status && told.includes(status.code)
    ? {
        key: `QUEUE.WHATS_${status.code}_MESSAGE`,
        params: {
          store,
          customer: customer?.name ?? '',
          toleranceTime,
          link: `${Environment.consumerWebApp}/#/queue/${uuid}`,
        },
      }
    : undefined;
}
