import type { Account } from '@/lib/data/account';

import type { SyncedRow } from './accountTable';

/** Rows that are written side by side appear out of the order of their stamps, but never this much later. */
const OUT_OF_ORDER = 15 * 60_000;

/**
 * How far this device knows a table, in the stamps that the server gave to its rows. Until some minutes ago it knows
 * all. Of what came after that, the sum of the stamps is the server's own exactly when nothing is missing.
 */
export interface Mark {
  /** Every row stamped until here is known. */
  since: number;
  /** How far the known stamps after it lie beyond it, summed up. */
  known: number;
  /** The stamp to read on from. */
  last: number;
  /** The newest stamp known: that of a row which this device wrote itself may lie after `last`. */
  newest: number;
  /** When the whole table was last compared, by the server's clock. */
  compared: number;
}

export interface OpenMark extends Mark {
  /** Whether it is time to compare the table again. */
  due: boolean;
  /** The known stamps after `since` by id; null while only their sum is known, because the app started anew. */
  recent: Map<string, number> | null;
}

/** The marks of an account, by the names of those who follow a table. */
export interface Marks {
  names(): string[];
  of(name: string): OpenMark;
  save(): Promise<void>;
}

const KEY = 'sync_marks';
const opened = new WeakMap<Account, Marks>();

export async function marksOf(account: Account): Promise<Marks> {
  const marks = opened.get(account) ?? (await open(account));
  opened.set(account, marks);
  return marks;
}

/** They lie with the records that they speak of: whoever loses those reads them all again. */
async function open({ sql }: Account): Promise<Marks> {
  const [row] = await sql.all<{ value: string }>('select value from meta where key = ?', [KEY]);
  const stored = JSON.parse(row?.value ?? '{}') as Record<string, Mark>;
  const marks = new Map<string, OpenMark>();
  return {
    names: () => Object.keys({ ...stored, ...Object.fromEntries(marks) }),
    of(name) {
      const mark = stored[name] ?? { since: 0, known: 0, last: 0, newest: 0, compared: 0 };
      const found = marks.get(name) ?? { ...mark, due: false, recent: mark.known > 0 ? null : new Map() };
      marks.set(name, found);
      return found;
    },
    async save() {
      for (const [name, { due: _due, recent: _recent, ...mark }] of marks) stored[name] = mark;
      const value = JSON.stringify(stored);
      await sql.run('insert or replace into meta (key, value) values (?, ?)', [KEY, value]);
    },
  };
}

/** Notes rows that this device knows now. */
export function know(mark: OpenMark, rows: Pick<SyncedRow, 'id' | 'synced_at'>[]): void {
  for (const { id, synced_at: stamp } of rows) {
    mark.newest = Math.max(mark.newest, stamp);
    // Without the other stamps the sum stays as it was. The server's differs then, and the table is read again.
    if (stamp <= mark.since || !mark.recent) continue;
    mark.known += stamp - (mark.recent.get(id) ?? mark.since);
    mark.recent.set(id, stamp);
  }
}

/** Notes that of all stamped after `since`, this device knows just these rows. */
export function knowOnly(mark: OpenMark, rows: Pick<SyncedRow, 'id' | 'synced_at'>[]): void {
  mark.recent = new Map();
  mark.known = 0;
  know(mark, rows);
}

/** Notes that this device knows all that was stamped until `end`, of what the server had at that time. */
export function knowAll(mark: OpenMark, serverTime: number, end = mark.newest): void {
  const settled = Math.min(serverTime - OUT_OF_ORDER, end);
  mark.last = Math.max(mark.last, end);
  if (settled === mark.newest) mark.recent = new Map();
  if (settled <= mark.since || !mark.recent) return;
  mark.since = settled;
  const recent = [...mark.recent].filter(([, stamp]) => stamp > settled);
  knowOnly(
    mark,
    recent.map(([id, synced_at]) => ({ id, synced_at })),
  );
}
