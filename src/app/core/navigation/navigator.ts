import { computed, DestroyRef, inject, Injectable, Signal, signal, Type } from '@angular/core';
import { EventBus } from '../event-bus';
import type { PopoverOption } from '../model/popover-option';
import { Busy } from '../notices/busy';
import { dismissOldToasts } from '../notices/toasts';
import { LaterToolkit } from '../platform/later-toolkit';
import { UserService } from '../session/user.service';
import { BrowserHistory } from './browser-history';
import { Admitted, Entrance } from './entrance';
import { Overlay, OverlayEnd, OverlayStack } from './overlay-stack';
import type { PageName } from './page-names';
import type { PageParams, ParamsOf, ResultOf } from './page-contracts';
import { buildHash, findRoute, PAGE_TABLE } from './page-table';

interface OpenPage {
  name: PageName;
  hash: string;
  back?: () => unknown;
}

/** The part of `ion-nav` that is used. */
export interface PageStack {
  setRoot(page: Type<unknown>, params?: PageParams): Promise<boolean>;
  push(page: Type<unknown>, params?: PageParams): Promise<boolean>;
  removeIndex(start: number, count: number): Promise<boolean>;
  getLength(): Promise<number>;
  addEventListener(event: 'ionNavDidChange', listener: () => void): void;
}

type Dialog = HTMLIonModalElement | HTMLIonPopoverElement;
interface DialogContent {
  component: Type<unknown>;
  componentProps: PageParams;
  backdropDismiss?: boolean;
  mode?: 'ios' | 'md';
  cssClass: string[];
}

/** Where every way back ends. */
const HOME_PAGES: readonly PageName[] = ['Home', 'PlaceHome'];

/**
 * The only way to open a page: as the root, above another page, as a dialog or as a popover, always by its name.
 * It asks first whether the user may enter. What a page takes and hands back, and how a dialog shows itself, stands
 * in the page's own class.
 * @example
 * await this.navigator.setRoot('Orders');
 * const country = await this.navigator.openModal('ModalCountries', { countrySelected });
 */
@Injectable({ providedIn: 'root' })
export class Navigator {
  private readonly table = inject(PAGE_TABLE);
  private readonly users = inject(UserService);
  private readonly bus = inject(EventBus);
  private readonly busy = inject(Busy);
  private readonly overlays = inject(OverlayStack);
  private readonly toolkit = inject(LaterToolkit);
  private readonly history = inject(BrowserHistory);
  private readonly entrance = inject(Entrance);

  private readonly pages = signal<readonly OpenPage[]>([]);
  private readonly top = computed(() => this.pages().at(-1));
  /** The page on screen, dialogs aside. */
  readonly activePage = computed(() => this.top()?.name);
  /** Whether a dialog, popover or alert is open. */
  readonly hasOverlay = computed(() => this.overlays.depth() > 0);
  readonly canGoBack = computed(() => this.pages().length > 1);
  /** A step back from the root page leads home, but not from the public pages. */
  private readonly leadsHome = computed(() => {
    const root = this.pages().at(0)?.name;
    return !!root && !HOME_PAGES.includes(root) && this.table[root].access !== 'everyone';
  });
  private readonly homePage = computed(() => (this.users.placeSelected() ? 'PlaceHome' : 'Home'));
  /** How far a page has gone by itself, as a form of several steps. */
  private readonly stepsWithin = signal<Signal<number> | undefined>(undefined);
  /** Whether a page's code is on its way. */
  readonly loading = this.entrance.loading;

  private stack?: PageStack;
  /** Counts what was asked of the pages, as the last request wins. */
  private requests = 0;
  private moves = 0;
  /** Pages and dialogs that are just appearing: a second tap opens no second one. */
  private readonly appearing = new Set<PageName>();

  /** Changes with each page that was asked for: what took its time can see whether it still matters. */
  get asked(): number {
    return this.requests;
  }

  /** Called once, by the root screen. */
  attach(stack: PageStack): void {
    this.stack = stack;
    stack.addEventListener('ionNavDidChange', () => void this.followSwipe(stack));
    this.history.follow({
      depth: computed(
        () =>
          Math.max(this.pages().length - 1, 0) + Number(this.leadsHome()) + (this.stepsWithin()?.() ?? 0) + this.overlays.depth(),
      ),
      address: computed(() => this.top()?.hash),
      back: () => this.back(),
      openRoute: (hash) => this.openRoute(hash),
    });
  }

