import { MONTHS_SHORT } from '@/lib/format/dates';

import { isDated } from '../leitura/leadDate';
import { norm } from '../leitura/text';

import { isWhollyAmount } from './amounts';
import { WEEKDAY } from './kind';
import type { PdfCell, PdfLine } from './lines';
import { isNoMark } from './pageColumns';

/** Each movement behind its whole day, which may stand in pieces, behind a mark, or once above several movements. */
export const withDays = (lines: readonly PdfLine[]): PdfLine[] =>
  withDaysAbove(withMonths(withWholeDays(lines))).map(withoutMark);

/** Some accounts name the month once, above its movements, and write only the day beside them: "MOVIMENTOS AGO/2026". */
function withMonths(lines: readonly PdfLine[]): PdfLine[] {
  let month = '';
  return lines.map((line) => {
    const [first, ...others] = line.cells;
    month = /^\W*movimentos ([a-z]{3}[a-z]*\/20\d\d)$/.exec(norm(first?.s))?.[1] ?? month;
    const day = month && others.length > 0 && /^\d\d(?= \p{L}|$)/u.exec(first!.s)?.[0];
    if (!day) return line;
    const s = `${day} ${month.replace('/', ' ')}${first!.s.slice(day.length)}`;
    return { ...line, cells: [{ ...first!, s }, ...others] };
  });
}

/** In narrow columns a day goes on in the next line: "30", and below it "/08". */
function withWholeDays(lines: readonly PdfLine[]): PdfLine[] {
  let above = '';
  return lines.flatMap((line, place) => {
    const [first, ...others] = line.cells;
    const goesOn = (next?: PdfLine) => /^\/\d\d(?!\d)/.test(next?.cells[0]?.s ?? '');
    const day = above;
    above = /^\d\d$/.test(first!.s) && goesOn(lines[place + 1]) ? first!.s : '';
    if (above) return others.length > 0 ? [{ ...line, cells: others }] : [];
    return [day ? { ...line, cells: [{ ...first!, s: day + first!.s }, ...others] } : line];
  });
}

/** Others write a day once, with the month below it, for all movements of that day: "5", and next "SET LOJA 89,90". */
function withDaysAbove(lines: readonly PdfLine[]): PdfLine[] {
  let day: PdfCell | null = null;
  return lines.flatMap((line, place) => {
    const [first, ...others] = line.cells;
    const month = MONTH.exec(lines[place + 1]?.cells[0]?.s ?? '')?.[0];
    const isTitle = !!month && /^\d\d?$/.test(first!.s) && !isDated(others[0]?.s);
    if (isTitle) day = { ...first!, s: `${first!.s} ${month.trim()}` };
    if (/^(total|resumo|data)\b/i.test(first!.s)) day = null;
    if (!day) return [line];
    const s = isTitle ? '' : first!.s.replace(MONTH, '');
    const cells = [...(s ? [{ ...first!, s }] : []), ...others];
    if (cells.length === 0) return [];
    return [{ ...line, cells: cells.some(isWhollyAmount) ? [day, ...cells] : cells }];
  });
}

const MONTH = new RegExp(`^(${MONTHS_SHORT.join('|').toUpperCase()})( |$)`);

/** The line without what stands before its day. */
function withoutMark(line: PdfLine): PdfLine {
  const [first, ...others] = line.cells;
  if (!first || isDated(first.s)) return line;
  if (!isNoMark(first) && isDated(others[0]?.s)) return { ...line, cells: others };
  const { length } = BEFORE_DAY.exec(first.s)?.[0] ?? '';
  const step = first.w / first.s.length;
  const rest = { x: first.x + length * step, w: first.w - length * step, s: first.s.slice(length) };
  return length > 0 && isDated(rest.s) ? { ...line, cells: [rest, ...others] } : line;
}

/** A mark or the day of the week, in one cell with the day. */
const BEFORE_DAY = new RegExp(String.raw`^(?:[^\p{L}\s]{1,3}|${WEEKDAY},?) (?=\d)`, 'iu');
