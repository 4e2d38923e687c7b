import { columnOf } from '@/lib/data/documents/kindOf';
import type { SyncedRow } from '@/lib/data/sync/accountTable';

import { hasColumn } from './recordSql';

import type { Appointment, Client, RecordOf, Stamped, Table } from './';

/**
 * How a field travels: what stands for an absent one, and when it is sent, if not always. What others may have written
 * meanwhile, clients by a link above all, goes only when it was changed here; what the backend makes never goes.
 */
type Travel<Value> = [absent: Value | null, sent?: 'when changed' | 'never'];
type Fields<R> = { [Name in Exclude<keyof R, keyof Stamped>]-?: Travel<R[Name]> };

const CLIENT: Fields<Client> = {
  name: [''],
  phone: [''],
  service: [''],
  avgValue: [0],
  frequencyDays: [30],
  notes: [''],
  sample: [false],
  birthday: [null],
  email: [null],
  source: [null],
  intake: [null, 'when changed'],
  loyaltyRedeemed: [0],
  referralCode: [null],
  referredBy: [null, 'when changed'],
  referralRewards: [[], 'when changed'],
  depositWaived: [false],
  emailOptOut: [false, 'never'],
  formAnswers: [[], 'when changed'],
  specialDates: [[]],
  returnContactedAt: [null],
  returnSnoozeUntil: [null],
  returnLog: [[]],
  inviteLog: [[]],
};

const APPOINTMENT: Fields<Appointment> = {
  clientId: [''],
  date: [''],
  time: [''],
  service: [''],
  value: [0],
  status: ['Agendado', 'when changed'],
  payment: ['Pendente'],
  sample: [false],
  durationMin: [60],
  source: ['app'],
  pendingApproval: [false],
  bookedAs: [null, 'never'],
  confirmToken: [null, 'never'],
  clientResponse: [null, 'when changed'],
  clientMessage: [null, 'when changed'],
  respondedAt: [null, 'never'],
  clientNote: [null],
  acceptedPolicyAt: [null, 'never'],
  packageId: [null],
  coupon: [null],
  discount: [0],
  memberId: [null],
  noShowFee: [null],
  priceBeforeFee: [null],
  deposit: [null],
  depositStatus: [null, 'when changed'],
  depositReportedAt: [null, 'never'],
  giftCardId: [null],
  giftAmount: [null],
  clubMemberId: [null],
  videoUrl: [null],
  checkedInAt: [null, 'when changed'],
  startedAt: [null, 'when changed'],
  rating: [null, 'never'],
  ratingComment: [null, 'never'],
  ratedAt: [null, 'never'],
  nps: [null, 'never'],
  surveyAnswer: [null, 'never'],
  ratingPublic: [false, 'never'],
  ratingHidden: [false],
};

type Field = [name: string, travel: [column: string, ...Travel<unknown>]];

const FIELDS: Record<Table, Field[]> = {
  clients: withColumns(CLIENT),
  appointments: withColumns(APPOINTMENT),
};

function withColumns(fields: Record<string, Travel<unknown>>): Field[] {
  const column = (name: string) => (name === 'noShowFee' ? 'noshow_fee' : columnOf(name));
  return Object.entries(fields).map(([name, travel]) => [name, [column(name), ...travel]]);
}

/** The fields of a record as they were before a change, by name. */
export type Before = Record<string, unknown>;

/** The fields that the outbox keeps as they were before each change. */
export const sharedFields = (table: Table): string[] =>
  FIELDS[table].filter(([, [, , sent]]) => sent === 'when changed').map(([name]) => name);

/** The columns that others may write: what they hold is asked back with every change that is sent. */
export const sharedColumns = (table: Table): string[] =>
  FIELDS[table].filter(([, [, , sent]]) => sent !== undefined).map(([, [column]]) => column);

/**
 * The columns to send. `before` is null for a new record, which sends them all. One that the backend has lost gets back
 * also what the backend had made of it, such as the address that its client knows.
 */
export function toRow<T extends Table>(
  table: T,
  record: RecordOf[T],
  before: Before | null,
  isLost = false,
): Record<string, unknown> {
  const row: Record<string, unknown> = {};
  const values = record as unknown as Record<string, unknown>;
  for (const [name, [column, absent, sent]] of FIELDS[table]) {
    const value = given(values[name], absent);
    const untouched = sent === 'when changed' && before !== null && same(value, given(before[name], absent));
    if (sent === 'never' ? isLost && !same(value, absent) : !untouched) row[column] = value;
  }
  return row;
}

/** Most of the fields are empty in most records. They are left out: a phone reads all records at every start. */
export function fromRow<T extends Table>(table: T, row: SyncedRow): RecordOf[T] {
  const record: Record<string, unknown> = {
    id: row.id,
    createdAt: row.created_at,
    updatedAt: row.updated_at,
  };
  for (const [name, [column, absent]] of FIELDS[table]) {
    const given = row[column] ?? absent;
    const value = Array.isArray(absent) && !Array.isArray(given) ? absent : given;
    if (hasColumn(table, name) || !same(value, absent)) record[name] = value;
  }
  return record as unknown as RecordOf[T];
}

/** The record with what others wrote into its row beside this device's edit; itself when there is nothing new. */
export function withAnswers<T extends Table>(table: T, record: RecordOf[T], row: SyncedRow): RecordOf[T] {
  const mine = record as unknown as Record<string, unknown>;
  const theirs = fromRow(table, row) as unknown as Record<string, unknown>;
  const news = FIELDS[table].filter(
    ([name, [, absent, sent]]) => sent && !same(given(mine[name], absent), given(theirs[name], absent)),
  );
  if (news.length === 0) return record;
  return { ...record, ...Object.fromEntries(news.map(([name]) => [name, theirs[name]])) };
}

const given = (value: unknown, absent: unknown): unknown =>
  value === undefined || value === null || value === '' ? absent : value;
const same = (a: unknown, b: unknown): boolean => a === b || JSON.stringify(a) === JSON.stringify(b);
