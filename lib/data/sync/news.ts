import type { Account } from '@/lib/data/account';

import { answerOf, type AccountTable, type Login, type SyncedRow } from './accountTable';
import { know, knowAll, knowOnly, marksOf, type OpenMark } from './marks';
import { pullPages } from './pullPages';
import { readRows } from './readRows';

/** A table whose rows someone keeps on this device. */
export interface Followed {
  table: string;
  /**
   * Sums up the change times, `SHORTENED`, of what this device has of it. Twice a day they are compared, and the whole
   * table is read again if the backend comes to another sum.
   */
  total?: () => Promise<number>;
}

/** Takes what is read of a table. */
export interface Reader {
  /** Gets whole rows; of deleted ones maybe only the times. */
  take(rows: SyncedRow[]): Promise<void>;
  /** Gives, of rows known by their times alone, the ids of those that have to be read. */
  missing(rows: SyncedRow[]): Promise<string[]>;
  /** Gets the change time of each row that the backend has: what it lost is to be sent again. */
  compare(times: Map<string, number>): Promise<void>;
}

/** What the backend has of a table and this device does not know. */
export interface News {
  exist: boolean;
  read(reader: Reader): Promise<void>;
}

/** For those who follow no table, or do so only since a moment ago. */
export const NOTHING: News = { exist: false, read: async () => undefined };

type Stamp = Pick<SyncedRow, 'id' | 'synced_at'>;

interface Answer {
  /** The server's clock. */
  now: number;
  news: string[];
  /** Of which the totals differ. */
  other: string[];
}

const COMPARE_EVERY = 12 * 3_600_000;
const TIMES = 'id, deleted, updated_at, synced_at';

/** Change times go into a total as what is left when they are divided by this: whole ones would be too much for it. */
export const SHORTENED = 1_000_003;

/** Asks the backend once for all tables that are followed, each under a name of its own. */
export async function askForNews(
  account: Account,
  login: Login,
  followed: Map<string, Followed>,
): Promise<(name: string) => News | undefined> {
  const marks = await marksOf(account);
  const questions: Record<string, object> = {};
  for (const [name, { table, total }] of followed) {
    const { since, known, due } = marks.of(name);
    questions[name] = { table, since, known, ...(due && total && { total: await total() }) };
  }
  const request = login.client.rpc('sync_news', { p_marks: questions });
  const setClock = account.clock.ask();
  const { now, news, other } = await answerOf<Answer>(login, request);
  setClock(now);

  const found = new Map<string, News>();
  let isChanged = false;
  for (const [name, { table, total }] of followed) {
    const mark = marks.of(name);
    const before = { ...mark };
    const exist = news.includes(name);
    if (!exist) knowAll(mark, now);
    if (!exist && (mark.compared === 0 || (mark.due && !other.includes(name)))) mark.compared = now;
    // While there are news the totals differ anyway.
    const whole = mark.due && !exist && mark.compared !== now;
    mark.due = total !== undefined && mark.compared > 0 && now - mark.compared > COMPARE_EVERY;
    isChanged ||= mark.compared !== before.compared || (mark.known === 0 && before.known > 0);
    found.set(name, {
      exist: exist || whole,
      read: (reader) => readNews({ ...login, name: table }, reader, { mark, now, whole, save: marks.save }),
    });
  }
  // A device without room compares again next time.
  if (isChanged) await marks.save().catch(() => undefined);
  return (name) => found.get(name);
}

/** Notes rows that this device wrote itself, for someone who follows their table under that name. */
export async function knowOwn(account: Account, name: string, rows: Stamp[]): Promise<void> {
  if (rows.length === 0) return;
  const marks = await marksOf(account);
  know(marks.of(name), rows);
  await marks.save();
}

interface Known {
  mark: OpenMark;
  /** The server's clock when it was asked. */
  now: number;
  /** Whether the whole table is to be compared. */
  whole: boolean;
  save(): Promise<void>;
}

async function readNews(table: AccountTable, reader: Reader, known: Known): Promise<void> {
  const { mark, now, whole, save } = known;
  if (whole || !mark.recent) return readAgain(table, reader, known);
  // Then this reading finds all that is there after `since`, and nothing else is.
  const isGapless = mark.last <= mark.since;
  if (isGapless) knowOnly(mark, []);
  let found = 0;
  await pullPages(table, mark.last, async (rows) => {
    await reader.take(rows);
    know(mark, rows);
    mark.last = rows.at(-1)?.synced_at ?? mark.last;
    if (isGapless) knowAll(mark, now, mark.last);
    // Page by page, so that a long first pull goes on where the connection broke.
    await save();
    found += rows.length;
  });
  // What is missing was stamped before the last row that is known.
  if (found === 0 && !isGapless) return readAgain(table, reader, known);
  if (isGapless) {
    mark.compared ||= now;
    await save();
  }
}

/** Reads once more what was stamped in the last minutes, or all. Most of it is here: first come the times alone. */
async function readAgain(table: AccountTable, reader: Reader, known: Known): Promise<void> {
  const { mark, now, whole, save } = known;
  const from = whole ? 0 : mark.since;
  const found: SyncedRow[] = [];
  const onTimes = async (rows: SyncedRow[]) => {
    await reader.take(rows.filter(({ deleted }) => deleted));
    await readRows(table, await reader.missing(rows.filter(({ deleted }) => !deleted)), reader.take);
    found.push(...rows);
  };
  await pullPages(table, from, onTimes, TIMES);
  if (from === 0) {
    await reader.compare(new Map(found.map((row) => [row.id, row.updated_at])));
    mark.compared = now;
  }
  knowOnly(mark, found);
  knowAll(mark, now);
  await save();
}
