/** Runs never overlap. Whoever asks during a run gets the one after it, which all of them share. */
export function oneRunAtATime<T>(run: () => Promise<T>): () => Promise<T> {
  let last: Promise<unknown> = Promise.resolve();
  let next: Promise<T> | null = null;
  return () => {
    if (next) return next;
    next = last.then(() => {
      next = null;
      return run();
    });
    last = next.catch(() => undefined);
    return next;
  };
}
