/** How many slips of the keyboard part two words: a letter more, less, wrong, or swapped with its neighbour. */
export function lev(a: string, b: string): number {
  const columns = b.length + 1;
  const cost = Array.from({ length: columns * (a.length + 1) }, (_, place) =>
    place < columns ? place : place % columns ? 0 : place / columns,
  );
  const at = (row: number, column: number) => cost[row * columns + column]!;
  for (let i = 1; i <= a.length; i++) {
    for (let j = 1; j <= b.length; j++) {
      const wrong = a[i - 1] === b[j - 1] ? 0 : 1;
      const swapped = i > 1 && j > 1 && a[i - 1] === b[j - 2] && a[i - 2] === b[j - 1];
      cost[i * columns + j] = Math.min(
        at(i - 1, j) + 1,
        at(i, j - 1) + 1,
        at(i - 1, j - 1) + wrong,
        swapped ? at(i - 2, j - 2) + 1 : Infinity,
      );
    }
  }
  return at(a.length, b.length);
}
