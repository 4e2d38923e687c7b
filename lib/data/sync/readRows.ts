import { inPieces } from '@/lib/data/inPieces';

import type { AccountTable, SyncedRow } from './accountTable';

/** An address holds only so many ids, and an answer only so many photos. */
const MOST_IDS = 100;

/** Reads rows by their ids, some at a time. */
export async function readRows(
  { client, name, userId }: AccountTable,
  ids: string[],
  onRows: (rows: SyncedRow[]) => Promise<void>,
): Promise<void> {
  for (const piece of inPieces(ids, MOST_IDS)) {
    const { data, error } = await client
      .from(name)
      .select<'*', SyncedRow>('*')
      .eq('user_id', userId)
      .in('id', piece);
    if (error) throw error;
    await onRows(data);
  }
}
