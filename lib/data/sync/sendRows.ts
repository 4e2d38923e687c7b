import type { PostgrestError } from '@supabase/supabase-js';

import { inPieces } from '@/lib/data/inPieces';

import { checkLogin, type AccountTable, type SyncedRow } from './accountTable';
import { isNetErr } from './netError';

interface Sent {
  /** The rows that the backend wrote, by id: their times and what else was asked back. */
  taken: Map<string, SyncedRow>;
  /** Ids of those that it passed over, having a later edit or the same one. */
  passed: string[];
  /** Ids of those that it refused, with the reason. */
  refused: Map<string, Error>;
}

export type Row = { id: string } & Record<string, unknown>;

/** A row with what its sender wants to know of it when the answer comes. */
type Outgoing<Item> = Item & { row: Row };

const MOST_ROWS = 500;
const MOST_TEXT = 1_000_000;

/**
 * Writes the rows of one request to a synced table. A refused row stops no other one; a backend that can't be reached
 * ends the work by throwing. A column that the rows leave out keeps what the backend has.
 */
export async function sendRows(
  table: AccountTable,
  request: Outgoing<unknown>[],
  askedBack: string[] = [],
): Promise<Sent> {
  const { client, name, userId } = table;
  const columns = ['id', 'updated_at', 'synced_at', ...askedBack].join();
  const sent: Sent = { taken: new Map(), passed: [], refused: new Map() };
  await send(request.map(({ row }) => ({ ...(storable(row) as Row), user_id: userId })));
  const ids = request.map(({ row }) => row.id);
  sent.passed = ids.filter((id) => !sent.taken.has(id) && !sent.refused.has(id));
  return sent;

  async function send(batch: Row[]): Promise<void> {
    const answer = await client
      .from(name)
      .upsert(batch, { onConflict: 'user_id,id' })
      .select<string, SyncedRow>(columns);
    if (!isNetErr(answer.error)) await checkLogin(table);
    if (!answer.error) {
      for (const row of answer.data) sent.taken.set(row.id, row);
    } else if (!isAboutOneRow(answer.error) && isOutOfReach(answer)) {
      throw answer.error;
    } else if (batch.length > 1 && isAboutOneRow(answer.error)) {
      const half = batch.length >> 1;
      await send(batch.slice(0, half));
      await send(batch.slice(half));
    } else {
      for (const { id } of batch) sent.refused.set(id, answer.error);
    }
  }
}

/** Postgres takes no NUL and no half of a letter, such as an emoji leaves where its text was cut. */
const UNKNOWN_TO_POSTGRES = /[\0\ud800-\udfff]/gu;

function storable(value: unknown): unknown {
  if (typeof value === 'string') return storableText(value);
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) return value.map(storable);
  return Object.fromEntries(
    Object.entries(value).map(([name, part]) => [storableText(name), storable(part)]),
  );
}

const storableText = (text: string): string => text.replace(UNKNOWN_TO_POSTGRES, '');

/**
 * Groups the rows of different records so that each group fits into one request. Within it all have the same columns:
 * what one of them left out would be written as null. Rows are made a few hundred at a time, while others are on their
 * way: all those of a year's bank movements would hold up touches for a second.
 */
export function* inRequests<Item extends object>(
  items: Item[],
  rowOf: (item: Item) => Row,
): Generator<Outgoing<Item>[]> {
  for (const piece of inPieces(items, MOST_ROWS)) {
    yield* requestsOf(piece.map((item) => ({ ...item, row: rowOf(item) })));
  }
}

function requestsOf<Item>(outgoing: Outgoing<Item>[]): Outgoing<Item>[][] {
  const requests: Outgoing<Item>[][] = [];
  const open = new Map<string, { items: Outgoing<Item>[]; text: number }>();
  for (const item of outgoing) {
    const columns = Object.keys(item.row).sort().join();
    const text = JSON.stringify(item.row).length;
    let request = open.get(columns);
    if (!request || request.text + text > MOST_TEXT) {
      request = { items: [], text: 0 };
      open.set(columns, request);
      requests.push(request.items);
    }
    request.items.push(item);
    request.text += text;
  }
  return requests;
}

/** No answer, a login that ran out, too many requests, a server in trouble: no other row would get through either. */
export const isOutOfReach = ({ error, status = 0 }: { error: unknown; status?: number }): boolean =>
  isNetErr(error) || status === 401 || status === 429 || status >= 500;

/**
 * A value, a rule of the table, a row that is too long or that the server stumbles over; as opposed to a column that
 * isn't there or a missing right.
 */
export const isAboutOneRow = (error: Error | undefined): boolean =>
  /^(22|23|54|XX|P0001)/.test((error as Partial<PostgrestError> | undefined)?.code ?? '');
