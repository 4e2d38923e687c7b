import { useEffect, useRef, useState } from 'react';

import { messageOf } from '@/lib/data/sync/netError';

/** Short work needs no bar. */
const SHORT = 500;

/** Thrown into the work when its person has had enough, or has left. */
class Stopped extends Error {
  override message = 'Interrompido. Nada foi alterado.';
}

export interface LongWork {
  /** Which part is done, once it takes long. */
  part: number | null;
  stop(): void;
  /** Does the work, which calls `step` between its pieces. */
  work<Result>(work: (step: (part: number) => void) => Promise<Result>): Promise<Result>;
}

/** For what may take minutes: tells how far it is, and stops it. */
export function useLongWork(): LongWork {
  const [part, setPart] = useState<number | null>(null);
  const isStopped = useRef(false);
  const stop = () => void (isStopped.current = true);
  useEffect(() => stop, []);
  return {
    part,
    stop,
    async work(work) {
      const begin = performance.now();
      isStopped.current = false;
      try {
        return await work((done) => {
          if (isStopped.current) throw new Stopped();
          if (performance.now() - begin > SHORT) setPart(Math.floor(done * 100) / 100);
        });
      } finally {
        setPart(null);
      }
    },
  };
}

/** What went wrong, for the person; whoever has stopped it knows of what. */
export const failureOf = (what: string, error: unknown): string =>
  error instanceof Stopped ? error.message : `${what}: ${messageOf(error)}`;
