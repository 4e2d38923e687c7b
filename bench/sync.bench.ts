/*
 * Measures what a sync costs a device, first when nothing has changed and then when everything is
 * new. One account gets 50,000 appointments, uploaded by a first device, and 50,000 entries
 * written straight into the database. A second device that already has them all shows the requests
 * and written rows of an idle sync. Fresh devices then sync from recorded answers, and their time
 * is set against plain inserts of as many rows.
 */
import { createClient } from '@supabase/supabase-js';
import ws from 'ws';

import { startServer } from '@/backend/src/server';
import type { DocumentKind } from '@/lib/data/documents/documentRows';
import { uid } from '@/lib/data/ids';
import type { Appointment, Stamped } from '@/lib/data/records';
import { openAccount } from '@/lib/data/testing/account';
import { newDevice, type TestDevice } from '@/lib/data/testing/devices';
import { openDocuments } from '@/lib/data/testing/documents';
import { memoryFile } from '@/lib/data/testing/sql';
import { today } from '@/lib/format/dates';
import { TXS } from '@/lib/pessoal/rows';
import { entry } from '@/lib/pessoal/testing/records';

import { appointments, insertRaw } from './records';
import { report, timesLonger } from './report';

const ROWS = 50_000;

async function main(): Promise<void> {
  const server = await startServer({ port: 0 });
  const { db, keys } = server.backend;
  const backend = { url: server.url, key: keys.publishable };
  const client = createClient(backend.url, backend.key, { realtime: { transport: ws as never } });
  const email = 'bench@example.com';
  // The account is confirmed with the code that the backend keeps in auth.mails, so the benchmark
  // needs no mailbox.
  await client.auth.signUp({ email, password: uid() });
  const [mail] = await db.query<{ code: string }>('select code from auth.mails');
  const { data } = await client.auth.verifyOtp({ email, token: mail!.code, type: 'signup' });
  const user = { id: data.user?.id ?? '', client };

  // The view has a row for each event of a trigger, so distinct keeps a table from being opened
  // twice. The two tables left out here are the 2 added to the number of stores in the report.
  const tables = await db.query<{ name: string }>(
    `select distinct event_object_table::text as name from information_schema.triggers
      where trigger_name = 'keep_newer' and event_object_table not in ('clients', 'appointments')`,
  );
  /** A phone with all stores. */
  const phone = async () => {
    const device = await newDevice(backend, user);
    // Only the entries go through their real kind, with its conversion of rows. The other tables
    // get the stand-alone kind from anyKind.
    for (const { name } of tables)
      await (name === TXS.table ? openDocuments(device, TXS) : openDocuments(device, anyKind(name)));
    return device;
  };

  const visits = appointments(ROWS, today());
  const first = await newDevice(backend, user);
  await first.importAll({ clients: [], appointments: visits }, false);
  // The visits reach the backend through this sync, and everything measured later depends on them
  // being there.
  await first.sync();
  await db.query(
    `insert into public.fin_transactions (user_id, id, description, updated_at)
       select $1::uuid, n::text, 'Feira', 1 from generate_series(1, ${ROWS}) n`,
    [user.id],
  );

  const second = await phone();
  // Two syncs come before costOf, so that the device has had the chance to fetch everything and
  // the measured one finds nothing changed.
  await second.sync();
  await second.sync();
  const cost = await costOf(second);
  report(`requests of a sync with nothing changed, ${tables.length + 2} stores`, cost.requests, 1);
  report('rows written by it', cost.written, 0);

  // What the device does, without the time that the backend takes: its answers are kept and given again.
  const answers = new Map<string, Response>();
  const fetchNow = globalThis.fetch;
  // Answers are kept by address alone, so method and body play no part in finding them. An address
  // not seen before still goes to the backend.
  globalThis.fetch = async (...request) => {
    const address = String(request[0]);
    const answer = answers.get(address) ?? (await fetchNow(...request));
    // A response body can be read only once. The map therefore keeps a fresh copy each time, and
    // the caller reads the other.
    answers.set(address, answer.clone());
    return answer;
  };
  // This first run isn't timed: it fills the map with answers for the devices that follow.
  await (await phone()).sync();
  const ratio = await timesLonger(
    async () => {
      const { pulled, extra = 0, error } = await (await phone()).sync();
      // A sync that failed or stopped halfway would look fast, so anything but 100,000 rows ends
      // the benchmark.
      if (pulled + extra !== 2 * ROWS) throw new Error(`${pulled} + ${extra} rows arrived: ${error}`);
    },
    () => insertBoth(visits),
  );
  // The real fetch is put back once the timing is over.
  globalThis.fetch = fetchNow;
  report(
    `first sync of ${ROWS} appointments and ${ROWS} entries, without the network ÷ raw inserts`,
    ratio,
    3,
  );
  await server.close();
}

async function costOf(device: TestDevice) {
  const written = async () => {
    // SQLite counts these changes from the opening of the connection, so only the difference
    // between two readings belongs to the sync.
    const [row] = await device.account.sql.all<{ rows: number }>('select total_changes() as rows');
    return row?.rows ?? 0;
  };
  const before = await written();
  // The allowance counts down with the requests: if 990 are left afterwards, the sync made 10.
  device.network.left = 1000;
  await device.sync();
  return { requests: 1000 - device.network.left, written: (await written()) - before };
}

/**
 * A kind that passes rows through unchanged in both directions, with the table name as its key.
 */
const anyKind = (table: string): DocumentKind<Stamped> => ({
  key: table,
  table,
  toRow: (document) => document,
  fromRow: (row) => row,
});

const NO_LINKS = {
  cardId: null,
  billId: null,
  importId: null,
  installment: null,
  note: null,
  matchRef: null,
};

/** As many rows of each kind, one plain statement for each. */
async function insertBoth(visits: Appointment[]): Promise<void> {
  // Each run opens an account on a new memory file, so the same ids can be inserted again.
  const { sql } = await openAccount('bench', await memoryFile());
  await insertRaw(sql, visits);
  // One transaction holds all 50,000 inserts, which spares a commit for every row.
  await sql.transaction(async (tx) => {
    for (const [place, { id }] of visits.entries()) {
      const document = JSON.stringify(entry({ id, ...NO_LINKS }));
      await tx.run('insert into documents values (?, ?, ?, ?, ?)', [TXS.key, id, place, 1, document]);
    }
  });
}

void main().then(() => process.exit());
