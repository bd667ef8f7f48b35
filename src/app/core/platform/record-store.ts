import { Injectable } from '@angular/core';
import { createStore, del, get, set, update, UseStore } from 'idb-keyval';

const open = (): UseStore => createStore('app_DB', 'records');

/** The device's key-value store for records. Where a browser refuses one, every call fails. */
@Injectable({ providedIn: 'root' })
export class RecordStore {
  private store = open();

  get<T>(key: string): Promise<T | undefined> {
    return this.use((store) => get<T>(key, store));
  }

  set(key: string, value: unknown): Promise<void> {
    return this.use((store) => set(key, value, store));
  }

  /** Other windows write before or after, but not in between. */
  change<T>(key: string, to: (stored: T | undefined) => T): Promise<void> {
    return this.use((store) => update(key, to, store));
  }

  remove(key: string): Promise<void> {
    return this.use((store) => del(key, store));
  }

  /** Browsers close the database of a page that is open for long, and not all of them tell it. */
  private async use<T>(work: (store: UseStore) => Promise<T>): Promise<T> {
    try {
      return await work(this.store);
    } catch {
      this.store = open();
      return work(this.store);
    }
  }
}
