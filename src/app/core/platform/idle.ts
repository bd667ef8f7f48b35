/** Completes when the browser has nothing better to do; where it doesn't tell, after a moment. */
export function whenIdle(): Promise<void> {
  const ask = globalThis.requestIdleCallback as typeof requestIdleCallback | undefined;
  return new Promise((resolve) => (ask ? ask(() => resolve()) : setTimeout(resolve, 200)));
}
