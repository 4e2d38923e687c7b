/** Gives whole numbers below `end`, the same ones for the same seed. */
export type Random = (end: number) => number;

export function randomFrom(seed: number): Random {
  let state = seed;
  return (end) => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return Math.floor((((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32) * end);
  };
}

/** Runs the same few histories each time; HISTORIES=2000 runs as many new ones, SEED=123 that one again. */
export async function runHistories(usual: number, history: (random: Random) => Promise<void>): Promise<void> {
  const SEED = process.env.SEED;
  const HISTORIES = process.env.HISTORIES;
  const first = Number(SEED ?? (HISTORIES ? 1 + Math.floor(Math.random() * 1e9) : 1));
  for (let seed = first; seed < first + (SEED ? 1 : Number(HISTORIES ?? usual)); seed += 1) {
    try {
      await history(randomFrom(seed));
    } catch (error) {
      const message = error instanceof Error ? error.message : String(error);
      throw new Error(`SEED=${seed}: ${message}`, { cause: error });
    }
  }
}
