let pressedAt = 0;
for (const event of ['pointerdown', 'keydown']) {
  addEventListener(event, () => (pressedAt = Date.now()), { capture: true, passive: true });
}

/** When somebody last pressed anything: what was told before belongs to what they have left behind. */
export const lastPress = (): number => pressedAt;
