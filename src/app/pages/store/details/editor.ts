import { DestroyRef, inject, WritableSignal } from '@angular/core';
import type { EventBus } from '../../../core/event-bus';
import { scrollToElement } from '../../../shared/scroll-to-element';

/** The pressed button is gone: the keyboard goes on at the card, whose first field is next. */
export function showEditor(card: HTMLElement): void {
  card.tabIndex = -1;
  card.style.outline = 'none';
  card.focus({ preventScroll: true });
  void scrollToElement(card);
}

/** What was confirmed on the map ends the editing of all cards. Called in a constructor. */
export function closeAfterReload(bus: EventBus, isUpdating: WritableSignal<boolean>): void {
  bus.on('store-details:reloadData', () => isUpdating.set(false), inject(DestroyRef));
}
