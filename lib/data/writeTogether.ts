import type { Sql, Statements } from '@/native/sqlQueue';

type Work = (tx: Statements) => Promise<void>;

/** What goes into the next transaction of a database, until that begins. */
const next = new WeakMap<Sql, { works: Work[]; written: Promise<void> }>();

/**
 * Writes what several lists changed at the same moment in one transaction: whenever the app is closed, a sale is kept
 * with the goods that it took out of the stock, or not at all.
 */
export function writeTogether(sql: Sql, work: Work): Promise<void> {
  const joined = next.get(sql);
  if (joined) {
    joined.works.push(work);
    return joined.written;
  }
  const works = [work];
  const written = sql.transaction(async (tx) => {
    next.delete(sql);
    for (const each of works) await each(tx);
  });
  next.set(sql, { works, written });
  // One that never began, because the database is closed or full, must not keep later ones waiting.
  written.catch(() => {
    if (next.get(sql)?.works === works) next.delete(sql);
  });
  return written;
}
