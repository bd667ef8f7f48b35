/*
 * Checks `Reorder` without a server or a screen: a signal plays the loaded list, and the string
 * `stored` plays what the platform answers when the order is read before a save. Rows are written
 * as strings of letters, one letter per row, so an order can be compared at a glance. Before each
 * test the mode is already on, over the rows "abcde".
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Attempts } from '../../../core/attempts';
import { Notices } from '../../../core/notices/notices';
import { Reorder } from './reorder';

interface Row {
  id: number;
  name: string;
}

const showToast = vi.fn();
/**
 * Reports success or failure as a boolean, which is what `save` decides by.
 */
const run = (work: () => Promise<unknown>) =>
  work().then(
    () => true,
    () => false,
  );
const store = vi.fn<(rows: readonly Row[]) => Promise<void>>();
const reload = vi.fn(() => Promise.resolve());
/**
 * The id comes from the letter ("a" is 97), so the same letter is the same row in every list made
 * here.
 */
const toRows = (names: string) => [...names].map((name) => ({ id: name.charCodeAt(0), name }));
const toNames = (rows: readonly Row[] | undefined) => rows?.map(({ name }) => name).join('');
const list = signal<readonly Row[] | undefined>(undefined);
/** What the platform has by now. */
let stored: string;
let reorder: Reorder<Row>;

beforeEach(() => {
  vi.resetAllMocks();
  TestBed.configureTestingModule({
    providers: [
      { provide: Notices, useValue: { showToast } },
      { provide: Attempts, useValue: { run } },
    ],
  });
  stored = 'abcde';
  list.set(toRows(stored));
  const read = async () => toRows(stored);
  // `Reorder` injects its services in its fields, hence the injection context. `read` looks at
  // `stored` when it is called, so a test can change it after this.
  reorder = TestBed.runInInjectionContext(
    () => new Reorder({ value: list, reload }, { context: 'Menu', read, store, quiet: true }),
  );
  reorder.start();
});

const drop = (from: number, to: number) =>
  reorder.drop(new CustomEvent('ionReorderEnd', { detail: { from, to, complete: vi.fn() } }));
const rows = () => toNames(reorder.rows());

// Targets outside the list, -1 and 5, leave the order alone. The list itself must keep its order
// in every case.
it.each([
  [2, 0, 'cabde'],
  [0, 4, 'bcdea'],
  [1, 2, 'acbde'],
  [0, -1, 'abcde'],
  [4, 5, 'abcde'],
])('moves row %i to %i', (from, to, expected) => {
  drop(from, to);
  expect(rows()).toBe(expected);
  expect(toNames(list())).toBe('abcde');
});

it('cancels to the order at its start, or to what was loaded since', () => {
  drop(2, 0);
  drop(4, 1);
  reorder.cancel();
  expect(rows()).toBe('abcde');

  reorder.start();
  drop(2, 0);
  // as after a change of one row
  list.set(toRows('axbcde'));
  // "x" was not in the order "cabde", so it goes behind the rows whose places are known.
  expect(rows()).toBe('cabdex');
  reorder.cancel();
  expect(rows()).toBe('axbcde');

  reorder.start();
  drop(0, 1);
  list.set(toRows('xy'));
  expect(rows()).toBe('xy');
  // This makes "yx", so the cancel has something to undo.
  drop(0, 1);
  reorder.cancel();
  expect(rows()).toBe('xy');
  expect(reorder.active()).toBe(false);
});

it('stays on with the moved rows when they could not be stored', async () => {
  drop(0, 1);
  store.mockRejectedValueOnce(new Error('down'));
  await reorder.save();
  expect([reorder.active(), rows()]).toEqual([true, 'bacde']);
  await reorder.save();
  expect([reorder.active(), rows()]).toEqual([false, 'bacde']);
  expect(toNames(store.mock.lastCall?.[0])).toBe('bacde');
  // The refused try must not have read the list again; only the second save did.
  expect(reload).toHaveBeenCalledOnce();

  // the list could not be loaded again: what was stored still holds
  reorder.start();
  reorder.cancel();
  expect(rows()).toBe('bacde');
});

it('leaves out what a colleague has removed, and tells so', async () => {
  drop(0, 4);
  stored = 'abdef';
  await reorder.save();
  // "c" is dropped from "bcdea"; "d" and the rest keep their new order, and the unknown "f" is not
  // added.
  expect(toNames(store.mock.lastCall?.[0])).toBe('bdea');
  // This message comes although the order was made with `quiet`.
  expect(String(showToast.mock.lastCall?.[0].html)).toContain('<b>c</b>');
  expect(reorder.active()).toBe(false);
});

it('reads the list again when a refused order is given up', async () => {
  drop(0, 1);
  store.mockRejectedValueOnce(new Error('down'));
  await reorder.save();
  // After a refusal the moved rows stay for another try, so reading again waits for the cancel.
  expect(reload).not.toHaveBeenCalled();
  reorder.cancel();
  expect(reload).toHaveBeenCalledOnce();
});

it('holds up the rest of the page until it is finished', () => {
  expect(reorder.isFinished()).toBe(false);
  expect(showToast).toHaveBeenCalledOnce();
  reorder.cancel();
  expect(reorder.isFinished()).toBe(true);
  // Still the one toast from before: a finished mode answers without a message.
  expect(showToast).toHaveBeenCalledOnce();
});
