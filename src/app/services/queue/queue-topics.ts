import type { QueueAnswer } from './queue.service';
import type { QueueEntry } from './queue-entry';

declare module '../../core/event-bus' {
  /** From the detail of an entry of the waiting queue to the lists that hold it. */
  interface Topics {
    /** It took another status; with the server's answer. */
    'queue:action': { item: QueueEntry; answer?: QueueAnswer };
    'queue:refreshList': void;
    /** Its text is to be sent again, whatever the store's channels. */
    'queue:sendInfoByWhatsApp': QueueEntry;
    'queue:closeModalDetails': void;
  }
}
