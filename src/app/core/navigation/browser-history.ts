import { effect, inject, Injectable, Injector, Signal } from '@angular/core';

interface Followed {
  /** How many steps back there are: pages and overlays above the root page. */
  depth: Signal<number>;
  /** The hash of the page on screen. */
  address: Signal<string | undefined>;
  back: () => Promise<void>;
  openRoute: (hash: string) => void;
}

interface State {
  depth: number;
}

/**
 * Keeps the browser's history as deep as the console's own: its back button then closes the top overlay
 * or goes back one page, and an address typed by hand opens its page.
 */
@Injectable({ providedIn: 'root' })
export class BrowserHistory {
  private readonly injector = inject(Injector);
  private moving = false;
  private followed?: Followed;

  follow(followed: Followed): void {
    this.followed = followed;
    history.replaceState({ depth: 0 } satisfies State, '');
    addEventListener('popstate', (event: PopStateEvent) => void this.onPopState(event.state as State | null));
    effect(() => this.settle(), { injector: this.injector });
  }

  private async onPopState(state: State | null): Promise<void> {
    if (!this.followed) {
      return;
    }
    const { depth, address, back, openRoute } = this.followed;
    if (this.moving) {
      this.moving = false;
    } else if (state && state.depth < depth()) {
      await back();
    } else if (!state || (state.depth === depth() && location.hash !== address())) {
      history.replaceState({ depth: depth() } satisfies State, '');
      openRoute(location.hash);
      return;
    }
    this.settle();
  }

  private settle(): void {
    const address = this.followed?.address();
    const depth = this.followed?.depth() ?? 0;
    if (this.moving || address === undefined) {
      return;
    }
    const current = (history.state as State | null)?.depth ?? 0;
    if (depth < current) {
      this.moving = true;
      history.go(depth - current);
      return;
    }
    for (let step = current + 1; step <= depth; step++) {
      history.pushState({ depth: step } satisfies State, '', address);
    }
    if (location.hash !== address) {
      history.replaceState({ depth } satisfies State, '', address);
    }
  }
}
