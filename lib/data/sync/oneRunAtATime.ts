import { createQueue } from '@/lib/data/queue';

/** Runs never overlap. Whoever asks during a run gets the one after it, which all of them share. */
export function oneRunAtATime<T>(run: () => Promise<T>): () => Promise<T> {
  const inTurn = createQueue();
  let next: Promise<T> | null = null;
  return () => {
    next ??= inTurn(() => {
      next = null;
      return run();
    });
    return next;
  };
}
