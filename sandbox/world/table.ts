import { refused } from '../http/answers.ts';

/** The records of one kind. Each kind counts its ids from a different start, so that a mixed-up id fails visibly. */
export class Table<T extends { id: number }> {
  private readonly rows = new Map<number, T>();
  private nextId: number;

  constructor(firstId: number) {
    this.nextId = firstId;
  }

  add(record: Omit<T, 'id'>): T {
    const row = { ...record, id: this.nextId++ } as T;
    this.rows.set(row.id, row);
    return row;
  }

  get(id: number): T {
    const row = this.rows.get(id);
    if (!row) throw refused('Registro não encontrado.');
    return row;
  }

  maybe(id: number | undefined): T | undefined {
    return id === undefined ? undefined : this.rows.get(id);
  }

  all(): T[] {
    return [...this.rows.values()];
  }

  filter(test: (row: T) => boolean): T[] {
    return this.all().filter(test);
  }

  find(test: (row: T) => boolean): T | undefined {
    return this.all().find(test);
  }

  remove(id: number): void {
    this.rows.delete(id);
  }
}
