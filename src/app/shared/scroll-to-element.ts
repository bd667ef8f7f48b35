/** Brings an element to the top of the `ion-content` it is in; nothing without one. */
export async function scrollToElement(element: Element | null | undefined, duration = 1000): Promise<void> {
  const content = element?.closest('ion-content');
  if (!element || !content) {
    return;
  }
  const area = await content.getScrollElement();
  const distance = element.getBoundingClientRect().top - area.getBoundingClientRect().top;
  await content.scrollToPoint(undefined, area.scrollTop + distance - 10, duration);
}

/** Shows what has just unfolded. The section that was open before closes first, and moves what is below it. */
export function scrollToUnfolded(id: string): void {
  setTimeout(() => void scrollToElement(document.getElementById(id), 500), 300);
}
