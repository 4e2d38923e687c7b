import type { AccountTable } from './accountTable';
import { isNetErr } from './netError';

export interface Sent {
  /** Ids of the rows that the backend wrote. It passes over a row that is older than its own, or the same. */
  taken: Set<string>;
  /** Ids of the rows that it refused, with the reason. */
  refused: Map<string, Error>;
}

type Row = { id: string } & Record<string, unknown>;

const MOST_ROWS = 500;
const MOST_TEXT = 1_000_000;

/**
 * Writes rows to a synced table, none of them twice in one call. A refused row stops no other one; a backend that
 * can't be reached ends the work by throwing. A column that a row leaves out keeps what the backend has.
 */
export async function sendRows({ client, name, userId }: AccountTable, rows: Row[]): Promise<Sent> {
  const sent: Sent = { taken: new Set(), refused: new Map() };
  for (const batch of batches(rows.map((row) => ({ ...row, user_id: userId })))) await send(batch);
  return sent;

  async function send(batch: Row[]): Promise<void> {
    const answer = await client.from(name).upsert(batch, { onConflict: 'user_id,id' }).select('id');
    if (!answer.error) {
      for (const { id } of answer.data as { id: string }[]) sent.taken.add(id);
    } else if (isOutOfReach(answer)) {
      throw answer.error;
    } else if (batch.length > 1 && isAboutOneRow(answer.error.code)) {
      const half = batch.length >> 1;
      await send(batch.slice(0, half));
      await send(batch.slice(half));
    } else {
      for (const { id } of batch) sent.refused.set(id, answer.error);
    }
  }
}

/** In one request all rows have the same columns: what one of them left out would be written as null. */
function batches(rows: Row[]): Row[][] {
  const done: Row[][] = [];
  const open = new Map<string, { rows: Row[]; text: number }>();
  for (const row of rows) {
    const columns = Object.keys(row).sort().join();
    const text = JSON.stringify(row).length;
    let batch = open.get(columns);
    if (!batch || batch.rows.length === MOST_ROWS || batch.text + text > MOST_TEXT) {
      batch = { rows: [], text: 0 };
      open.set(columns, batch);
      done.push(batch.rows);
    }
    batch.rows.push(row);
    batch.text += text;
  }
  return done;
}

/** No answer, a login that ran out, too many requests, a server in trouble: no other row would get through either. */
const isOutOfReach = ({ error, status }: { error: unknown; status: number }): boolean =>
  isNetErr(error) || status === 401 || status === 429 || status >= 500;

/** A value or a rule of the table, as opposed to a column or a table that isn't there. */
const isAboutOneRow = (code: string): boolean => /^(22|23|42501|P0001)/.test(code);
