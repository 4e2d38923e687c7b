import { groupBy } from '@/lib/data/groupBy';

import { isAmount, isWhollyAmount, piecesOf } from './amounts';
import { leadDate } from './leadDate';
import type { PdfCell, PdfLine } from './lines';

/** Makes one line of a movement that is printed on two to four: its date, its description, its amount. */
export function mergeBlocks(lines: readonly PdfLine[]): PdfLine[] {
  const pages = groupBy(lines, ({ page }) => page);
  return [...pages.values()].flatMap((page) => blocksOf(page).flatMap(merged));
}

/** Lines much nearer to each other than the page's lines usually are. */
function blocksOf(page: PdfLine[]): PdfLine[][] {
  const gaps = page
    .map(({ y }, place) => y - (page[place - 1]?.y ?? y))
    .filter((gap) => gap > 0)
    .sort((a, b) => a - b);
  const near = 0.6 * (gaps[Math.floor(gaps.length * 0.75)] ?? 0);
  const blocks: PdfLine[][] = [];
  for (const [place, line] of page.entries()) {
    const last = page[place - 1];
    if (last && line.y - last.y <= near) blocks.at(-1)!.push(line);
    else blocks.push([line]);
  }
  return blocks;
}

function merged(block: PdfLine[]): PdfLine[] {
  const [line, another] = block.filter(({ cells }) => cells.flatMap(piecesOf).some(isAmount));
  if (block.length < 2 || block.length > 4 || !line || another) return block;
  const others = block.filter((other) => other !== line);
  const dates = [line, ...others].flatMap(({ cells }) => cells.filter((cell) => isDate(cell, cells)));
  const amounts = line.cells.filter((cell) => !dates.includes(cell) && isWhollyAmount(cell));
  const left = Math.min(...block.flatMap(({ cells }) => cells.map(({ x }) => x)));
  const texts = block
    .flatMap(({ cells }) => cells)
    .filter((cell) => !dates.includes(cell) && !amounts.includes(cell))
    .map((cell) => ({ ...cell, x: Math.max(cell.x, left + 1) }));
  return [{ ...line, cells: [...dates, ...texts, ...amounts] }];
}

/** Only the first cell of a line can be its date. */
const isDate = ({ x, s }: PdfCell, cells: readonly PdfCell[]): boolean =>
  leadDate(s, 2000) !== null && x <= Math.min(...cells.map((cell) => cell.x)) + 1;
