import type { Account } from '@/lib/data/account';
import { createListeners } from '@/lib/data/listeners';
import type { Day } from '@/lib/format/dates';
import type { Statements } from '@/native/sqlQueue';

import { byName } from './lists';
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
    loadAll: () => sql.transaction((tx) => load(tx)),
    loadDays: (...days) => sql.transaction((tx) => load(tx, days)),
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

/** All records, or the appointments of some days with their clients. */
async function load(tx: Statements, days?: [from: Day, to: Day]): Promise<Lists> {
  const onDays = days ? 'where date between ? and ?' : '';
  const theirs = days ? `where id in (select client_id from appointments ${onDays})` : '';
  const clients = await list<Client>('clients', 'id', theirs);
  const appointments = await list<Appointment>('appointments', 'date, time, id', onDays);
  return { clients: clients.sort(byName), appointments };

  async function list<R>(table: Table, order: string, where: string): Promise<R[]> {
    const [row] = await tx.all<{ records: string | null }>(
      `select '[' || group_concat(${recordSql(table)}, ',' order by ${order}) || ']' as records from ${table} ${where}`,
      days,
    );
    return JSON.parse(row?.records ?? '[]') as R[];
  }
}
