import { Injectable } from '@angular/core';
import { createStore, del, get, set } from 'idb-keyval';

/** The device's key-value store for records. */
@Injectable({ providedIn: 'root' })
export class RecordStore {
  private readonly store = createStore('app_DB', 'records');

  get<T>(key: string): Promise<T | undefined> {
    return get<T>(key, this.store);
  }

  set(key: string, value: unknown): Promise<void> {
    return set(key, value, this.store);
  }

  remove(key: string): Promise<void> {
    return del(key, this.store);
  }
}
