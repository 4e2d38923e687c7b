import { newDevice } from '@/lib/data/testing/devices';
import { uid } from '@/lib/data/ids';
import { createLiveLists } from '@/lib/data/liveLists';
import { createOperations } from '@/lib/data/operations';
import type { Appointment, Client } from '@/lib/data/records';
import { createStore } from '@/lib/data/store';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile, memorySql } from '@/lib/data/testing/sql';
import { upgrade } from '@/lib/data/schema';
import { startServer } from '@/backend/src/server';
import { createClient } from '@supabase/supabase-js';
import ws from 'ws';

const NAMES = ['Álvaro', 'bia', 'Carla', 'Érica', 'joão'];
const clients = (count: number): Client[] =>
  Array.from({ length: count }, (_, i) => ({
    id: uid(),
    name: `${NAMES[i % 5]} ${(i * 7919) % 10_007}`,
    phone: '11 98765-4321',
    service: 'Corte',
    avgValue: 50,
    frequencyDays: 30,
    notes: '',
    createdAt: i,
    updatedAt: i,
    email: 'cliente@example.com',
  }));
const appointments = (count: number): Appointment[] =>
  Array.from({ length: count }, (_, i) => ({
    id: uid(),
    clientId: 'client',
    date: `2027-0${1 + (i % 9)}-1${i % 10}`,
    time: `1${i % 10}:00`,
    service: 'Corte',
    value: 50,
    status: 'Realizado',
    payment: 'Pago',
    createdAt: i,
    updatedAt: i,
    durationMin: 60,
    clientNote: 'Prefere a cadeira da janela',
  }));

async function time(work: () => Promise<unknown>): Promise<number> {
  const start = performance.now();
  await work();
  return performance.now() - start;
}

/** The quickest of some rounds of two things, done in turns. */
async function ratio(rounds: number, ours: () => Promise<number>, raw: () => Promise<number>): Promise<number> {
  const times = [];
  for (let i = 0; i < rounds; i += 1) times.push([await ours(), await raw()] as const);
  const best = (of: 0 | 1) => Math.min(...times.map((pair) => pair[of]));
  console.log(best(0).toFixed(1), best(1).toFixed(1));
  return best(0) / best(1);
}

const newStore = async () => createStore(await openAccount('bench', await memoryFile()));

async function insertRaw(records: Appointment[]): Promise<number> {
  const sql = await memorySql();
  await upgrade(sql);
  return time(() =>
    sql.transaction(async (tx) => {
      for (const record of records) {
        const { id, clientId, date, time, service, value, status, payment, createdAt, updatedAt, ...extra } = record;
        await tx.run('insert into appointments values (?, ?, ?, ?, ?, ?, ?, ?, 0, ?, ?, ?)', [
          ...[id, clientId, date, time, service, value, status, payment, createdAt, updatedAt],
          JSON.stringify(extra),
        ]);
      }
    }),
  );
}

async function saving(): Promise<number> {
  const records = appointments(10_000);
  const ours = async () => {
    const store = await newStore();
    return time(() => store.change((all) => all.put('appointments', records)));
  };
  return ratio(5, ours, () => insertRaw(records));
}

async function loading(): Promise<number> {
  const account = await openAccount('bench', await memoryFile());
  const store = createStore(account);
  await store.change(async (all) => {
    await all.put('clients', clients(10_000), 'backend');
    await all.put('appointments', appointments(50_000), 'backend');
  });
  const raw = async () => {
    await account.sql.all('select * from clients order by name collate nocase');
    await account.sql.all('select * from appointments order by date, time');
  };
  return ratio(5, () => time(() => createLiveLists(store).load()), () => time(raw));
}

async function changing(): Promise<number> {
  const changeOneOf = async (count: number) => {
    const account = await openAccount('bench', await memoryFile());
    const store = createStore(account);
    const records = appointments(count);
    await store.change(async (all) => {
      await all.put('clients', clients(count / 5), 'backend');
      await all.put('appointments', records, 'backend');
    });
    const lists = createLiveLists(store);
    await lists.load();
    const { updateAppointment } = createOperations(store, account.clock);
    let value = 0;
    return () => time(async () => { for (let i = 0; i < 100; i += 1) await updateAppointment(records[i * 5 % count]!.id, { value: (value += 1) }); });
  };
  return ratio(5, await changeOneOf(50_000), await changeOneOf(500));
}

async function syncing(): Promise<void> {
  const server = await startServer({ port: 0 });
  const backend = { url: server.url, key: server.backend.keys.publishable, db: server.backend.db };
  const client = createClient(backend.url, backend.key, { auth: { persistSession: false, autoRefreshToken: false }, realtime: { transport: ws as never } });
  const login = { email: 'bench@example.com', password: uid() };
  const { data } = await client.auth.signUp(login);
  await backend.db.query('update auth.users set email_confirmed_at = now()');
  await client.auth.signInWithPassword(login);
  const user = { id: data.user?.id ?? '', client };
  const [a, b] = [await newDevice(backend, user), await newDevice(backend, user)];
  const records = appointments(50_000);
  await a.importAll({ clients: [], appointments: records }, false);
  console.log('push', await time(async () => console.log(await a.sync())));
  console.log('pull', await time(async () => console.log(await b.sync())));
  console.log('raw sqlite', await insertRaw(records));
  console.log('raw pg', await time(() => backend.db.query(`create table x as select * from public.appointments`)));
  console.log('again', await time(async () => console.log(await b.sync())));
  console.log('again', await time(async () => console.log(await b.sync())));
  await server.close();
}

async function main(): Promise<void> {
  console.log(`saving 10,000 records ÷ raw SQLite: ${(await saving()).toFixed(2)} (aim ≤ 2.5)`);
  console.log(`loading 60,000 records ÷ raw SQLite: ${(await loading()).toFixed(2)} (aim ≤ 1.5)`);
  console.log(`one changed appointment among 50,000 ÷ among 500: ${(await changing()).toFixed(2)} (aim ≤ 3)`);
  await syncing();
}

void main();
