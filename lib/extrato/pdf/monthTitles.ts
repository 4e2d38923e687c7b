import { norm } from '../leitura/text';

import { isWhollyAmount } from './amounts';
import type { PdfCell, PdfLine } from './lines';

/** Some accounts name the month once, above its movements, and write only the day beside them: "MOVIMENTOS AGO/2026". */
export function withMonths(lines: readonly PdfLine[]): PdfLine[] {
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

/** Others write a day once, with the month below it, for all that was bought then: "5", and next "SET LOJA 89,90". */
export function withDays(lines: readonly PdfLine[]): PdfLine[] {
  let day: PdfCell | null = null;
  return lines.flatMap((line, place) => {
    const [first, ...others] = line.cells;
    const month = MONTH.exec(lines[place + 1]?.cells[0]?.s ?? '')?.[0];
    if (month && others.length === 0 && /^\d\d?$/.test(first!.s)) {
      day = { ...first!, s: `${first!.s} ${month.trim()}` };
      return [];
    }
    if (/^(total|resumo|data)\b/i.test(first!.s)) day = null;
    if (!day || !others.some(isWhollyAmount)) return [line];
    const s = first!.s.replace(MONTH, '');
    return [{ ...line, cells: [day, ...(s ? [{ ...first!, s }] : []), ...others] }];
  });
}

const MONTH = /^(JAN|FEV|MAR|ABR|MAI|JUN|JUL|AGO|SET|OUT|NOV|DEZ)( |$)/;
