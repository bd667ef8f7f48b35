import { Injectable } from '@angular/core';
import { createStore, del, get, set } from 'idb-keyval';

/** The device's key-value store for records. Where a browser refuses one, every call fails. */
@Injectable({ providedIn: 'root' })
export class RecordStore {
  private readonly store = createStore('app_DB', 'records');

  async get<T>(key: string): Promise<T | undefined> {
    return get<T>(key, this.store);
  }

  async set(key: string, value: unknown): Promise<void> {
    return set(key, value, this.store);
  }

  async remove(key: string): Promise<void> {
    return del(key, this.store);
  }
}
