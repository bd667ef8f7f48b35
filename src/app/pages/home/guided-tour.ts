/*
 * Opens the welcome modal and then walks through the steps, each with a popover beside an element
 * of the page and a frame around it. The element is looked up by id under the parent of this
 * component, so the tour must sit in the same container as its targets. While a step is open,
 * target holds its element, and place turns that into the spot the template draws. A flag in the
 * local config keeps the tour from running again.
 */
import { Component, ElementRef, inject, signal } from '@angular/core';
import { Navigator } from '../../core/navigation/navigator';
import { UserService } from '../../core/session/user.service';
import { html } from '../../core/text/markup';
import { TourText } from '../../shared/popover-tour/popover-tour';

interface TourStep extends TourText {
  elementId: string;
  side: 'top' | 'bottom';
}

const STEPS: readonly TourStep[] = [
  {
    title: 'Pendências',
    description: html`Primeiro, resolva todas as pendências para deixar seu estabelecimento preparado!`,
    elementId: 'card-pendencies',
    side: 'top',
    nextStep: 'changestatus',
  },
  {
    title: 'Publique!',
    description: html`Quando tudo estiver pronto, publique através deste botão, e comece as suas <b>vendas</b>!`,
    elementId: 'store-status-btn',
    side: 'bottom',
  },
];

/** Welcomes to a new store and points at what leads to its publication; the page around it goes dark meanwhile. */
@Component({
  selector: 'guided-tour',
  template: `
    @if (spot(); as at) {
      <div [style.top.px]="at.top" [style.left.px]="at.left" [style.width.px]="at.width" [style.height.px]="at.height"></div>
    }
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      z-index: 100;
      overflow: hidden;
      pointer-events: none;
    }
    div {
      position: absolute;
      box-sizing: border-box;
      border: 3px solid white;
      border-radius: 5px;
      box-shadow: 0 0 0 100vmax rgb(0 0 0 / 30%);
    }
  `,
  host: { '(window:resize)': 'place()' },
})
export class GuidedTour {
  private readonly navigator = inject(Navigator);
  private readonly users = inject(UserService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** What the step points at, within the page. */
  protected readonly spot = signal<Pick<DOMRect, 'top' | 'left' | 'width' | 'height'> | undefined>(undefined);
  /**
   * Kept apart from spot so that a window resize can measure the same element again.
   */
  private target?: Element;
  private running?: Promise<void>;

  /** Once for each device; completes when it is over. */
  run(): Promise<void> {
    // Calls made during a run share its promise instead of opening a second welcome. The finally
    // callback runs in a later microtask, so it clears the field after the assignment even when
    // welcome returns at once.
    return (this.running ??= this.welcome().finally(() => (this.running = undefined)));
  }

  private async welcome(): Promise<void> {
    if (this.users.localConfig.alreadyRunTourApp) {
      return;
    }
    await this.navigator.openModal('ModalWelcome');
    // left meanwhile: another time, then
    if (this.host.isConnected && this.navigator.activePage() === 'Home') {
      // The flag is stored after the steps, also when they were broken off. Leaving the page
      // during the welcome skips both lines, so the next run starts over.
      await this.showSteps();
      this.users.updateLocalConfig({ alreadyRunTourApp: true });
    }
  }

  private async showSteps(): Promise<void> {
    for (const step of STEPS) {
      const target = this.host.parentElement?.querySelector(`#${step.elementId}`);
      // A step whose element isn't on the page is passed over, and the tour goes on with the next.
      if (!target) {
        continue;
      }
      this.target = target;
      this.place();
      // Ionic's popover takes its anchor from ionShadowTarget in the event's detail, which allows
      // a stand-alone object with its own measurements.
      const event = new CustomEvent('tour', { detail: { ionShadowTarget: edgeOf(target, step.side) } });
      const closed = await this.navigator.openPopover('PopoverTour', event, { step }, step.side);
      // A falsy result of the popover ends the whole tour, not just this step.
      if (!closed) {
        break;
      }
    }
    // Without a target, place sets the spot to undefined, which removes the frame and the shade.
    this.target = undefined;
    this.place();
  }

  protected place(): void {
    const page = this.host.getBoundingClientRect();
    const found = this.target?.getBoundingClientRect();
    // Both rectangles are relative to the window, the frame to this component: a target at 300 in
    // a page starting at 56 gets a top of 244.
    this.spot.set(found && { top: found.top - page.top, left: found.left - page.left, width: found.width, height: found.height });
  }
}

/** The toolkit finds no room beside what is as high as the screen: to it, the target is its edge alone. */
const edgeOf = (target: Element, side: 'top' | 'bottom') => ({
  // Measured at each call, so it follows the target. For one reaching from 100 to 700, the side
  // 'top' gives a line at 100 and 'bottom' one at 700, both of height 0 and full width.
  getBoundingClientRect: () => {
    const { left, top, bottom, width } = target.getBoundingClientRect();
    return new DOMRect(left, side === 'top' ? top : bottom, width, 0);
  },
});
