/**
 * Cuts delimited text into rows of cells. Only a quote that begins a cell quotes it: in `Tubo 1/2"` it means inches. A
 * quoted cell may go on in the next lines, which `lineBreak` then joins.
 */
export function rowsOf(text: string, between: string, lineBreak = ' '): string[][] {
  const lines = allLines(text);
  const rows: string[][] = [];
  for (let at = 0; at < lines.length; at++) {
    if (!isRow(lines[at]!)) continue;
    const { cells, isOpen } = cut(lines[at]!, between);
    const whole = isOpen ? joined(lines, at, between, lineBreak) : null;
    rows.push(whole?.cells ?? cells);
    at = whole?.at ?? at;
  }
  return rows;
}

/** The lines that hold a row, or a part of one. */
export const linesOf = (text: string): string[] => allLines(text).filter(isRow);

export const cellsIn = (line: string, between: string): string[] => cut(line, between).cells;

const allLines = (text: string): string[] => text.replace(/^\ufeff/, '').split(/\r\n|\n|\r/);

/** "sep=;" tells a spreadsheet program how to read the rest. */
const isRow = (line: string): boolean => line.trim() !== '' && !/^\s*sep=.\s*$/i.test(line);

/** A cell that goes on for more lines is a quote that was never closed. */
const MOST_LINES = 100;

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
  lineBreak: string,
): { cells: string[]; at: number } | null {
  const end = Math.min(lines.length, first + MOST_LINES);
  for (let at = first + 1; at < end; at++) {
    if (!lines[at]!.replaceAll('""', '').includes('"')) continue;
    if (!CLOSES.test(lines[at]!)) return null;
    const { cells, isOpen } = cut(lines.slice(first, at + 1).join(lineBreak), between);
    if (!isOpen) return { cells, at };
  }
  return null;
}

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
