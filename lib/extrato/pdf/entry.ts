import type { Day } from '@/lib/format/dates';

import { printedInstallment } from '../leitura/installment';
import { norm } from '../leitura/text';

import { amountsOf, isAmount, piecesOf, type AmountPiece, type Piece } from './amounts';
import { columnsOf, partsOf, type Column } from './columns';
import type { Facts } from './facts';
import { kindOf, type Kind } from './kind';
import type { PdfLine } from './lines';

/** A line of the document, taken apart. */
export interface Entry {
  kind: Kind;
  /** Its number among all lines. */
  line: number;
  page: number;
  x: number;
  y: number;
  /** How wide its letters are. */
  em: number;
  /** All of it, normalised. */
  text: string;
  pieces: Piece[];
  amounts: AmountPiece[];
  /** The movement's own. */
  amount?: AmountPiece;
  /** The balance after it. */
  balance?: AmountPiece;
  date: Day | null;
  /** The year was printed too. */
  hasYear: boolean;
  /** Of two days on a line, the later one. */
  booked: Day | null;
  description: string;
  /** The same, normalised, and without the numbers that some banks write before the words. */
  label: string;
  /** "3/10", also from a column of its own. */
  installment: string | null;
}

export function entriesOf(lines: readonly PdfLine[], facts: Facts): Entry[] {
  let columns: Column[] = [];
  return lines.map((line, place) => {
    const entry = entryOf(line, place, facts, columns);
    if (entry.kind === 'columns') columns = columnsOf(entry.pieces, endsBelow(lines, place));
    return entry;
  });
}

/** Where the amounts of the next lines end. */
const endsBelow = (lines: readonly PdfLine[], header: number): number[] =>
  lines
    .slice(header + 1, header + 40)
    .flatMap(amountsOf)
    .map(({ r }) => r);

function entryOf(
  { cells, page, y }: PdfLine,
  line: number,
  { dateOf, kind: document }: Facts,
  columns: readonly Column[],
): Entry {
  const pieces = cells.flatMap(piecesOf);
  const amounts = pieces.filter(isAmount);
  const text = pieces.map(({ s }) => s).join(' ');
  const date = dateOf(text);
  const texts = pieces.filter((piece) => !isAmount(piece)).map(({ s }) => s);
  if (date) texts[0] = texts[0]!.slice(date.len).trim();
  // In a table, long numbers are those of documents.
  const words = texts.filter((word) => word && !(columns.length > 0 && /^[\d.]{4,}$/.test(word)));
  const joined = words.join(' ');
  // Of two dates on a line of an account, the second says when it was booked. On an invoice it is "2/10".
  const second = date && document === 'conta' ? dateOf(joined) : null;
  const description = joined
    .slice(second?.len ?? 0)
    .replace(TIME, '')
    .trim();
  const entry = {
    line,
    page,
    x: pieces[0]!.x,
    y,
    em: (pieces[0]!.r - pieces[0]!.x) / pieces[0]!.s.length,
    pieces,
    description,
    text: norm(text),
    amounts,
    ...partsOf(amounts, columns, document === 'cartao'),
    date: date?.date ?? null,
    hasYear: !!date?.full,
    booked: date && second && second.date > date.date ? second.date : (date?.date ?? null),
    label: norm(description).replace(/^(?:(?:[\d./-]+|\d\dh\d\d|\([-+=]\)|[a-d] -) )+/, ''),
    installment: document === 'cartao' ? printedInstallment(words) : null,
  };
  return { ...entry, kind: kindOf(entry) };
}

const TIME = /(^|\s)\d\d?:\d\d(:\d\d)?\b/g;
