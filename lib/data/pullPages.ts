import type { SupabaseClient } from '@supabase/supabase-js';

/** What every synced row of the backend has, beside the columns of its kind. */
export interface SyncedRow {
  id: string;
  deleted: boolean;
  created_at: number;
  /** Time of the edit: the later one wins. */
  updated_at: number;
  /** The server's stamp: says what a device has not seen yet. */
  synced_at: number;
  [column: string]: unknown;
}

/** The hosted service cuts longer answers without a word. */
const PAGE = 1000;

/**
 * Reads every row of a table that was stamped after `since`, oldest first. Each page starts after the last row
 * received, so that a row changing between two pages is never missed. Gives the stamp to go on from next time.
 */
export async function pullPages(
  client: SupabaseClient,
  table: string,
  since: number,
  onPage: (rows: SyncedRow[]) => Promise<void>,
  columns = '*',
): Promise<number> {
  let last = { synced_at: since, id: '' };
  for (;;) {
    const query = client
      .from(table)
      .select<string, SyncedRow>(columns)
      .order('synced_at')
      .order('id')
      .limit(PAGE);
    const { data, error } = await (last.id === ''
      ? query.gt('synced_at', since)
      : // The first condition is what the index finds; the second leaves out what came at the same moment.
        query.gte('synced_at', last.synced_at).or(`synced_at.gt.${last.synced_at},id.gt."${last.id}"`));
    if (error) throw error;
    const end = data.at(-1);
    if (!end) return last.synced_at;
    await onPage(data);
    last = end;
  }
}
