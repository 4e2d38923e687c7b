import { inPieces } from '@/lib/data/inPieces';

import { answerOf, type AccountTable, type SyncedRow } from './accountTable';

/** An address holds only so many ids, and an answer only so many photos. */
const MOST_IDS = 100;

/** Reads rows by their ids, some at a time. */
export async function readRows(
  table: AccountTable,
  ids: string[],
  onRows: (rows: SyncedRow[]) => Promise<void>,
): Promise<void> {
  for (const piece of inPieces(ids, MOST_IDS)) {
    const rows = table.client.from(table.name).select<'*', SyncedRow>('*');
    await onRows(await answerOf(table, rows.eq('user_id', table.userId).in('id', piece)));
  }
}
