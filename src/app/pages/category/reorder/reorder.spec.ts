import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Notices } from '../../../core/notices/notices';
import { Reorder } from './reorder';

const showToast = vi.fn();
const store = vi.fn<(rows: readonly string[]) => Promise<boolean>>();
const reload = vi.fn(() => Promise.resolve());
const list = signal<readonly string[] | undefined>(undefined);
let reorder: Reorder<string>;

beforeEach(() => {
  vi.resetAllMocks();
  TestBed.configureTestingModule({ providers: [{ provide: Notices, useValue: { showToast } }] });
  list.set(['a', 'b', 'c', 'd', 'e']);
  reorder = TestBed.runInInjectionContext(() => new Reorder({ value: list, reload }, store, { quiet: true }));
  reorder.start();
});

const drop = (from: number, to: number) =>
  reorder.drop(new CustomEvent('ionReorderEnd', { detail: { from, to, complete: vi.fn() } }));
const rows = () => reorder.rows()?.join('');

it.each([
  [2, 0, 'cabde'],
  [0, 4, 'bcdea'],
  [1, 2, 'acbde'],
  [0, -1, 'abcde'],
  [4, 5, 'abcde'],
])('moves row %i to %i', (from, to, expected) => {
  drop(from, to);
  expect(rows()).toBe(expected);
  expect(list()?.join('')).toBe('abcde');
});

it('cancels to the order at its start, or to what was loaded since', () => {
  drop(2, 0);
  drop(4, 1);
  reorder.cancel();
  expect(rows()).toBe('abcde');

  reorder.start();
  drop(0, 1);
  list.set(['x', 'y']);
  expect(rows()).toBe('xy');
  drop(0, 1);
  reorder.cancel();
  expect(rows()).toBe('xy');
  expect(reorder.active()).toBe(false);
});

it('stays on with the moved rows when they could not be stored', async () => {
  drop(0, 1);
  store.mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  await reorder.save();
  expect([reorder.active(), rows()]).toEqual([true, 'bacde']);
  await reorder.save();
  expect([reorder.active(), rows()]).toEqual([false, 'bacde']);
  expect(store.mock.lastCall?.[0]).toEqual(['b', 'a', 'c', 'd', 'e']);
  expect(reload).toHaveBeenCalledOnce();

  // the list could not be loaded again: what was stored still holds
  reorder.start();
  reorder.cancel();
  expect(rows()).toBe('bacde');
});

it('reads the list again when a refused order is given up', async () => {
  drop(0, 1);
  store.mockResolvedValueOnce(false);
  await reorder.save();
  expect(reload).not.toHaveBeenCalled();
  reorder.cancel();
  expect(reload).toHaveBeenCalledOnce();
});

it('holds up the rest of the page until it is finished', () => {
  expect(reorder.isFinished()).toBe(false);
  expect(showToast).toHaveBeenCalledOnce();
  reorder.cancel();
  expect(reorder.isFinished()).toBe(true);
  expect(showToast).toHaveBeenCalledOnce();
});
