import { computed, inject, signal } from '@angular/core';
import { liveList } from '../../core/live-list';
import { pagedList } from '../../core/paged-list';
import { QueueEntry, QueueStatus } from '../../services/queue/queue-entry';
import { QueueService } from '../../services/queue/queue.service';

interface ActiveEntries {
  readonly inQueue: readonly QueueEntry[];
  readonly notified: readonly QueueEntry[];
}

const without = (entries: readonly QueueEntry[], { uuid }: QueueEntry) => entries.filter((entry) => entry.uuid !== uuid);

/** The lists of a store's waiting queue: who waits, who was called, and whose turn is over. */
export class QueueBoard {
  private readonly queue = inject(QueueService);

  readonly active = liveList({
    read: () => this.readActive(),
    every: 60_000,
    refresh: (isBack) => (isBack ? this.refresh() : this.refreshActive()),
    onError: (error) => this.onError(error),
  });
  private readonly pages = pagedList({
    read: async (page, size) => {
      const rows = await this.queue.getQueue(this.storeId, 'STORE', false, page, size);
      if (page === 1) {
        this.justFinished.set([]);
      }
      return rows;
    },
    size: 20,
    grows: true,
    onError: (error) => this.onError(error),
  });
  /** Finished on this page since its list was read. */
  private readonly justFinished = signal<readonly QueueEntry[]>([]);

  readonly inQueue = computed(() => this.active.value()?.inQueue ?? []);
  readonly notified = computed(() => this.active.value()?.notified ?? []);
  private readonly finishedRows = computed(() => {
    const first = this.justFinished();
    const known = new Set(first.map(({ uuid }) => uuid));
    const rows = this.pages.rows();
    return rows && [...first, ...rows.filter(({ uuid }) => !known.has(uuid))];
  });
  /** As `list-faces` takes it. */
  readonly finished = { ...this.pages, rows: this.finishedRows };

  /** The entry whose detail stands beside the lists. */
  readonly selected = signal<QueueEntry | undefined>(undefined);

  /** "3 na fila (7 pessoas)" */
  readonly amounts = computed(() => ({
    queueAmount: this.inQueue().length,
    peopleAmount: this.inQueue().reduce((sum, { quota }) => sum + (Number(quota) || 0), 0),
  }));

  /** Made in a field of its page. */
  constructor(
    private readonly storeId: number,
    private readonly onError: (error: unknown) => void,
  ) {}

  private async readActive(): Promise<ActiveEntries> {
    const entries = await this.queue.getQueue(this.storeId, 'STORE', true);
    const having = (status: QueueStatus) => entries.filter((entry) => entry.status?.code === status.code);
    return { inQueue: having(QueueStatus.IN_QUEUE), notified: having(QueueStatus.NOTIFIED) };
  }

  /** Yields the lists, or nothing when they could not be read. */
  async refreshActive(): Promise<ActiveEntries | undefined> {
    const entries = await this.active.load();
    if (entries) {
      const all = [...entries.inQueue, ...entries.notified];
      this.selected.update((selected) => selected && all.find(({ uuid }) => uuid === selected.uuid));
    }
    return entries;
  }

  async refresh(): Promise<void> {
    await this.refreshActive();
    await this.finished.load();
  }

  /** Moves an entry to the list of its new status at once; a load that began before has no say any more. */
  move(entry: QueueEntry): void {
    const entries = this.active.value();
    if (!entries) {
      return;
    }
    const inQueue = without(entries.inQueue, entry);
    const notified = without(entries.notified, entry);
    if (entry.status?.code === QueueStatus.NOTIFIED.code) {
      this.active.set({ inQueue, notified: [...notified, entry] });
      this.selected.update((selected) => (selected?.uuid === entry.uuid ? entry : selected));
    } else {
      this.active.set({ inQueue, notified });
      this.justFinished.update((finished) => [entry, ...without(finished, entry)]);
      this.selected.update((selected) => (selected?.uuid === entry.uuid ? undefined : selected));
    }
  }
}
