/*
 * Draws a street pattern as the element's background and shifts it under the pointer or the arrow
 * keys. Each shift is also turned into degrees, and the listener is told the new centre and
 * whether the movement still goes on. Offset and centre live in the closure of one call, so each
 * element keeps its own.
 */
import type { MapListener, Position } from './maps';

/** What a pixel covers at the zoom that shows a few streets. */
const DEGREES = 360 / (256 * 2 ** 16);
const STREETS = ['90deg', '0deg']
  .map((angle) => `repeating-linear-gradient(${angle}, #ffffff 0 12px, transparent 12px 120px)`)
  .join(', ');
/**
 * Pixels by which the drawing shifts, opposite to the way the view goes: ArrowLeft pushes it 40 to
 * the right, which takes the centre about 0.00086 degrees west.
 */
const ARROWS: Readonly<Record<string, [x: number, y: number]>> = {
  ArrowLeft: [40, 0],
  ArrowRight: [-40, 0],
  ArrowUp: [0, 40],
  ArrowDown: [0, -40],
};

/** Blocks and streets of nowhere that move like a map, for machines without a maps service. */
export function showDrawnMap(element: HTMLElement, start: Position, listener: MapListener): void {
  let centre = start;
  let [left, top] = [0, 0];
  const move = (x: number, y: number, isMoving: boolean) => {
    left += x;
    top += y;
    // Dragging down brings the north into view, so latitude grows with `y`. The cosine shrinks the
    // step away from the equator: at 60 degrees a pixel counts half.
    const lat = centre.lat + y * DEGREES * Math.cos((centre.lat * Math.PI) / 180);
    centre = { lat, lng: centre.lng - x * DEGREES };
    element.style.backgroundPosition = `${left}px ${top}px`;
    listener(centre, isMoving);
  };
  Object.assign(element.style, { background: `${STREETS}, #dfe8d8`, touchAction: 'none', cursor: 'grab' });
  element.tabIndex = 0;
  element.addEventListener('pointerdown', ({ pointerId }) => element.setPointerCapture(pointerId));
  element.addEventListener('pointermove', ({ pointerId, movementX, movementY }) => {
    if (element.hasPointerCapture(pointerId)) {
      move(movementX, movementY, true);
    }
  });
  // Capture ends by itself when the pointer is lifted or cancelled, so this one event reports the
  // rest after each drag.
  element.addEventListener('lostpointercapture', () => move(0, 0, false));
  element.addEventListener('keydown', (event) => {
    const arrow = ARROWS[event.key];
    if (arrow) {
      event.preventDefault();
      move(...arrow, false);
    }
  });
}
