/** Cuts delimited text of any bank into rows of cells. */
export function csvTable(text: string): string[][] {
  const lines = text.replace(/^\ufeff/, '').split(/\r\n|\n|\r/);
  const between = detectDelimiter(lines);
  const rows: string[][] = [];
  for (let at = 0; at < lines.length; at++) {
    const line = lines[at]!;
    if (!line.trim() || /^\s*sep=.\s*$/i.test(line)) continue;
    const { cells, isOpen } = cut(line, between);
    const whole = isOpen ? joined(lines, at, between) : null;
    rows.push(whole?.cells ?? cells);
    at = whole?.at ?? at;
  }
  return rows;
}

/**
 * What stands between the cells: of the lines that a sign parts, most should have equally many cells. Lines that it
 * doesn't part, such as the titles above a table, have no say.
 */
export function detectDelimiter(lines: readonly string[]): string {
  const sample = lines.filter((line) => line.trim()).slice(0, 30);
  let best = { between: ';', score: 0 };
  for (const between of [';', ',', '\t', '|']) {
    const widths = new Map<number, number>();
    for (const line of sample) {
      const width = splitCsv(line, between).length;
      if (width > 1) widths.set(width, (widths.get(width) ?? 0) + 1);
    }
    const [width, count] = [...widths].reduce((most, next) => (next[1] > most[1] ? next : most), [0, 0]);
    if (width * count > best.score) best = { between, score: width * count };
  }
  return best.between;
}

export const splitCsv = (line: string, between: string): string[] => cut(line, between).cells;

/** A cell that goes on for more lines is a quote that was never closed. */
const MOST_LINES = 10;

/** The end of a quoted cell at the beginning of a line. */
const CLOSES = /^[^"]*(?:""[^"]*)*" *(?:[;,\t|]|$)/;

/**
 * The row that begins on a line whose last quote is open, and the line where it ends. Null when the next quote doesn't
 * end a cell: then one is missing, and the lines below are rows of their own.
 */
function joined(
  lines: readonly string[],
  first: number,
  between: string,
): { cells: string[]; at: number } | null {
  let whole = lines[first]!;
  for (let at = first + 1; at < Math.min(lines.length, first + MOST_LINES); at++) {
    whole += ` ${lines[at]}`;
    const { cells, isOpen } = cut(whole, between);
    if (!isOpen) return CLOSES.test(lines[at]!) ? { cells, at } : null;
  }
  return null;
}

/** Only a quote that begins a cell quotes it: in `MONITOR 24" LOJA` it means inches. */
function cut(line: string, between: string): { cells: string[]; isOpen: boolean } {
  if (!line.includes('"')) return { cells: line.split(between).map((cell) => cell.trim()), isOpen: false };
  const cell = new RegExp(
    ` *(?:"([^"]*(?:""[^"]*)*)("?))?([^${between}]*)(${between === '|' ? '\\|' : between}|$)`,
    'y',
  );
  const cells: string[] = [];
  for (;;) {
    const [, quoted, close, rest = '', end] = cell.exec(line) ?? [];
    cells.push(`${quoted?.replaceAll('""', '"') ?? ''}${rest}`.trim());
    if (!end) return { cells, isOpen: quoted !== undefined && !close };
  }
}
