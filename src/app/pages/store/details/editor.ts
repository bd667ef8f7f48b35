import { scrollToElement } from '../../../shared/scroll-to-element';

/** The pressed button is gone: the keyboard goes on at the card, whose first field is next. */
export function showEditor(card: HTMLElement): void {
  card.tabIndex = -1;
  card.style.outline = 'none';
  card.focus({ preventScroll: true });
  void scrollToElement(card);
}
