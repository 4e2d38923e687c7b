/** Whether a table writes 15/03 or, as in the United States, 03/15. */
export type DateOrder = 'dmy' | 'mdy';

/** In which order a column writes day and month: one date that fits only one order tells it of all. */
export function dateOrder(cells: Iterable<string>): DateOrder {
  for (const cell of cells) {
    const [, first, second] = /^"?(\d\d?)[/.-](\d\d?)[/.-]\d{2,4}\b/.exec(cell.trim()) ?? [];
    if (Number(first) > 12) return 'dmy';
    if (Number(second) > 12) return 'mdy';
  }
  return 'dmy';
}
