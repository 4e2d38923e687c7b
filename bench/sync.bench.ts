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
import { TXS } from '@/lib/pessoal/rows';
import { entry } from '@/lib/pessoal/testing/records';

const ROWS = 50_000;

async function main(): Promise<void> {
  const server = await startServer({ port: 0 });
  const { db, keys } = server.backend;
  const backend = { url: server.url, key: keys.publishable };
  const client = createClient(backend.url, backend.key, { realtime: { transport: ws as never } });
  const login = { email: 'bench@example.com', password: uid() };
  const { data } = await client.auth.signUp(login);
  await db.exec('update auth.users set email_confirmed_at = now()');
  await client.auth.signInWithPassword(login);
  const user = { id: data.user?.id ?? '', client };

  const tables = await db.query<{ name: string }>(
    `select distinct event_object_table::text as name from information_schema.triggers
      where trigger_name = 'keep_newer' and event_object_table not in
        ('clients', 'appointments', 'profiles', 'services', 'message_templates')`,
  );
  /** A phone with all stores. */
  const phone = async () => {
    const device = await newDevice(backend, user);
    for (const { name } of tables) await openDocuments(device, name === TXS.table ? TXS : anyKind(name));
    return device;
  };

  const visits = appointments();
  const first = await newDevice(backend, user);
  await first.importAll({ clients: [], appointments: visits }, false);
  // The server has closed the connection while this process was busy: the first request may fail.
  while (!(await first.sync()).ok);
  await db.query(
    `insert into public.fin_transactions (user_id, id, description, updated_at)
       select $1::uuid, n::text, 'Feira', 1 from generate_series(1, ${ROWS}) n`,
    [user.id],
  );

  const second = await phone();
  await second.sync();
  await second.sync();
  console.log(`a sync with nothing changed, ${tables.length + 2} stores: ${await costOf(second)} (aim 1, 0)`);

  // What the device does, without the time that the backend takes: its answers are kept and given again.
  const answers = new Map<string, Response>();
  const fetchNow = globalThis.fetch;
  globalThis.fetch = async (...request) => {
    const address = String(request[0]);
    const answer = answers.get(address) ?? (await fetchNow(...request));
    answers.set(address, answer.clone());
    return answer;
  };
  await (await phone()).sync();
  const times = { first: Infinity, raw: Infinity };
  for (let round = 0; round < 5; round += 1) {
    const fresh = await phone();
    const whole = async () => {
      const { pulled, extra = 0, error } = await fresh.sync();
      if (pulled + extra !== 2 * ROWS) throw new Error(`${pulled} + ${extra} rows arrived: ${error}`);
    };
    times.first = Math.min(times.first, await time(whole));
    times.raw = Math.min(times.raw, await time(() => insertRaw(visits)));
  }
  globalThis.fetch = fetchNow;
  console.log(
    `first sync of ${ROWS} appointments and ${ROWS} entries, without the network ÷ raw inserts: ${(times.first / times.raw).toFixed(2)} (aim ≤ 3)`,
  );
  await server.close();
}

async function costOf(device: TestDevice): Promise<string> {
  const written = async () => {
    const [row] = await device.account.sql.all<{ rows: number }>('select total_changes() as rows');
    return row?.rows ?? 0;
  };
  const before = await written();
  device.network.left = 1000;
  await device.sync();
  return `${1000 - device.network.left} request, ${(await written()) - before} rows written`;
}

const anyKind = (table: string): DocumentKind<Stamped> => ({
  key: table,
  table,
  toRow: (document) => document,
  fromRow: (row) => row,
});

async function time(work: () => Promise<unknown>): Promise<number> {
  const start = performance.now();
  await work();
  return performance.now() - start;
}

const appointments = (): Appointment[] =>
  Array.from({ length: ROWS }, (_, i) => ({
    id: uid(),
    clientId: 'client',
    date: `2027-0${1 + (i % 9)}-1${i % 10}`,
    time: `1${i % 10}:00`,
    service: 'Corte',
    value: 50,
    status: 'Realizado',
    payment: 'Pago',
    createdAt: i + 1,
    updatedAt: i + 1,
    clientNote: 'Prefere a cadeira da janela',
  }));

const NO_LINKS = {
  cardId: null,
  billId: null,
  importId: null,
  installment: null,
  note: null,
  matchRef: null,
};

/** As many rows of each kind, one statement for each. */
async function insertRaw(visits: Appointment[]): Promise<void> {
  const { sql } = await openAccount('bench', await memoryFile());
  await sql.transaction(async (tx) => {
    for (const { id, clientId, date, time, service, value, createdAt, clientNote } of visits) {
      const columns = [
        id,
        clientId,
        date,
        time,
        service,
        value,
        'Realizado',
        'Pago',
        0,
        createdAt,
        createdAt,
      ];
      const extra = JSON.stringify({ clientNote });
      await tx.run('insert into appointments values (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)', [
        ...columns,
        extra,
      ]);
    }
    for (const [place, { id }] of visits.entries()) {
      const document = JSON.stringify(entry({ id, ...NO_LINKS }));
      await tx.run('insert into documents values (?, ?, ?, ?, ?)', [TXS.key, id, place, 1, document]);
    }
  });
}

void main().then(() => process.exit());
