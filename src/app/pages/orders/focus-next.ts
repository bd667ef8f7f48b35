import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

/**
 * On a list whose entries leave it when they are done: the keyboard's focus goes on to the same button of the next one.
 * @example <div class="cards" focusNext>@for (order of orders(); track order.id) { <order-card … /> }</div>
 */
@Directive({ selector: '[focusNext]', host: { '(focusin)': 'remember($event.target)' } })
export class FocusNext {
  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private entry?: Element;
  private position = 0;
  private button?: Element;

  constructor() {
    const observer = new MutationObserver(() => this.follow());
    observer.observe(this.list, { childList: true });
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }

  protected remember(button: EventTarget | null): void {
    this.button = button as Element;
    this.entry = [...this.list.children].find((entry) => entry.contains(this.button as Element));
    this.follow();
  }

  private follow(): void {
    if (this.entry?.isConnected) {
      this.position = [...this.list.children].indexOf(this.entry);
      return;
    }
    if (this.entry && document.activeElement === document.body) {
      const next = this.list.children[this.position] ?? this.list.lastElementChild;
      const buttons = [...(next?.querySelectorAll<HTMLElement>('button') ?? [])];
      const same = buttons.find(({ textContent }) => textContent === this.button?.textContent);
      // it stands where the other one stood: what is in view stays in view
      (same ?? buttons.at(0))?.focus({ preventScroll: true });
    }
  }
}
