import type { SupabaseClient } from '@supabase/supabase-js';

import type { Account } from '@/lib/data/account';
import { documentOf, madeIn, rowOf, type DocumentKind } from '@/lib/data/documents/documentRows';
import type { Stamped } from '@/lib/data/records';
import { DeviceError } from '@/native/sqlQueue';

import type { AccountTable, SyncedRow } from './accountTable';
import { meet, type There } from './meet';
import { knowOwn, SHORTENED, type Followed, type News } from './news';
import { readRows } from './readRows';
import { inRequests, isAboutOneRow, sendRows } from './sendRows';
import { arrived, leaving, missed, passed, type Shelf } from './unsent';

/** The records of one kind on this device. */
export interface Synced<T extends Stamped> {
  kind: DocumentKind<T>;
  shelf: Shelf<T>;
  account: Account;
  /** Hears of a record in which something typed here does not hold; see `decided`. */
  onOverruled?: ((record: T) => void) | undefined;
}

interface Outcome {
  /** Changes that the backend took. */
  pushed: number;
  /** Records that changed here. */
  pulled: number;
  /** Why the first of those that it refused waits until next time, or why this device could not keep what came. */
  refusal?: Error;
}

const versionOf = <T extends Stamped>(kind: DocumentKind<T>, row: SyncedRow): There<T> => ({
  // Deleted rows may have come with their times alone.
  content: row.created_at === undefined ? null : documentOf(kind, row),
  deleted: row.deleted,
  at: row.updated_at,
  before: row.versions,
});

/** The table of these records, for whoever asks whether it has news. */
export const followedTable = <T extends Stamped>({
  kind,
  shelf,
}: Pick<Synced<T>, 'kind' | 'shelf'>): Followed => ({
  table: kind.table,
  total: async () =>
    (await shelf.versions()).reduce((sum, { at, deleted }) => (deleted ? sum : sum + (at % SHORTENED)), 0),
});

/** How often a change is sent in one sync when other devices are always quicker. */
const MOST_TURNS = 3;

/** Lets one kind of records take part in every sync; gives the number of changes that came from the backend. */
export async function syncDocs<T extends Stamped>(
  docs: Synced<T>,
  client: SupabaseClient,
  userId: string,
  news: News,
): Promise<number> {
  // A run that began before the account changed is not for the records open now.
  if (userId !== docs.account.userId) return 0;
  const { pulled, refusal } = await syncRecords(docs, client, news);
  if (refusal) throw refusal;
  return pulled;
}

/** Brings one kind of records and the backend together. */
export async function syncRecords<T extends Stamped>(
  { kind, shelf, account, onOverruled }: Synced<T>,
  client: SupabaseClient,
  news: News,
): Promise<Outcome> {
  const table: AccountTable = { client, name: kind.table, userId: account.userId };
  const outcome: Outcome = { pushed: 0, pulled: 0 };
  const take = async (rows: SyncedRow[]) => {
    const theirs = new Map(rows.map((row) => [row.id, versionOf(kind, row)]));
    const overruled: T[] = [];
    outcome.pulled += await shelf.update([...theirs.keys()], (here, id) => {
      const now = meet(kind, here, theirs.get(id)!);
      if (now.isOverruled && now.record) overruled.push(now.record);
      return now;
    });
    for (const record of overruled) onOverruled?.(record);
  };
  if (news.exist) {
    const reading = news.read({
      take,
      async missing(rows) {
        const known = await shelf.versions(rows.map(({ id }) => id));
        const versions = new Map(known.map(({ id, at }) => [id, at]));
        return rows.filter((row) => row.updated_at > (versions.get(row.id) ?? 0)).map(({ id }) => id);
      },
      async compare(theirs) {
        const lost = (await shelf.versions()).filter(({ id, at }) => at > (theirs.get(id) ?? 0));
        await shelf.update(
          lost.map(({ id }) => id),
          (here, id) => missed(here, theirs.get(id) ?? -1),
        );
      },
    });
    await reading.catch((error: Error) => {
      // A device without room for what comes still sends what was typed there.
      if (!(error instanceof DeviceError)) throw error;
      outcome.refusal = error;
    });
  }

  const askedBack = (kind.readOnly ?? []).map(([, column]) => column);
  let waiting = (await shelf.unsent()).filter(({ record }) => !record || !kind.isHeldBack?.(record));
  for (let turn = 0; turn < MOST_TURNS && waiting.length > 0; turn += 1) {
    const left = new Set<string>();
    for (const request of inRequests(waiting, (outgoing) => rowOf(kind, outgoing))) {
      const sent = new Map(request.map((outgoing) => [outgoing.id, outgoing]));
      await shelf.update([...sent.keys()], (here, id) => leaving(here, sent.get(id)!));
      const answer = await sendRows(table, request, askedBack);
      outcome.refusal ??= answer.refused.values().next().value;
      outcome.pushed += answer.taken.size;
      await shelf.update([...sent.keys()], (here, id) => {
        const row = answer.taken.get(id);
        const outgoing = sent.get(id)!;
        return row
          ? arrived(here, outgoing.unsent.at, madeIn(kind, row))
          : passed(here, outgoing, isAboutOneRow(answer.refused.get(id)));
      });

      // What has another time now was written with more than was sent, such as a client's answer.
      const isAsSent = (row: SyncedRow) => row.updated_at === sent.get(row.id)?.unsent.at;
      const taken = [...answer.taken.values()];
      await knowOwn(account, kind.key, taken.filter(isAsSent));
      const others = taken.filter((row) => !isAsSent(row)).map(({ id }) => id);
      // What was passed over has another version there than the one that it builds on, or is there already.
      await readRows(table, [...answer.passed, ...others], take);
      for (const id of answer.passed) left.add(id);
    }
    waiting = left.size > 0 ? (await shelf.unsent()).filter(({ id }) => left.has(id)) : [];
  }
  return outcome;
}
