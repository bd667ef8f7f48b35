import { computed, Injectable, signal } from '@angular/core';

/** Takes steps of the start until they succeed: a device may be up before its network, and is to stay signed in. */
@Injectable({ providedIn: 'root' })
export class StartSteps {
  private readonly failed = signal(0);
  private readonly waiting = signal<readonly (() => void)[]>([]);
  /** Whether a step has failed and not succeeded since. */
  readonly inTrouble = computed(() => this.failed() > 0);
  readonly trying = computed(() => this.waiting().length === 0);

  async take(step: () => Promise<unknown>): Promise<void> {
    try {
      await step();
    } catch {
      await this.waitForRetry();
      await this.take(step);
      this.failed.update((steps) => steps - 1);
    }
  }

  waitForRetry(): Promise<void> {
    this.failed.update((steps) => steps + 1);
    return new Promise((again) => this.waiting.update((steps) => [...steps, again]));
  }

  retry(): void {
    const steps = this.waiting();
    this.waiting.set([]);
    steps.forEach((again) => again());
  }
}
