import { createClient } from '@supabase/supabase-js';
import ws from 'ws';

import { startServer } from '@/backend/src/server';
import { uid } from '@/lib/data/ids';
import type { Appointment, Client } from '@/lib/data/records';
import { createLiveLists } from '@/lib/data/records/liveLists';
import { createOperations } from '@/lib/data/records/operations';
import { createStore } from '@/lib/data/records/store';
import { openAccount } from '@/lib/data/testing/account';
import { newDevice } from '@/lib/data/testing/devices';
import { memoryFile } from '@/lib/data/testing/sql';
import { today } from '@/lib/format/dates';

const NAMES = ['Álvaro', 'bia', 'Carla', 'Érica', 'joão'];

function clients(count: number): Client[] {
  return Array.from({ length: count }, (_, i) => ({
    id: uid(),
    name: `${NAMES[i % 5]} ${(i * 7919) % 10_007}`,
    phone: '11 98765-4321',
    service: 'Corte',
    avgValue: 50,
    frequencyDays: 30,
    notes: '',
    createdAt: i + 1,
    updatedAt: i + 1,
  }));
}

function appointments(count: number): Appointment[] {
  return Array.from({ length: count }, (_, i) => ({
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
}

async function main(): Promise<void> {
  const visits = appointments(10_000);
  await measure(
    'saving 10,000 appointments ÷ raw inserts',
    2.5,
    async () => (await newStore()).change((records) => records.put('appointments', visits)),
    async () => insertRaw(visits),
  );

  const { account, store } = await filled(50_000);
  await measure(
    'reading 10,000 clients and 50,000 appointments ÷ the same rows by SQL',
    1.5,
    () => createLiveLists(store).load(today()),
    async () => {
      await account.sql.all('select * from clients order by name');
      await account.sql.all('select * from appointments order by date, time');
    },
  );

  await measure(
    'one changed appointment among 50,000 ÷ among 500',
    3,
    await changesIn(50_000),
    await changesIn(500),
  );
}

/** Says how many times longer ours takes than the other: the best of some rounds, done in turns. */
async function measure(
  name: string,
  aim: number,
  ours: () => Promise<unknown>,
  other: () => Promise<unknown>,
): Promise<void> {
  let best = [Infinity, Infinity] as const;
  for (let round = 0; round < 5; round += 1) {
    best = [Math.min(best[0], await time(ours)), Math.min(best[1], await time(other))];
  }
  console.log(`${name}: ${(best[0] / best[1]).toFixed(2)} (aim ≤ ${aim})`);
}

async function time(work: () => Promise<unknown>): Promise<number> {
  const start = performance.now();
  await work();
  return performance.now() - start;
}

async function newStore() {
  return createStore(await openAccount('bench', await memoryFile()));
}

async function filled(count: number) {
  const account = await openAccount('bench', await memoryFile());
  const store = createStore(account);
  const visits = appointments(count);
  await store.change(async (records) => {
    await records.put('clients', clients(count / 5), 'backend');
    await records.put('appointments', visits, 'backend');
  });
  return { account, store, visits };
}

async function insertRaw(visits: Appointment[]): Promise<void> {
  const { sql } = await openAccount('bench', await memoryFile());
  await sql.transaction(async (tx) => {
    for (const {
      id,
      clientId,
      date,
      time,
      service,
      value,
      status,
      payment,
      createdAt,
      updatedAt,
      ...extra
    } of visits) {
      const columns = [id, clientId, date, time, service, value, status, payment, 0, createdAt, updatedAt];
      const values = [...columns, JSON.stringify(extra)];
      await tx.run('insert into appointments values (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)', values);
    }
  });
}

/** A hundred changes, until the lists on the screen have them. */
async function changesIn(count: number): Promise<() => Promise<void>> {
  const { store, visits } = await filled(count);
  await createLiveLists(store).load(today());
  const { updateAppointment } = createOperations(store);
  return async () => {
    for (let i = 0; i < 100; i += 1) {
      const { id } = visits[(i * 7919) % count] as Appointment;
      await updateAppointment(id, { value: Math.random() });
    }
  };
}

void main().then(() => process.exit());
