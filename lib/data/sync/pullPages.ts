import type { AccountTable, SyncedRow } from './accountTable';

/** The hosted service cuts longer answers without a word. */
const PAGE = 1000;

/**
 * Reads every row of a table that was stamped after `since`, oldest first. Each page starts after the last row
 * received, so that a row changing between two pages is never missed. Gives the stamp to go on from next time.
 */
export async function pullPages(
  { client, name, userId }: AccountTable,
  since: number,
  onPage: (rows: SyncedRow[]) => Promise<void>,
  columns = '*',
): Promise<number> {
  let last = { synced_at: since, id: '' };
  for (;;) {
    const query = client
      .from(name)
      .select<string, SyncedRow>(columns)
      .eq('user_id', userId)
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
