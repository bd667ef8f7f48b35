/*
 * Drives `PagesAhead` with signals in place of the user and the network, and with loads that stay
 * pending until the test settles them. The list of begun loads shows the order, the role filter
 * and the one-at-a-time rule.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Authority } from '../core/model/authority';
import { PAGE_TABLE } from '../core/navigation/page-table';
import { NetworkStatus } from '../core/platform/network-status';
import { UserService } from '../core/session/user.service';
import { PagesAhead } from './pages-ahead';

it("fetches the pages that the user's role may open, after the sign-in, one at a time and past a failure", async () => {
  const online = signal(false);
  const users = {
    user: signal<object | undefined>(undefined),
    estabSelected: signal<object>({}),
    placeSelected: signal(undefined),
  };
  const begun: string[] = [];
  // Holds the latest load's settler only, which is enough while one load runs at a time.
  let finish: (fails?: boolean) => void = () => undefined;
  const load = (name: string) => () => {
    begun.push(name);
    return new Promise((resolve, reject) => (finish = (fails) => (fails ? reject(new TypeError('offline')) : resolve(name))));
  };
  const table = {
    Orders: { priority: 'low', load: load('Orders') },
    Category: { priority: 'low', access: [Authority.MANAGER], load: load('Category') },
    Home: { priority: 'high', load: load('Home') },
    Help: { load: load('Help') },
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: PAGE_TABLE, useValue: table },
      { provide: UserService, useValue: users },
      { provide: NetworkStatus, useValue: { online } },
    ],
  });
  // The tick runs the effect; the real wait lets idle time and promise callbacks pass.
  const settle = async () => {
    TestBed.tick();
    await new Promise((resolve) => setTimeout(resolve, 300));
  };

  TestBed.inject(PagesAhead).start();
  online.set(true);
  await settle();
  expect(begun).toEqual([]);

  users.estabSelected.set({ authority: Authority.KITCHEN });
  users.user.set({});
  await settle();
  expect(begun).toEqual(['Home']);
  // Home fails, yet Orders follows.
  finish(true);
  await settle();
  expect(begun).toEqual(['Home', 'Orders']);
  finish();
  await settle();
  // Category needs a manager and Help has no priority.
  expect(begun).toEqual(['Home', 'Orders']);

  users.estabSelected.set({ authority: Authority.MANAGER });
  // The new role starts a second round, which skips the failed Home.
  await settle();
  expect(begun).toEqual(['Home', 'Orders', 'Category']);
});
