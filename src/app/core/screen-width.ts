import { computed, Injectable, Signal, signal } from '@angular/core';

/** The widths up to which a screen counts so; styles have the same names in styles/breakpoints.css. */
const PHONE = 480;
const NARROW = 768;

/**
 * The window's width, for screens whose layout (a table or cards) follows it. What only looks different is a matter of
 * styles: `@media (--narrow) { … }`, also `--phone` and `--wide`.
 * @example protected readonly narrow = inject(ScreenWidth).narrow;
 */
@Injectable({ providedIn: 'root' })
export class ScreenWidth {
  private readonly current = signal(innerWidth);
  readonly width = this.current.asReadonly();
  readonly phone = this.below(PHONE + 1);
  /** Phones, and tablets held upright: no room for tables or for buttons beside a heading. */
  readonly narrow = this.below(NARROW + 1);

  constructor() {
    addEventListener('resize', () => this.current.set(innerWidth));
  }

  /** For a layout with a limit of its own. */
  below(pixels: number): Signal<boolean> {
    return computed(() => this.current() < pixels);
  }
}