  /** A page swiped away is gone before anybody asked for it. */
  private async followSwipe(stack: PageStack): Promise<void> {
    const length = await stack.getLength();
    if (this.moves === 0 && length < this.pages().length) {
      this.pages.update((pages) => pages.slice(0, length));
    }
  }

  private async move(change: (stack: PageStack) => Promise<boolean>): Promise<boolean> {
    if (!this.stack) {
      throw new Error('The root screen is not there yet.');
    }
    this.moves++;
    dismissOldToasts();
    try {
      return await change(this.stack);
    } finally {
      this.moves--;
    }
  }

  /** Drops whatever was open. Of overlapping calls the last one wins. */
  setRoot<Name extends PageName>(name: Name, params?: ParamsOf<Name>): Promise<boolean> {
    return this.replaceRoot(name, params, buildHash(this.table, name, params));
  }

  /** Opens the page of a hash as root, keeping the address as it is (its query is the page's own). */
  async openRoute(hash = location.hash): Promise<boolean> {
    const route = findRoute(this.table, hash);
    // a popover has no screen of its own
    if (!route || route.name.startsWith('Popover')) {
      return false;
    }
    // the bookmark of one home outlasts the change to the other
    const name = HOME_PAGES.includes(route.name) ? this.homePage() : route.name;
    const address = name === route.name ? hash : buildHash(this.table, name, {});
    if (!(await this.replaceRoot(name, route.params, address))) {
      return false;
    }
    this.bus.publish('changeMenuPage', name);
    return true;
  }

  private admit(
    name: PageName,
    params?: PageParams,
    toHome = async (): Promise<void> => undefined,
  ): Promise<Admitted | undefined> {
    return this.entrance.admit(name, params, { toSignIn: () => this.setRoot('Login'), toHome });
  }

  private async replaceRoot(name: PageName, params: PageParams | undefined, hash: string): Promise<boolean> {
    const request = ++this.requests;
    const admitted = await this.admit(name, params, async () => {
      // the start finds the way itself
      if (request === this.requests && this.top()) {
        await this.goHome();
      }
    });
    if (!admitted || request !== this.requests) {
      return false;
    }
    // first, so that whoever waited for a dialog of the page before finds it left
    const root: OpenPage = { name, hash };
    this.pages.set([root]);
    await this.overlays.closeAll();
    if (this.pages().at(0) !== root) {
      // the open menu took its time to close, and another entry was tapped
      return false;
    }
    return this.move((stack) => stack.setRoot(admitted.page, admitted.inputs));
  }

  async push<Name extends PageName>(name: Name, params?: ParamsOf<Name>): Promise<boolean> {
    if (this.appearing.has(name)) {
      return false;
    }
    const request = ++this.requests;
    const admitted = await this.admit(name, params);
    if (!admitted || request !== this.requests) {
      return false;
    }
    this.pages.update((pages) => [...pages, { name, hash: buildHash(this.table, name, params) }]);
    this.appearing.add(name);
    try {
      return await this.move((stack) => stack.push(admitted.page, admitted.inputs));
    } finally {
      this.appearing.delete(name);
    }
  }

  /** One page back; nothing on a root page. */
  async pop(): Promise<void> {
    if (this.canGoBack()) {
      await this.dropAbove(this.pages().length - 2);
    }
  }

  /** Back to the first page of those that are open. */
  async popToRoot(): Promise<void> {
    if (this.canGoBack()) {
      await this.dropAbove(0);
    }
  }

  /** Back to a page that is open below, else that page as root. */
  async popTo(name: PageName): Promise<void> {
    const position = this.pages().findIndex((page) => page.name === name);
    if (position < 0) {
      await this.setRoot(name);
    } else if (position < this.pages().length - 1) {
      await this.dropAbove(position);
    }
  }

  private async dropAbove(position: number): Promise<void> {
    this.requests++;
    const count = this.pages().length - 1 - position;
    this.pages.update((pages) => pages.slice(0, position + 1));
    await this.move((stack) => stack.removeIndex(position + 1, count));
  }

  /** Yields what the dialog hands back; nothing when it was closed without a result or not admitted. */
  openModal<Name extends PageName>(name: Name, params?: ParamsOf<Name>): Promise<ResultOf<Name> | undefined> {
    return this.open(name, params, async (content) => (await this.toolkit.load()).modals.create(content));
  }

