import type { Day } from '@/lib/format/dates';

import { installmentIn } from '../leitura/installment';
import { norm } from '../leitura/text';

import { isAmount, piecesOf, type Money, type Piece } from './amounts';
import type { Facts } from './facts';
import type { PdfLine } from './lines';

export type AmountPiece = Piece & { money: Money };

/** A line of the document, taken apart. */
export interface Entry {
  line: number;
  /** All of it, normalised. */
  text: string;
  pieces: Piece[];
  amounts: AmountPiece[];
  date: Day | null;
  /** The year was printed too. */
  hasYear: boolean;
  description: string;
  /** The same, normalised. */
  label: string;
  /** "3/10", also from a column of its own. */
  installment: string | null;
}

export function entryOf(
  { cells }: PdfLine,
  line: number,
  { dateOf, kind }: Facts,
  /** In a table, long numbers are those of documents. */
  isTable: boolean,
): Entry | null {
  const pieces = cells.flatMap(piecesOf);
  if (pieces.length === 0) return null;
  const text = pieces.map(({ s }) => s).join(' ');
  const date = dateOf(text);
  const texts = pieces.filter((piece) => !isAmount(piece)).map(({ s }) => s);
  if (date) texts[0] = texts[0]!.slice(date.len).trim();
  const words = texts.filter((word) => word && !(isTable && /^[\d.]{4,}$/.test(word)));
  const joined = words.join(' ');
  // Of two dates on a line of an account, the second says when it was booked. On an invoice it is "2/10".
  const second = date && kind === 'conta' ? (dateOf(joined)?.len ?? 0) : 0;
  const description = joined.slice(second).replace(TIME, '').trim();
  return {
    line,
    pieces,
    description,
    text: norm(text),
    amounts: pieces.filter(isAmount),
    date: date?.date ?? null,
    hasYear: !!date?.full,
    label: norm(description),
    installment: kind === 'cartao' ? ([...words, joined].map(installmentIn).find(Boolean) ?? null) : null,
  };
}

const TIME = /(^|\s)\d\d?:\d\d(:\d\d)?\b/g;
