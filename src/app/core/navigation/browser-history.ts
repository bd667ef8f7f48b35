import { effect, inject, Injectable, Injector, Signal } from '@angular/core';

interface Followed {
  /** How many steps back there are. */
  depth: Signal<number>;
  /** The hash of the page on screen. */
  address: Signal<string | undefined>;
  back: () => Promise<unknown>;
  /** Yields whether there is such a page for the user. */
  openRoute: (hash: string) => Promise<boolean>;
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
  /** Typed addresses whose pages are on their way. */
  private opening = 0;
  private requests = 0;
  private followed?: Followed;

  follow(followed: Followed): void {
    this.followed = followed;
    // after a reload the steps of before are still there: they are taken back once the first page is open
    if (!history.state) {
      this.claim(0);
    }
    addEventListener('popstate', (event: PopStateEvent) => void this.onPopState(event.state as State | null));
    effect(() => this.settle(), { injector: this.injector });
  }

  private claim(depth: number): void {
    history.replaceState({ depth } satisfies State, '');
  }

  private async onPopState(state: State | null): Promise<void> {
    if (!this.followed) {
      return;
    }
    const { depth, address, back } = this.followed;
    // our own steps lead to states of ours; a typed address takes the place of one that is under way
    const isOwn = this.moving && !!state;
    this.moving = false;
    if (isOwn) {
      // it has led where it should
    } else if (!state || (state.depth === depth() && location.hash !== address())) {
      await this.openAddress(state === null);
    } else {
      // several steps at once, unless one of them leads nowhere
      for (let before = Infinity; state.depth < depth() && depth() < before;) {
        before = depth();
        await back();
      }
    }
    this.settle();
  }

  /** @param typed by hand, which has made a step of its own */
  private async openAddress(typed: boolean): Promise<void> {
    const { depth, openRoute } = this.followed as Followed;
    const before = depth();
    this.claim(before);
    const request = ++this.requests;
    this.opening++;
    const opened = await openRoute(location.hash).finally(() => this.opening--);
    if (request !== this.requests) {
      // another address was typed meanwhile: that one counts
      return;
    }
    if (typed && opened) {
      // one step, though the page may have come with questions above it: theirs follow
      this.claim(depth() > before ? before + 1 : before);
    } else if (typed) {
      this.go(-1);
    }
  }

  private go(steps: number): void {
    this.moving = true;
    history.go(steps);
  }

  private settle(): void {
    const address = this.followed?.address();
    const depth = this.followed?.depth() ?? 0;
    if (this.moving || this.opening || address === undefined) {
      return;
    }
    const current = (history.state as State | null)?.depth ?? 0;
    if (depth < current) {
      this.go(depth - current);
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
