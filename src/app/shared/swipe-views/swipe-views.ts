import { afterRenderEffect, Component, DestroyRef, ElementRef, inject, input, model, ViewEncapsulation } from '@angular/core';
import { Device } from '../../core/platform/device';

/**
 * Views side by side, one on the screen. Touch devices swipe between them; elsewhere only `index` moves them.
 * Each view is an `ion-content` of its own, with its own scroll position and pull-to-refresh.
 * @example <swipe-views [(index)]="shown"><ion-content>…</ion-content><ion-content>…</ion-content></swipe-views>
 */
@Component({
  selector: 'swipe-views',
  template: '<ng-content />',
  styles: `
    swipe-views {
      display: grid;
      flex: 1;
      grid-auto-flow: column;
      grid-auto-columns: 100%;
      grid-template-rows: 100%;
      min-height: 0;
      overflow: hidden;
      overscroll-behavior-x: contain;
      scroll-snap-type: x mandatory;
      scrollbar-width: none;
    }
    swipe-views.swiped {
      overflow-x: auto;
    }
    swipe-views > * {
      scroll-snap-align: start;
      scroll-snap-stop: always;
    }
    @media (prefers-reduced-motion: no-preference) {
      swipe-views {
        scroll-behavior: smooth;
      }
    }
  `,
  encapsulation: ViewEncapsulation.None,
  host: {
    '[class.swiped]': 'swipeable() && !device.isDesktopBrowser',
    '(scroll)': 'awaitRest()',
    '(touchstart)': 'swiped = true',
  },
})
export class SwipeViews {
  protected readonly device = inject(Device);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly index = model.required<number>();
  /** Without it only `index` moves them, on touch devices too. */
  readonly swipeable = input(true);
  /** A finger moved it last, so it may rest on another view than `index`. */
  protected swiped = false;
  private rest?: ReturnType<typeof setTimeout>;

  constructor() {
    afterRenderEffect(() => {
      const index = this.index();
      // the others are beside the screen: neither keyboard nor screen reader may stray there
      [...this.host.children].forEach((view, position) => view.toggleAttribute('inert', position !== index));
      this.show('auto');
    });
    // the menu folds, the device turns
    const resized = new ResizeObserver(() => this.show('instant'));
    resized.observe(this.host);
    inject(DestroyRef).onDestroy(() => {
      resized.disconnect();
      clearTimeout(this.rest);
    });
  }

  private show(behavior: ScrollBehavior): void {
    this.swiped = false;
    this.host.scrollTo({ left: this.index() * this.host.clientWidth, behavior });
  }

  /** Only where a swipe ends counts, not what it passes; nor where a slow device pauses on the way to `index`. */
  protected awaitRest(): void {
    clearTimeout(this.rest);
    this.rest = setTimeout(() => {
      const { scrollLeft, clientWidth } = this.host;
      if (clientWidth && this.swiped) {
        this.index.set(Math.round(scrollLeft / clientWidth));
      }
    }, 100);
  }
}
