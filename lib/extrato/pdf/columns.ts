import { fold } from '@/lib/format/search';

import { norm } from '../leitura/text';

import type { AmountPiece, Piece } from './amounts';

export interface Column {
  /** "fora" holds dollars. */
  kind: 'saldo' | 'credito' | 'debito' | 'valor' | 'fora';
  /** Its right edge, where amounts end too. */
  r: number;
}

/**
 * The columns that a header names, as far as they hold amounts. `ends` are the right edges of the amounts below: where
 * there is one for each column, they say better than the titles where it stands.
 */
export function columnsOf(header: readonly Piece[], ends: readonly number[] = []): Column[] {
  const titles = header.flatMap(titlesIn);
  const hasDollars = titles.some(({ s }) => kindOf(norm(s)) === 'fora');
  const columns = titles.flatMap(({ s, r }) => {
    const kind = hasDollars && norm(s) === 'r$' ? 'valor' : kindOf(norm(s));
    return kind ? [{ kind, r }] : [];
  });
  const isCrowded = titles.length > header.length;
  const edges = isCrowded ? apart(ends) : [];
  return edges.length === columns.length
    ? columns.map((column, at) => ({ ...column, r: edges[at]! }))
    : columns;
}

/** Titles that stand one blank apart were read as one piece: "entradas R$ saídas R$ saldo R$". */
function titlesIn({ x, r, s }: Piece): Pick<Piece, 'r' | 's'>[] {
  const starts = [...fold(s.normalize('NFC')).matchAll(TITLE)].map(({ index }) => index);
  const step = (r - x) / Math.max(1, s.length);
  return [0, ...starts.slice(starts[0] === 0 ? 1 : 0)].map((start, at, all) => {
    const title = s.slice(start, all[at + 1]).trimEnd();
    return { s: title, r: x + (start + title.length) * step };
  });
}

/** "Valor débito" is one title, "Crédito/Débito" a column of marks. */
const TITLE =
  /(?<!\S)(?:valor (?:d[aeo] )?(?=credito|debito|entrada|saida))?(?:credito|debito|entrada|saida|saldo|valor)(?!\S*\/)/g;

/** Edges that lie closer together than letters are wide are one. */
function apart(ends: readonly number[]): number[] {
  const edges: number[] = [];
  for (const end of [...ends].sort((a, b) => a - b))
    if (end - (edges.at(-1) ?? -Infinity) > 8) edges.push(end);
  return edges;
}

function kindOf(title: string): Column['kind'] | null {
  if (/us\$|u\$\$/.test(title)) return 'fora';
  if (title.includes('saldo')) return 'saldo';
  if (/credito|entrada/.test(title)) return 'credito';
  if (/debito|saida/.test(title)) return 'debito';
  return /^valor|valor (\(|r)/.test(title) ? 'valor' : null;
}

interface Parts {
  amount?: AmountPiece;
  balance?: AmountPiece;
}

/** Which of the amounts on a line is the movement's, and which the balance after it. */
export function partsOf(
  amounts: readonly AmountPiece[],
  columns: readonly Column[],
  isInvoice: boolean,
): Parts {
  // Some call the column of amounts by a name of their own.
  if (columns.some(isOfMovements)) return inColumns(amounts, columns, isInvoice);
  // Invoices have no balances; what was paid abroad stands there in dollars first.
  if (isInvoice) return { amount: amounts.at(-1) };
  return { amount: amounts[0], balance: amounts.length > 1 ? amounts.at(-1) : undefined };
}

/** Amounts stand under the end of their title. The column says of one without a sign whether it came in or went out. */
function inColumns(amounts: readonly AmountPiece[], columns: readonly Column[], isInvoice: boolean): Parts {
  // Reais and dollars stand close together, and seldom right under their titles.
  const isFull = isInvoice && amounts.length === columns.length;
  const placed = amounts.map((piece, at) => ({
    piece,
    kind: (isFull ? columns[at]! : nearest(piece, columns)).kind,
  }));
  const balance = placed.findLast(({ kind }) => kind === 'saldo')?.piece;
  const own = placed.filter(isOfMovements).at(isInvoice ? -1 : 0);
  if (!own) return isInvoice && !balance ? { amount: amounts.at(-1) } : { balance };
  const { piece, kind } = own;
  if (piece.money.sign !== 0 || kind === 'valor') return { amount: piece, balance };
  const sign = kind === 'debito' ? -1 : 1;
  return { amount: { ...piece, money: { ...piece.money, sign, isSide: true } }, balance };
}

const isOfMovements = ({ kind }: Pick<Column, 'kind'>): boolean => kind !== 'saldo' && kind !== 'fora';

const nearest = ({ r }: Piece, columns: readonly Column[]): Column =>
  columns.reduce((best, column) => (Math.abs(column.r - r) < Math.abs(best.r - r) ? column : best));
