import { decodeEntities } from './entities';

/** The rows of all tables of a page; banks give such a page the name of a workbook. */
export function htmlTable(text: string): string[][] {
  const rows: string[][] = [];
  for (const part of text.split(/<tr(?=[\s>])/i).slice(1)) {
    const cells = part
      .split(/<\/tr\s*>/i, 1)[0]!
      .split(/<t[dh](?=[\s>])/i)
      .slice(1)
      .map((cell) => textOf(cell.slice(cell.indexOf('>') + 1).split(/<\/t[dh]\s*>/i, 1)[0]!));
    if (cells.some(Boolean)) rows.push(cells);
  }
  return rows;
}

const textOf = (cell: string): string =>
  decodeEntities(cell.replace(/<br\s*\/?>/gi, ' ').replace(/<[^<>]*>/g, ''))
    .replace(/\s+/g, ' ')
    .trim();