  /** Opened at the tapped control, below it or (`top`) above; the tap goes no further. */
  openPopover<Name extends PageName>(
    name: Name,
    event: Event | undefined,
    params?: ParamsOf<Name>,
    side: 'top' | 'bottom' = 'bottom',
  ): Promise<ResultOf<Name> | undefined> {
    event?.stopPropagation();
    // beside the whole control, which the word or icon that was hit would leave covered
    const control = event?.target instanceof Element && event.target.closest<HTMLElement>('button, ion-button');
    const place = control ? new CustomEvent('tap', { detail: { ionShadowTarget: control } }) : event;
    // a menu has no heading to be called by
    const htmlAttributes = { role: 'dialog', 'aria-label': (control && (control.ariaLabel || control.innerText)) || 'Opções' };
    return this.open(name, params, async (content) =>
      (await this.toolkit.load()).popovers.create({ ...content, event: place, side, htmlAttributes }),
    );
  }

  /**
   * The small menu of options at the tapped control; yields the chosen record itself.
   * @example const chosen = await this.navigator.choose(event, { actionOptions: [new PopoverOption(1, 'GENERAL.EDIT')] });
   */
  async choose<Option extends PopoverOption>(
    event: Event | undefined,
    menu: ParamsOf<'Popover'> & { actionOptions: readonly Option[] },
  ): Promise<Option | undefined> {
    return (await this.openPopover('Popover', event, menu)) as Option | undefined;
  }

  private async open<Result>(
    name: PageName,
    params: PageParams | undefined,
    create: (content: DialogContent) => Promise<Dialog>,
  ): Promise<Result | undefined> {
    if (this.appearing.has(name)) {
      return undefined;
    }
    this.appearing.add(name);
    const request = this.requests;
    let end: () => Promise<OverlayEnd>;
    try {
      const admitted = await this.admit(name, params);
      // the page that asked for it may be gone
      if (!admitted || request !== this.requests) {
        return undefined;
      }
      const { size, dismissible = true, mode, cssClass } = admitted.page.dialog ?? {};
      const dialog = await create({
        component: admitted.page,
        componentProps: admitted.inputs,
        backdropDismiss: dismissible,
        mode,
        cssClass: [size && `${size}-modal`, cssClass].filter((name) => name !== undefined),
      });
      if (request !== this.requests) {
        dialog.remove();
        return undefined;
      }
      end = await this.overlays.present(dialog);
    } finally {
      this.appearing.delete(name);
    }
    return (await end()).data as Result | undefined;
  }

  /** Closes the dialog or popover that holds the given element, handing back a result; nothing when it has gone already. */
  async close(inside: HTMLElement, result?: unknown): Promise<void> {
    const dialog = inside.closest<Dialog>('ion-modal, ion-popover');
    if (dialog) {
      await dialog.dismiss(result);
    } else if (inside.isConnected) {
      // a dialog's page that was opened by its own route
      await this.leave();
    }
  }

  /** The first page of the selected store or place. */
  goHome(): Promise<void> {
    return this.goTo(this.homePage());
  }

  /** Sets a page as root and marks its entry in the side menu. */
  async goTo<Name extends PageName>(name: Name, params?: ParamsOf<Name>): Promise<void> {
    if (await this.setRoot(name, params)) {
      this.bus.publish('changeMenuPage', name);
    }
  }

  /** Back to whatever opened the page; one that was opened by its address leads to the page that it belongs to, else home. */
  leave(owner: PageName = this.homePage()): Promise<void> {
    return this.canGoBack() ? this.pop() : this.goTo(owner);
  }

  /**
   * What a step back (browser, Android) does on the page or dialog being created, in place of closing it.
   * @param steps how many of them stay within the page
   * @example inject(Navigator).onBack(() => this.askToDiscard(), inject(DestroyRef));
   */
  onBack(handler: () => unknown, owner: DestroyRef, steps?: Signal<number>): void {
    const target: Overlay | OpenPage | undefined = this.overlays.top() ?? this.top();
    if (target) {
      target.back = handler;
      owner.onDestroy(() => (target.back = undefined));
    }
    if (steps) {
      this.stepsWithin.set(steps);
      owner.onDestroy(() => this.stepsWithin.update((current) => (current === steps ? undefined : current)));
    }
  }

  /** One step back: the top overlay, else the page, else home. Yields whether there was any. */
  async back(): Promise<boolean> {
    const overlay = this.overlays.top();
    const page = this.top();
    if (this.busy.active()) {
      return true;
    }
    if (overlay) {
      await (overlay.back ? overlay.back() : overlay.close('back'));
    } else if (page?.back) {
      await page.back();
    } else if (this.canGoBack()) {
      await this.pop();
    } else if (this.leadsHome()) {
      await this.goHome();
    } else {
      return false;
    }
    return true;
  }
}
