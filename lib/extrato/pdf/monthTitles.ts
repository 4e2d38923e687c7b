import { norm } from '../leitura/text';

import type { PdfLine } from './lines';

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
