/*
 * Compares the record store with plain work on the same data: saving against raw inserts, loading
 * lists against two SQL queries, and a hundred updates among 50,000 visits against 500. One more
 * measure counts records instead of time. Accounts come from newAccount, each on its own memory
 * file, and filled stores the clients and visits before any list is loaded.
 */
import { createLiveLists } from '@/lib/data/records/liveLists';
import { createOperations } from '@/lib/data/records/operations';
import { createStore, type Store } from '@/lib/data/records/store';
import { openAccount } from '@/lib/data/testing/account';
import { receive } from '@/lib/data/testing/records';
import { memoryFile } from '@/lib/data/testing/sql';
import { today } from '@/lib/format/dates';

import { appointments, clients, insertRaw } from './records';
import { report, timesLonger } from './report';

async function main(): Promise<void> {
  const visits = appointments(10_000, today());
  // Both sides open a new account inside the clock, so the same visits can be written again in
  // each round, and the cost of opening weighs on both.
  const saving = await timesLonger(
    async () => createStore(await newAccount()).change((records) => records.take('appointments', visits)),
    async () => insertRaw((await newAccount()).sql, visits),
  );
  // Two rows for each: the appointment's own, and what waits for the backend.
  report('saving 10,000 appointments ÷ raw inserts', saving, 3);

  const many = await filled(50_000);
  const { sql } = many.account;
  const reading = await timesLonger(
    () => createLiveLists(many.store).load(today()),
    async () => {
      await sql.all('select * from clients order by name');
      await sql.all('select * from appointments order by date, time');
    },
  );
  report('reading 10,000 clients and 50,000 appointments ÷ the same rows by SQL', reading, 1.5);

  // A ratio of counts, not of times: near 1 means that the first state doesn't grow with the
  // history.
  const first = (await readFirst(many.store)) / (await readFirst((await filled(500)).store));
  report('records read before the first screen, 50,000 appointments ÷ 500', first, 2);

  // A screen sees a change by getting a new list; how long 50,000 places take to copy is the machine's affair.
  const amongFew = await changesIn(500);
  // The store is filled before timesLonger starts its clock. The other side makes one copy for
  // each of its hundred changes.
  const changing = await timesLonger(await changesIn(50_000), async () => {
    await amongFew();
    for (let i = 0; i < 100; i += 1) copies[i % 2] = many.visits.slice();
  });
  report('one changed appointment among 50,000 ÷ among 500 and copying the list', changing, 1.5);
}

const newAccount = async () => openAccount('bench', await memoryFile());

async function filled(count: number) {
  const account = await newAccount();
  const store = createStore(account);
  const visits = appointments(count, today());
  // Appointments point at count / 5 client ids, so 50,000 visits need these 10,000 clients.
  await receive(store, 'clients', clients(count / 5));
  await receive(store, 'appointments', visits);
  return { account, store, visits };
}

/** How many records the agenda has when it is first shown. */
async function readFirst(store: Store): Promise<number> {
  const lists = createLiveLists(store);
  const shown: number[] = [];
  // Subscribed before load, or the first state would go by unseen.
  lists.subscribe(() => {
    const { clients, appointments } = lists.state().agenda;
    shown.push(clients.length + appointments.length);
  });
  await lists.load(today());
  return shown[0] ?? NaN;
}

/** A hundred changes, until the lists on the screen have them. */
async function changesIn(count: number): Promise<() => Promise<void>> {
  const { store, visits } = await filled(count);
  await createLiveLists(store).load(today());
  const { updateAppointment } = createOperations(store);
  return async () => {
    for (let i = 0; i < 100; i += 1) {
      // 7919 shares no factor with 500 or 50,000, so the hundred picks differ: among 500, i = 1
      // takes place 419 and i = 2 place 338.
      const { id = '' } = visits[(i * 7919) % count] ?? {};
      await updateAppointment(id, { value: Math.random() });
    }
  };
}

const copies: unknown[] = [];

// Exits without an argument, which keeps the exit code that report has set.
void main().then(() => process.exit());
