import { inPieces } from '@/lib/data/inPieces';
import { createListeners } from '@/lib/data/listeners';
import type { Sql, Statements } from '@/native/sqlQueue';

import type { Unsent } from './unsent';

/** Writes of each of these records what the backend does not have, if anything. */
export async function writeUnsent(
  tx: Statements,
  store: string,
  changes: { id: string; unsent?: Unsent | undefined }[],
): Promise<void> {
  const sent = changes.filter(({ unsent }) => !unsent).map(({ id }) => id);
  const marks = changes.filter(({ unsent }) => unsent).map(({ id, unsent }) => [id, unsent]);
  await inStore(
    tx,
    store,
    'delete from unsent where store = ?1 and id in (select value from json_each(?2))',
    sent,
  );
  await inStore(
    tx,
    store,
    `insert or replace into unsent (store, id, state) select ?1, value ->> 0, value -> 1 from json_each(?2)`,
    marks,
  );
}

/** Remembers when records were deleted, here or elsewhere. */
export const writeDeleted = (
  tx: Statements,
  store: string,
  deleted: { id: string; at: number }[],
): Promise<void> =>
  inStore(
    tx,
    store,
    `insert or replace into deletions (store, id, at) select ?1, value ->> 0, value ->> 1 from json_each(?2)`,
    deleted.map(({ id, at }) => [id, at]),
  );

/** How many saved and deleted records of all kinds the backend does not have yet. */
export async function countUnsent(sql: Sql): Promise<number> {
  const [row] = await sql.all<{ count: number }>('select count(*) as count from unsent');
  return row?.count ?? 0;
}

/** So many are made into text at once: a year of bank movements would hold up touches for seconds. */
const PIECE = 500;

/** Tells who waits for a long write of each of its steps. */
export const written = createListeners<[rows: number]>();

/** Runs a statement for the things of a list, which it finds as JSON in `?2`; `?1` is the store. */
export async function inStore(
  tx: Statements,
  store: string,
  statement: string,
  list: unknown[],
): Promise<void> {
  for (const piece of inPieces(list, PIECE)) {
    await tx.run(statement, [store, JSON.stringify(piece)]);
    written.tell(piece.length);
  }
}
