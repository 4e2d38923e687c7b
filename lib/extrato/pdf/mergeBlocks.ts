import { groupBy } from '@/lib/data/groupBy';

import { isDated } from '../leitura/leadDate';
import { norm } from '../leitura/text';

import { amountsOf, isWhollyAmount } from './amounts';
import { isHeader, SECTION } from './kind';
import { gapsOf, ranked, textOf, type PdfCell, type PdfLine } from './lines';

/**
 * Makes one line of a movement that is printed on two to four: its date, its description, its amount. These lie much
 * nearer to each other than the lines of their page usually do. What a last page with few lines says of that is checked
 * against all pages.
 */
export function mergeBlocks(lines: readonly PdfLine[]): PdfLine[] {
  const pages = [...groupBy(lines, ({ page }) => page).values()];
  const everywhere = nearBy(gapsOf(lines));
  return pages.flatMap((page) => {
    const gaps = gapsOf(page);
    const near = Math.min(nearBy(gaps), gaps.length >= FEW ? Infinity : everywhere);
    return blocksOf(page, near).flatMap(closer).flatMap(merged);
  });
}

/**
 * Titles may stand nearer to the first movement than movements to each other. They are no part of it, and further away
 * than its own lines.
 */
function closer(block: PdfLine[]): PdfLine[][] {
  const first = block.findIndex((line) => amountsOf(line).length > 0);
  const title = block.slice(0, first + 1).findLastIndex(isTitle);
  const rest = block.slice(title + 1);
  return [
    ...block.slice(0, title + 1).map((line) => [line]),
    ...(rest.length > 4 ? blocksOf(rest, nearBy(gapsOf(rest))) : [rest]),
  ];
}

function isTitle(line: PdfLine): boolean {
  const text = norm(textOf(line));
  const amounts = amountsOf(line);
  return amounts.length === 0 && (SECTION.test(text) || isHeader({ amounts, text }));
}

const FEW = 8;

const nearBy = (gaps: readonly number[]): number => 0.6 * (ranked(gaps, 0.75) ?? 0);

function blocksOf(page: readonly PdfLine[], near: number): PdfLine[][] {
  const blocks: PdfLine[][] = [];
  for (const [place, line] of page.entries()) {
    const last = page[place - 1];
    if (last && line.y >= last.y && line.y - last.y <= near) blocks.at(-1)!.push(line);
    else blocks.push([line]);
  }
  return blocks;
}

function merged(block: PdfLine[]): PdfLine[] {
  const [line, another] = block.filter((each) => amountsOf(each).length > 0);
  if (block.length < 2 || block.length > 4 || !line || another) return block;
  const others = block.filter((other) => other !== line);
  const dates = [line, ...others].flatMap(({ cells }) => cells.filter((cell) => isDate(cell, cells)));
  const amounts = line.cells.filter(isWhollyAmount);
  const left = Math.min(...block.flatMap(({ cells }) => cells.map(({ x }) => x)));
  const texts = block
    .flatMap(({ cells }) => cells)
    .filter((cell) => !dates.includes(cell) && !amounts.includes(cell))
    .map((cell) => ({ ...cell, x: Math.max(cell.x, left + 1) }));
  return [{ ...line, cells: [...dates, ...texts, ...amounts] }];
}

/** Only the first cell of a line can be its date. */
const isDate = ({ x, s }: PdfCell, cells: readonly PdfCell[]): boolean =>
  isDated(s) && x <= Math.min(...cells.map((cell) => cell.x)) + 1;
