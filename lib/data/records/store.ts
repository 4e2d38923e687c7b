import type { Account } from '@/lib/data/account';
import { createBreath } from '@/lib/data/breath';
import { createListeners } from '@/lib/data/listeners';
import { writeTogether } from '@/lib/data/writeTogether';
import type { Day } from '@/lib/format/dates';
import type { Sql, Statements } from '@/native/sqlQueue';

import { byDate, byName } from './lists';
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
  /** All of the work's changes are kept or none. */
  change<T>(work: (records: Records) => Promise<T>): Promise<T>;
  /** The same, in one transaction with the documents that are changed at this moment: all are kept or none. */
  changeTogether(work: (records: Records) => Promise<void>): Promise<void>;
  /** Tells of every change once it is kept. Returns a function that stops it. */
  onChange(listener: (changes: Changes) => void): () => void;
}

export function createStore({ sql, clock }: Account): Store {
  const { listen, tell } = createListeners<[Changes]>();
  const changeIn = async <T>(
    transaction: (work: (tx: Statements) => Promise<T>) => Promise<T>,
    work: (records: Records) => Promise<T>,
  ): Promise<T> => {
    const changes: Changes = { clients: new Map(), appointments: new Map() };
    const result = await transaction((tx) => work(recordsIn(tx, clock, changes)));
    if (changes.clients.size + changes.appointments.size > 0) tell(changes);
    return result;
  };
  return {
    loadAll: () => loadAll(sql),
    loadDays: (...days) => loadDays(sql, days),
    change: (work) => changeIn(sql.transaction, work),
    changeTogether: (work) => changeIn((inside) => writeTogether(sql, inside), work),
    onChange: listen,
  };
}

/** So many records are taken out of their text at once. */
const PIECE = 2500;

/** The text of a JSON list; null when it has none. */
interface Piece {
  records: string | null;
}

const listSql = (table: Table, where: string): string =>
  `select '[' || group_concat(${recordSql(table)}) || ']' as records from ${table} where ${where}`;

/** Piece by piece, in no order: putting years of records in order is quick here, and takes the database seconds. */
async function loadAll(sql: Sql): Promise<Lists> {
  const all = (table: Table) =>
    sql.all<Piece>(
      `with pieces(place) as (
       select 0 union all select place + ${PIECE} from pieces where place + ${PIECE} <= (select max(rowid) from ${table})
     ) select (${listSql(table, `rowid between place and place + ${PIECE - 1}`)}) as records from pieces`,
    );
  return inOrder(await all('clients'), await all('appointments'));
}

async function loadDays(sql: Sql, days: [from: Day, to: Day]): Promise<Lists> {
  const onDays = 'date between ? and ?';
  const theirs = `id in (select client_id from appointments where ${onDays})`;
  // One question: what the other stores ask for at the start would come between two.
  const both = `${listSql('clients', theirs)} union all ${listSql('appointments', onDays)}`;
  const [clients, appointments] = await sql.all<Piece>(both, [...days, ...days]);
  return inOrder([clients!], [appointments!]);
}

async function inOrder(clients: Piece[], appointments: Piece[]): Promise<Lists> {
  const breath = createBreath();
  return { clients: await list(clients, byName), appointments: await list(appointments, byDate) };

  async function list<R>(pieces: Piece[], order: (a: R, b: R) => number): Promise<R[]> {
    const lists: R[][] = [];
    for (const { records } of pieces) {
      // Each sorted by itself, so that little is left to do at the end.
      lists.push((JSON.parse(records ?? '[]') as R[]).sort(order));
      await breath();
    }
    return lists.flat().sort(order);
  }
}
