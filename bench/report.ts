/** Tells a measure and its aim; one that was missed ends the run as failed. */
export function report(measure: string, value: number, aim: number, more = ''): void {
  const missed = value > aim;
  if (missed) process.exitCode = 1;
  console.log(
    `${missed ? '✗' : '✓'} ${measure}: ${value.toFixed(2)} (aim ≤ ${aim})${more && `, ${more}`}`,
  );
}

export const median = (values: number[]): number => values.sort((a, b) => a - b)[values.length >> 1] ?? NaN;
