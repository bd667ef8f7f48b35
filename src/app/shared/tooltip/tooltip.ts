import { DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';
import { Texts } from '../../core/text/texts';

/**
 * Says under a button what it does while the mouse rests on it; it also names the button for screen readers.
 * @example <button type="button" tooltip="GENERAL.DELETE" (click)="remove()"><ion-icon name="trash-outline" aria-hidden="true" /></button>
 */
@Directive({
  selector: '[tooltip]',
  host: {
    '[attr.aria-label]': 'tooltipLabel() ?? texts.translate(tooltip())',
    '(pointerenter)': 'show($event)',
    '(pointerleave)': 'hide()',
    '(click)': 'hide()',
  },
})
export class Tooltip {
  protected readonly texts = inject(Texts);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  readonly tooltip = input.required<string>();
  /** For screen readers, where the tip alone doesn't say enough. */
  readonly tooltipLabel = input<string>();
  private tip?: HTMLElement;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.hide());
  }

  protected show({ pointerType }: PointerEvent): void {
    if (pointerType !== 'mouse') {
      return;
    }
    this.hide();
    // on the body, as lists cut off what reaches over their rows
    this.tip = document.createElement('div');
    this.tip.className = 'tooltip';
    this.tip.ariaHidden = 'true';
    this.tip.textContent = this.texts.translate(this.tooltip());
    const { left, width, bottom } = this.host.nativeElement.getBoundingClientRect();
    this.tip.style.left = `${left + width / 2}px`;
    this.tip.style.top = `${bottom}px`;
    document.body.append(this.tip);
  }

  protected hide(): void {
    this.tip?.remove();
    this.tip = undefined;
  }
}
