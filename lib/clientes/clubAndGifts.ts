import { compare } from '@/lib/format/compare';
import { debtsOf } from '@/lib/negocio/dinheiro/debtsOf';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import { ofClient } from '@/lib/negocio/dinheiro/ofClient';
import { ALWAYS } from '@/lib/negocio/dinheiro/period';
import type { MoneyRecords, MoneyRow } from '@/lib/negocio/dinheiro/records';

/**
 * The months of the club and the gift cards behind a client's figures: first those to be paid, and the newest before the
 * others.
 */
export function clubAndGifts(records: MoneyRecords, client: string): { row: MoneyRow; isOwed: boolean }[] {
  const own = ofClient(records, client);
  const rowsOf = (rows: MoneyRow[], isOwed: boolean) =>
    rows
      .filter(({ kind, clientId }) => (kind === 'club' || kind === 'gift') && clientId === client)
      .sort((a, b) => compare(b.date, a.date))
      .map((row) => ({ row, isOwed }));
  return [...rowsOf(debtsOf(own).rows, true), ...rowsOf(incomeOf(own, ALWAYS).services.rows, false)];
}
