import { afterNextRender, DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';

/**
 * Tells each time its element comes into view, for lists that grow as they are scrolled.
 * @example @if ($last && more()) { <span (inView)="showMore()"></span> }
 */
@Directive({ selector: '[inView]' })
export class InView {
  readonly inView = output();

  constructor() {
    const element = inject<ElementRef<Element>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const observer = new IntersectionObserver((entries) => entries.at(-1)?.isIntersecting && this.inView.emit());
      observer.observe(element);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }
}
