/** Rings once; a browser that allows no sound yet stays silent. */
export function ringBell(): void {
  new Audio('assets/sound/bell.mp3').play().catch(() => undefined);
}
