import type { SupabaseClient } from '@supabase/supabase-js';

import { inPieces } from './inPieces';
import type { SyncedRow } from './pullPages';

/** An address holds only so many ids, and an answer only so many photos. */
const MOST_IDS = 100;

/** Reads rows by their ids, some at a time. */
export async function readRows(
  client: SupabaseClient,
  table: string,
  ids: string[],
  onRows: (rows: SyncedRow[]) => Promise<void>,
): Promise<void> {
  for (const piece of inPieces(ids, MOST_IDS)) {
    const { data, error } = await client.from(table).select<'*', SyncedRow>('*').in('id', piece);
    if (error) throw error;
    await onRows(data);
  }
}
