/*
 * Compares a user's pull of appointments under the row policies with the same query run as owner.
 * The database gets 1,000 users with 100 visits each, and 300 of them are timed both ways. timed
 * holds the clock and the query, while asUser and asOwner differ in how the query gets its
 * transaction.
 */
import { asCaller } from '@/backend/src/caller';
import { startServer } from '@/backend/src/server';
import type { Queryable } from '@/backend/src/types';

import { median, report } from './report';

const USERS = 1000;
const VISITS = 100;
const PULL = `select * from public.appointments where user_id = $1 and synced_at > 0 order by synced_at, id limit 1000`;

/**
 * Has to match the id that the insert below builds with lpad, or the pull finds no rows: user 7
 * ends in 000000000007.
 */
const idOf = (user: number) => `00000000-0000-4000-8000-${String(user).padStart(12, '0')}`;

async function main(): Promise<void> {
  const server = await startServer({ port: 0 });
  const { db } = server.backend;
  // The closing analyze gives the planner statistics about the new rows before anything is timed.
  await db.exec(`
    insert into auth.users (id, email)
      select ('00000000-0000-4000-8000-' || lpad(n::text, 12, '0'))::uuid, n || '@example.com'
      from generate_series(1, ${USERS}) n;
    insert into public.appointments (user_id, id, client_id, date, time, updated_at)
      select u.id, n::text, 'ana', '2027-01-01', '10:00', 1 from auth.users u, generate_series(1, ${VISITS}) n;
    analyze;`);

  const timed = async (run: (work: (tx: Queryable) => Promise<unknown>) => Promise<unknown>, id: string) => {
    const start = performance.now();
    await run((tx) => tx.query(PULL, [id]));
    return performance.now() - start;
  };
  const asUser = (id: string) => (work: (tx: Queryable) => Promise<unknown>) =>
    asCaller(db, { caller: { role: 'authenticated', claims: { role: 'authenticated', sub: id } } }, work);
  // The same steps, so that only the policies differ.
  const asOwner = (work: (tx: Queryable) => Promise<unknown>) =>
    db.transaction(async (tx) => {
      await tx.query(`select set_config('request.jwt.claims', '{}', true)`);
      return work(tx);
    });

  const times: [number, number][] = [];
  for (let user = 1; user <= 300; user += 1) {
    // Both ways read the same user's rows, one right after the other, and each time covers the
    // whole transaction.
    times.push([await timed(asUser(idOf(user)), idOf(user)), await timed(asOwner, idOf(user))]);
  }
  const ratio = median(times.map(([user]) => user)) / median(times.map(([, owner]) => owner));
  report(`pull under row security ÷ the same query as owner, ${USERS} users`, ratio, 1.2);
  await server.close();
}

void main();
