import type { SupabaseClient } from '@supabase/supabase-js';

import type { Account } from '@/lib/data/account';
import { ROOM_FOR_ANSWERS } from '@/lib/data/clock';
import type { SyncedRow } from '@/lib/data/sync/accountTable';
import { knowOwn } from '@/lib/data/sync/news';
import { readRows } from '@/lib/data/sync/readRows';
import { inRequests, sendRows, type Row } from '@/lib/data/sync/sendRows';

import type { PendingOp } from './outbox';
import { receive } from './receive';
import { sharedColumns, toRow } from './rows';
import { hasStartedAt } from './startedAt';
import type { Store } from './store';

import { TABLES, type RecordOf, type Table } from './';

interface Pushed {
  /** Rows of the outbox that the backend has now. */
  pushed: number;
  /** Records that it had newer, and that were taken from it. */
  pulled: number;
  /** The first refusal, if any. What was refused waits and is tried again next time. */
  refusal: Error | null;
}

/** The changes of one record: those still to be sent, in their order, and those that the backend did not take. */
interface Queue {
  ahead: PendingOp[];
  left: PendingOp[];
}

/** Sends the outbox: the first change of every record, then the second ones, until all had their turn. */
export async function push(client: SupabaseClient, store: Store, account: Account): Promise<Pushed> {
  const result: Pushed = { pushed: 0, pulled: 0, refusal: null };
  let queues = queuesOf(await store.pending());
  while (queues.length > 0) {
    const first = queues.map((queue) => ({ queue, op: queue.ahead.shift() as PendingOp }));
    for (const table of TABLES) {
      const changes = first.filter(({ op }) => op.table === table);
      for (const request of inRequests(changes, ({ op }) => rowOf(op))) await send(table, request);
    }
    queues = queues.filter(({ ahead }) => ahead.length > 0);
  }
  return result;

  async function send(table: Table, request: { queue: Queue; op: PendingOp; row: Row }[]): Promise<void> {
    const remote = { client, name: table, userId: account.userId };
    const askedBack = sharedColumns(table).filter(isThere);
    const { taken, passed, refused } = await sendRows(remote, request, askedBack);
    result.refusal ??= refused.values().next().value ?? null;

    // It passes over an edit that is older than its own, and over one that it has because only the reply was lost.
    const theirs = new Map<string, number>();
    await readRows(remote, passed, async (found) => {
      for (const row of found) theirs.set(row.id, row.updated_at);
      result.pulled += await receive(store, table, found);
    });

    const done: number[] = [];
    const own: SyncedRow[] = [];
    for (const { queue, op } of request) {
      queue.left.push(op);
      const row = taken.get(op.key);
      if (row?.updated_at === op.at) own.push(row);
      if (taken.has(op.key) || isAnswered(op.at, theirs.get(op.key))) {
        // It stands for the earlier changes of its record too.
        done.push(...queue.left.map(({ seq }) => seq));
        queue.left = [];
      } else if (queue.ahead[0] && (op.op !== 'delete' || op.before)) {
        // What it changed is still to be sent. A deletion changed no answer, and hands on what it was handed.
        queue.ahead[0].before = op.before;
      }
    }
    // As they were sent, with what others had written into them: there is no need to read them again.
    result.pulled += await receive(store, table, own);
    await store.ack(done);
    result.pushed += done.length;
    await knowOwn(account, table, own);
  }
}

function queuesOf(ops: PendingOp[]): Queue[] {
  const queues = new Map<string, Queue>();
  for (const op of ops) {
    const record = `${op.table} ${op.key}`;
    const queue = queues.get(record);
    if (queue) queue.ahead.push(op);
    else queues.set(record, { ahead: [op], left: [] });
  }
  return [...queues.values()];
}

function rowOf(op: PendingOp): Row {
  const row = { id: op.key, updated_at: op.at, deleted: op.data === null };
  if (op.data === null) return row;
  const record = JSON.parse(op.data) as RecordOf[Table];
  const columns = Object.entries(toRow(op.table, record, op.before, op.op === 'restore'));
  return {
    ...Object.fromEntries(columns.filter(([column]) => isThere(column))),
    ...row,
    created_at: record.createdAt,
  };
}

const isThere = (column: string): boolean => column !== 'started_at' || hasStartedAt();

/** Clients' answers, which this device has not seen, raise the time of an edit by one each. */
const isAnswered = (edit: number, now = 0): boolean => now >= edit && now < edit + ROOM_FOR_ANSWERS;
