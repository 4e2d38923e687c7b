/** Tells a measure and its aim; one that was missed ends the run as failed. */
export function report(measure: string, value: number, aim: number, more = ''): void {
  // What can't be counted isn't inside.
  const reached = value <= aim;
  if (!reached) process.exitCode = 1;
  const found = Number.isInteger(value) ? value : value.toFixed(2);
  console.log(`${reached ? '✓' : '✗'} ${measure}: ${found} (aim ≤ ${aim})${more && `, ${more}`}`);
}

export const median = (values: number[]): number => values.sort((a, b) => a - b)[values.length >> 1] ?? NaN;

type Work = () => Promise<unknown>;

/** How many times longer the first takes than the second: the best of some rounds, done in turns. */
export async function timesLonger(ours: Work, other: Work): Promise<number> {
  let best = [Infinity, Infinity] as const;
  for (let round = 0; round < 5; round += 1) {
    best = [Math.min(best[0], await time(ours)), Math.min(best[1], await time(other))];
  }
  return best[0] / best[1];
}

async function time(work: Work): Promise<number> {
  const start = performance.now();
  await work();
  return performance.now() - start;
}
