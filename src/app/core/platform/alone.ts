/** Does work that at most one window of the console does at a time; where the browser has no locks, at once. */
export async function runAlone<T>(name: string, work: () => Promise<T>): Promise<T> {
  let release: () => void = () => undefined;
  await new Promise<void>((start) => {
    const hold = () =>
      new Promise<void>((done) => {
        release = done;
        start();
      });
    const locks = navigator.locks as LockManager | undefined;
    (locks?.request(name, hold) ?? Promise.resolve()).then(start, start);
  });
  try {
    return await work();
  } finally {
    release();
  }
}
