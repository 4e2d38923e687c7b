import { groupBy } from '@/lib/data/groupBy';

import { isDated, leadDate } from '../leitura/leadDate';

import { isAmount, piecesOf } from './amounts';
import type { PdfCell, PdfLine } from './lines';

/** Pages on which movements stand side by side, or beside a legend: one column is read after the other. */
export const inReadingOrder = (lines: readonly PdfLine[]): PdfLine[] =>
  [...groupBy(lines, ({ page }) => page).values()].flatMap(oneByOne);

function oneByOne(page: PdfLine[]): PdfLine[] {
  const gutter = gutterOf(page);
  if (gutter === null) return page;
  const part = (isLeft: boolean) =>
    page
      .map((line) => ({ ...line, cells: line.cells.filter(({ x }) => x < gutter === isLeft) }))
      .filter(({ cells }) => cells.length > 0);
  return [...part(true), ...oneByOne(part(false))];
}

/** Where the left column ends, if there is another one with movements of its own. */
function gutterOf(page: readonly PdfLine[]): number | null {
  const rows = page.map(({ cells }) => cells.filter(isNoMark));
  const starts = rows.flatMap((cells) =>
    cells.flatMap(({ x }, at) =>
      at > 0 && isMovement(cells.slice(at)) ? [{ x, before: cells.slice(0, at) }] : [],
    ),
  );
  // Some accounts have two days on each line, and a description may name one: only behind an amount begins a column.
  const besides = starts.filter(({ x }) => rows.some((cells) => endBefore(x, cells) > 0));
  const isDayless = !rows.some(
    ([first]) => isDated(first?.s) && starts.some(({ x }) => first!.x + first!.w < x),
  );
  const found = isDayless ? starts : besides;
  if (found.length === 0) return null;
  const right = Math.min(...found.map(({ x }) => x));
  const ends = [...found.map(({ before }) => endOf(before)), ...rows.map((cells) => endBefore(right, cells))];
  return widestGap(Math.max(...ends), right, page);
}

/** Where a movement ends that stands left of `x`; 0 without one. */
function endBefore(x: number, cells: readonly PdfCell[]): number {
  const left = cells.filter((cell) => cell.x + cell.w <= x);
  const start = left.findIndex((_, at) => isMovement(left.slice(at)));
  const amount = left.slice(start).find((cell) => piecesOf(cell).some(isAmount));
  return start < 0 || !amount ? 0 : amount.x + amount.w;
}

/** Where the right column begins: its titles and marks may stand further left than its days. */
function widestGap(left: number, right: number, page: readonly PdfLine[]): number {
  let [end, widest, gutter] = [left, 0, right];
  const between = page
    .flatMap(({ cells }) => cells.filter(({ x }) => x >= left && x < right))
    .sort((a, b) => a.x - b.x);
  for (const { x, w } of [...between, { x: right, w: 0 }]) {
    if (x - end > widest) [widest, gutter] = [x - end, x];
    end = Math.max(end, x + w);
  }
  return gutter;
}

const endOf = (cells: readonly PdfCell[]): number => Math.max(...cells.map(({ x, w }) => x + w));

/** A day, words and an amount. */
function isMovement(cells: readonly PdfCell[]): boolean {
  const [first] = cells;
  const day = first && leadDate(first.s, 2000);
  if (!day) return false;
  const pieces = [{ ...first, s: first.s.trim().slice(day.len) }, ...cells.slice(1)].flatMap(piecesOf);
  return pieces.some(isAmount) && pieces.some((piece) => !isAmount(piece) && /\p{L}{2}/u.test(piece.s));
}

/** "3 25/10 LOJA": how the card was used, by a number or a sign. */
const MARK = /^[^\p{L}\s]{1,3}$/u;
export const isNoMark = ({ s }: PdfCell): boolean => !MARK.test(s);
