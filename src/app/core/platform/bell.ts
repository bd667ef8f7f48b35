import { signal } from '@angular/core';

const SOUND = 'assets/sound/bell.mp3?1';

/**
 * Rings once; a browser that allows no sound yet stays silent.
 * @param volume 0 to 1
 */
export function ringBell(volume = 1): void {
  const player = new Audio(SOUND);
  player.volume = Math.min(Math.max(volume, 0), 1);
  player.play().catch(() => undefined);
}

/**
 * A bell that goes on until it is told to rest. Browsers keep a page silent before its first tap or key: a bell that
 * should ring by then starts with it.
 */
export class Bell {
  private readonly player = new Audio(SOUND);
  private readonly gestures = new AbortController();
  private readonly held = signal(false);
  /** It should ring, but the browser does not let it yet. */
  readonly blocked = this.held.asReadonly();

  /** @param volume 0 to 1 */
  constructor(volume: number, repeat: boolean) {
    this.player.preload = 'auto';
    this.setVolume(volume);
    this.player.loop = repeat;
    for (const gesture of ['click', 'keydown']) {
      addEventListener(gesture, () => this.held() && this.ring(), { capture: true, signal: this.gestures.signal });
    }
  }

  /** @param volume 0 to 1 */
  setVolume(volume: number): void {
    this.player.volume = Math.min(Math.max(volume, 0), 1);
  }

  /** Does nothing while it rings. */
  ring(): void {
    if (this.player.error) {
      // its sound could not be fetched; a player does not try again by itself
      this.player.load();
    }
    if (this.player.paused) {
      this.player.play().then(
        () => this.held.set(false),
        (error: unknown) => this.held.set(error instanceof DOMException && error.name === 'NotAllowedError'),
      );
    }
  }

  ringOnce(): void {
    this.player.loop = false;
    this.ring();
  }

  rest(): void {
    this.held.set(false);
    this.player.pause();
  }

  /** For good. */
  remove(): void {
    this.gestures.abort();
    this.rest();
  }
}
