import type { PdfTextItem } from '@/native/pdf';

/** One line of a page, top to bottom, with its cells from left to right. */
export interface PdfLine {
  y: number;
  cells: PdfCell[];
  /** From 1. */
  page: number;
}

export interface PdfCell {
  x: number;
  w: number;
  s: string;
}

type Phrase = Omit<PdfTextItem, 'line' | 'h'>;

/** The lines of a page from the text that is in the file. */
export function pdfboxLines(items: readonly PdfTextItem[], page: number): PdfLine[] {
  const typical = medianHeight(items) ?? 6;
  // Only capital letters were measured; a blank is measured by the whole size of the type.
  const words = items.map((item) => ({ ...item, h: Math.max(item.h, typical) / 0.7 }));
  return linesFromItems(itemsFromWords(words), 3, page);
}

/** The lines of a page from the words that were recognised in its picture, which seldom lies quite straight. */
export const ocrLines = (words: readonly PdfTextItem[], page: number): PdfLine[] =>
  linesFromItems(
    // Recognisers see blanks around a comma: "80, 00".
    itemsFromWords(words).map((phrase) => ({
      ...phrase,
      s: phrase.s.replace(/(\d) ?([.,]) ?(?=\d)/g, '$1$2'),
    })),
    ocrTol(words),
    page,
  );

/** Joins words that stand side by side. What stands apart is another cell. */
export function itemsFromWords(words: readonly PdfTextItem[]): Phrase[] {
  const phrases: (PdfTextItem & { line: number })[] = [];
  const inOrder = numbered(words.filter(({ s }) => s.trim())).sort((a, b) => a.line - b.line || a.x - b.x);
  for (const word of inOrder) {
    const last = phrases.at(-1);
    const gap = last ? word.x - (last.x + last.w) : 0;
    if (last?.line === word.line && gap <= 0.8 * Math.max(last.h, word.h)) {
      last.s += ` ${word.s.trim()}`;
      last.w = Math.max(last.w, word.x + word.w - last.x);
      last.h = Math.max(last.h, word.h);
    } else phrases.push({ ...word, s: word.s.trim() });
  }
  return phrases.map(({ x, y, w, s }) => ({ x, y, w, s }));
}

/** Makes lines of what stands at the same height. */
export const linesFromItems = (items: readonly Phrase[], tolerance: number, page: number): PdfLine[] =>
  byHeight(items, tolerance).map((row) => ({
    y: row[0]!.y,
    cells: row.map(({ x, w, s }) => ({ x, w, s })).sort((a, b) => a.x - b.x),
    page,
  }));

function byHeight<Item extends Phrase>(items: readonly Item[], tolerance: number): Item[][] {
  const rows: Item[][] = [];
  for (const item of [...items].sort((a, b) => a.y - b.y || a.x - b.x)) {
    const row = rows.at(-1);
    if (row && item.y - row[0]!.y <= tolerance) row.push(item);
    else rows.push([item]);
  }
  return rows;
}

/** The same from plain text, in which two blanks or a tab part the cells. */
export const linesFromText = (text: string, page = 0): PdfLine[] =>
  text.split(/\r?\n/).flatMap((line, y) => {
    const cells = Array.from(line.matchAll(/\S+(?: \S+)*/g), ({ 0: s, index }) => ({
      x: index,
      w: s.length,
      s,
    }));
    return cells.length > 0 ? [{ y, cells, page }] : [];
  });

export const textOf = ({ cells }: PdfLine): string => cells.map(({ s }) => s).join(' ');

/** How far the lines of a page stand below each other. */
export const gapsOf = (lines: readonly Pick<PdfLine, 'page' | 'y'>[]): number[] =>
  lines
    .map(({ page, y }, place) => (lines[place - 1]?.page === page ? y - lines[place - 1]!.y : 0))
    .filter((gap) => gap > 0);

/** The number that is larger than this share of all: 0.5 for the middle one. */
export const ranked = (numbers: readonly number[], share: number): number | undefined =>
  [...numbers].sort((a, b) => a - b)[Math.floor(numbers.length * share)];

/** How far words of one line of a picture may stand above or below each other. */
export const ocrTol = (words: readonly PdfTextItem[]): number => Math.max(3, (medianHeight(words) ?? 12) / 2);

const medianHeight = (items: readonly PdfTextItem[]): number | undefined =>
  ranked(
    items.map(({ h }) => h).filter((height) => height > 0),
    0.5,
  );

/** Says of each word on which line it stands, where that is not known. */
const numbered = (words: readonly PdfTextItem[]): (PdfTextItem & { line: number })[] =>
  words.every(({ line }) => line !== undefined)
    ? words.map((word) => ({ ...word, line: word.line! }))
    : byHeight(words, ocrTol(words)).flatMap((row, line) => row.map((word) => ({ ...word, line })));
