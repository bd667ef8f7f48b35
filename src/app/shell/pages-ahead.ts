import { computed, effect, inject, Injectable, Injector } from '@angular/core';
import { hasAuthority } from '../core/model/authority';
import { PAGE_TABLE, PageEntry } from '../core/navigation/page-table';
import { whenIdle } from '../core/platform/idle';
import { NetworkStatus } from '../core/platform/network-status';
import { UserService } from '../core/session/user.service';

/** Fetches the likely pages of the signed-in user in the background, one at a time, so that they open at once. */
@Injectable({ providedIn: 'root' })
export class PagesAhead {
  private readonly users = inject(UserService);
  private readonly network = inject(NetworkStatus);
  private readonly injector = inject(Injector);
  private readonly table = Object.values(inject(PAGE_TABLE));
  private readonly fetched = new Set<PageEntry>();
  private running = false;

  private readonly wanted = computed(() => {
    const role = (this.users.estabSelected() ?? this.users.placeSelected())?.authority;
    const mayOpen = ({ access }: PageEntry) => access === 'everyone' || !access?.length || hasAuthority(access, role);
    const likely = (priority: 'high' | 'low') => this.table.filter((page) => page.priority === priority && mayOpen(page));
    return this.users.user() && this.network.online() ? [...likely('high'), ...likely('low')] : [];
  });

  /** Called once, when the first page is open. */
  start(): void {
    effect(() => void (this.wanted().length && this.fetch()), { injector: this.injector });
  }

  private async fetch(): Promise<void> {
    if (this.running) {
      return;
    }
    this.running = true;
    await whenIdle();
    for (let page = this.next(); page; page = this.next()) {
      this.fetched.add(page);
      // it is fetched again, and a failure told, when it is opened
      await page.load?.().catch(() => undefined);
      await whenIdle();
    }
    this.running = false;
  }

  /** Looked up anew each time, as the user may have signed out or gone to another store. */
  private next(): PageEntry | undefined {
    return this.wanted().find((page) => !this.fetched.has(page));
  }
}
