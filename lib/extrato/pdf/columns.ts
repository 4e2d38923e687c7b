import { norm } from '../leitura/text';

import type { Piece } from './amounts';
import type { AmountPiece } from './entry';
import type { Column } from './reading';

/** The columns that a header names, as far as they hold amounts. */
export const columnsOf = (header: readonly Piece[]): Column[] =>
  header.flatMap(({ s, r }) => {
    const kind = kindOf(norm(s));
    return kind ? [{ kind, r }] : [];
  });

function kindOf(title: string): Column['kind'] | null {
  if (title.includes('saldo')) return 'saldo';
  if (/credito|entrada/.test(title)) return 'credito';
  if (/debito|saida/.test(title)) return 'debito';
  return /^valor|valor (\(|r)/.test(title) ? 'valor' : null;
}

/** Amounts stand under the end of their title. The column says of one without a sign whether it came in or went out. */
export function inColumns(
  amounts: readonly AmountPiece[],
  columns: readonly Column[],
  isInvoice: boolean,
): { amount?: AmountPiece; balance?: AmountPiece } {
  const placed = amounts.map((piece) => ({ piece, kind: nearest(piece, columns).kind }));
  const balance = placed.findLast(({ kind }) => kind === 'saldo')?.piece;
  const others = placed.filter(({ kind }) => kind !== 'saldo');
  // On invoices what was paid abroad stands in dollars first.
  const own = others.at(isInvoice ? -1 : 0);
  if (!own) return {};
  const { piece, kind } = own;
  if (piece.money.sign !== 0 || kind === 'valor') return { amount: piece, balance };
  const sign = kind === 'debito' ? -1 : 1;
  return { amount: { ...piece, money: { ...piece.money, sign, isSide: true } }, balance };
}

const nearest = ({ r }: Piece, columns: readonly Column[]): Column =>
  columns.reduce((best, column) => (Math.abs(column.r - r) < Math.abs(best.r - r) ? column : best));
