import { computed, Injectable, Signal, signal } from '@angular/core';

/** The window's width, for screens whose layout (a table or cards) follows it. */
@Injectable({ providedIn: 'root' })
export class ScreenWidth {
  private readonly current = signal(innerWidth);
  readonly width = this.current.asReadonly();

  constructor() {
    addEventListener('resize', () => this.current.set(innerWidth));
  }

  /** @example protected readonly cards = inject(ScreenWidth).below(768); */
  below(pixels: number): Signal<boolean> {
    return computed(() => this.current() < pixels);
  }
}
