import { answerOf, type AccountTable, type SyncedRow } from './accountTable';

/** The hosted service cuts longer answers without a word. */
const MOST_ROWS = 1000;
/** It cuts none as short as this: whoever gets fewer has them all. */
const FEW_ROWS = 50;
/** Rows may have photos in them: the size of a page goes by that of the last one. */
const MOST_TEXT = 2_000_000;

/**
 * Reads every row of a table that was stamped after `since`, oldest first. Each page starts after the last row
 * received, so that a row changing between two pages is never missed.
 */
export async function pullPages(
  table: AccountTable,
  since: number,
  onPage: (rows: SyncedRow[]) => Promise<void>,
  columns = '*',
): Promise<void> {
  let last = { synced_at: since, id: '' };
  let limit = columns === '*' ? FEW_ROWS : MOST_ROWS;
  for (;;) {
    const query = table.client
      .from(table.name)
      .select<string, SyncedRow>(columns)
      .eq('user_id', table.userId)
      .order('synced_at')
      .order('id')
      .limit(limit);
    const request =
      last.id === ''
        ? query.gt('synced_at', since)
        : // The first condition is what the index finds; the second leaves out what came at the same moment.
          query.gte('synced_at', last.synced_at).or(`synced_at.gt.${last.synced_at},id.gt."${last.id}"`);
    const rows = await answerOf(table, request);
    const end = rows.at(-1);
    if (!end) return;
    await onPage(rows);
    if (rows.length < Math.min(limit, FEW_ROWS)) return;
    last = end;
    limit = Math.min(MOST_ROWS, Math.ceil((MOST_TEXT * rows.length) / (1 + textIn(rows))));
  }
}

/** About how long rows are: what counts are the texts, photos above all. */
function textIn(rows: SyncedRow[]): number {
  let length = 0;
  for (const row of rows)
    for (const value of Object.values(row)) if (typeof value === 'string') length += value.length;
  return length;
}
