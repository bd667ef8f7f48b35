import { afterNextRender, Component, ElementRef, inject, Injector, input } from '@angular/core';
import { Notices } from '../../core/notices/notices';
import type { Markup } from '../../core/text/markup';
import { MarkupPipe } from '../../core/text/texts';

/**
 * What is missing or wrong, below the answer that it is about. Fields tell their own; this is for several together.
 * @example @if (fault(); as text) { <fault-text [text]="text" /> }
 */
@Component({
  selector: 'fault-text',
  template: `<span [innerHTML]="text() | markup"></span>`,
  styles: `
    :host {
      color: var(--red);
      font-size: var(--font-s);
    }
  `,
  imports: [MarkupPipe],
})
export class FaultText {
  readonly text = input.required<string | Markup>();
}

/**
 * Yields what brings the first fault into view, once it is marked, after a refused save. Made in a field.
 * @example private readonly scrollToFault = faultScroller();
 */
export function faultScroller(): () => void {
  const injector = inject(Injector);
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const show = () => host.querySelector('fault-text, .ion-invalid')?.scrollIntoView({ block: 'center', behavior: 'smooth' });
  return () => void afterNextRender(show, { injector });
}

/**
 * For forms that mark their faults: tells of them, and brings the first one into view. In a field or constructor.
 * @example private readonly tellFaults = tellFaults();
 */
export function tellFaults(): () => void {
  const notices = inject(Notices);
  const scrollToFault = faultScroller();
  return () => {
    notices.showToast('GENERAL.CHECK_THE_ERRORS');
    scrollToFault();
  };
}
