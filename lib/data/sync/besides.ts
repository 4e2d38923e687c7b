import { atMost } from '@/lib/data/atMost';

import { oneRunAtATime } from './oneRunAtATime';

const PATIENCE = 3000;

/** Files may take minutes on a weak signal. A sync goes on without them, so that a new visit never waits for one. */
export function besides(transfer: () => Promise<number>): () => Promise<number> {
  const run = oneRunAtATime(transfer);
  return () => atMost(PATIENCE, run(), 0);
}
