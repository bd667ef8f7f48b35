import { computed, inject, Injectable, linkedSignal, signal, WritableSignal } from '@angular/core';
import { OwnChanges } from '../core/saving';

/** Provided by the page of the cards. */
@Injectable()
export class RecordPulls {
  readonly count = signal(0);

  /** @param read yields the record, when it could be read */
  async run(read: () => Promise<unknown>): Promise<void> {
    if (await read()) {
      this.count.update((count) => count + 1);
    }
  }
}

/**
 * What one card edits of a record that other cards save, too: when these have it read again, what was typed here stays. A
 * pull drops it. Made in a field; the page provides `RecordPulls`.
 * @example
 * private readonly draft = new RecordDraft(() => draftCompany(this.store()));
 * protected readonly form = form(this.draft.edited, companyRules);
 * await this.draft.save(() => this.stores.getData(id), (merged) => this.stores.update(merged));
 */
export class RecordDraft<T extends object> {
  /** What the edits are told from. */
  readonly read: WritableSignal<T>;
  readonly edited: WritableSignal<T>;
  private readonly own = computed(() => new OwnChanges(this.read(), this.asOne ? [Object.keys(this.read()) as (keyof T)[]] : []));

  /** @param asOne all that is edited is one value, as an address */
  constructor(
    private readonly stored: () => T,
    private readonly asOne = false,
  ) {
    const { count } = inject(RecordPulls);
    this.read = linkedSignal(stored);
    this.edited = linkedSignal<{ read: T; pulls: number }, T>({
      source: () => ({ read: this.read(), pulls: count() }),
      computation: ({ read, pulls }, before) => {
        if (before?.source.pulls !== pulls) {
          return read;
        }
        const former = before.source.read;
        const changes = Object.entries(before.value).filter(([field, value]) => value !== former[field as keyof T]);
        return asOne && changes.length > 0 ? before.value : { ...read, ...Object.fromEntries(changes) };
      },
    });
  }

  drop(): void {
    this.read.set(this.stored());
    this.edited.set(this.stored());
  }

  /** See `OwnChanges`. */
  async save<Current extends object>(
    current: () => Promise<Current>,
    send: (merged: Current) => Promise<unknown>,
  ): Promise<void> {
    const edited = this.edited();
    await this.own().save(edited, current, send);
    this.read.set(edited);
  }
}
