import type { Account } from '@/lib/data/account';
import { createBreath } from '@/lib/data/breath';
import { createListeners } from '@/lib/data/listeners';
import type { Day } from '@/lib/format/dates';
import type { Sql, Statements } from '@/native/sqlQueue';

import { byDate, byName } from './lists';
import * as outbox from './outbox';
import { recordsIn, type Changes, type Records } from './recordsIn';
import { recordSql } from './recordSql';

import type { Appointment, Client, Table } from './';

export interface Lists {
  /** By name. */
  clients: Client[];
  /** By date and time. */
  appointments: Appointment[];
}

/** The clients and appointments of one account on this device. */
export interface Store {
  loadAll(): Promise<Lists>;
  /** The appointments from one day to another, both included, and their clients. */
  loadDays(from: Day, to: Day): Promise<Lists>;
  /** All of the work's changes are kept or none, and with each its row in the outbox. */
  change<T>(work: (records: Records) => Promise<T>): Promise<T>;
  /** Tells of every change once it is kept. Returns a function that stops it. */
  onChange(listener: (changes: Changes) => void): () => void;
  /** Everything that waits for the backend, oldest first. */
  pending(): Promise<outbox.PendingOp[]>;
  countPending(): Promise<number>;
  /** Takes out what the backend has. */
  ack(seqs: number[]): Promise<void>;
}

export function createStore({ sql, clock }: Account): Store {
  const { listen, tell } = createListeners<[Changes]>();
  return {
    loadAll: () => load(sql),
    loadDays: (...days) => load(sql, days),
    async change(work) {
      const changes: Changes = { clients: new Map(), appointments: new Map() };
      const result = await sql.transaction((tx) => work(recordsIn(tx, clock, changes)));
      if (changes.clients.size + changes.appointments.size > 0) tell(changes);
      return result;
    },
    onChange: listen,
    pending: () => outbox.pending(sql),
    countPending: () => outbox.countPending(sql),
    ack: (seqs) => outbox.ack(sql, seqs),
  };
}

/** So many records are taken out of their text at once. */
const PIECE = 2500;

/** All records, or the appointments of some days with their clients. */
async function load(sql: Sql, days?: [from: Day, to: Day]): Promise<Lists> {
  const onDays = days ? 'where date between ? and ?' : '';
  const theirs = days ? `where id in (select client_id from appointments ${onDays})` : '';
  const texts = await sql.transaction(async (tx) => ({
    clients: await read(tx, 'clients', `${theirs} order by name`),
    appointments: await read(tx, 'appointments', `${onDays} order by date, time, id`),
  }));
  const breath = createBreath();
  const clients = await list(texts.clients, byName);
  return { clients, appointments: await list(texts.appointments, byDate) };

  async function read(tx: Statements, table: Table, chosen: string): Promise<string[]> {
    const rows = await tx.all<{ records: string }>(
      `select '[' || group_concat(record) || ']' as records from (
         select record, row_number() over () / ${PIECE} as piece from (
           select ${recordSql(table)} as record from ${table} ${chosen}))
       group by piece`,
      days,
    );
    return rows.map(({ records }) => records);
  }

  async function list<R>(texts: string[], order: (a: R, b: R) => number): Promise<R[]> {
    const pieces: R[][] = [];
    for (const text of texts) {
      // Sorted piece by piece, so that what the order needs of each record is worked out along the way.
      pieces.push((JSON.parse(text) as R[]).sort(order));
      await breath();
    }
    return pieces.flat().sort(order);
  }
}
