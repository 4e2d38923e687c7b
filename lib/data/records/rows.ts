import type { SyncedRow } from '@/lib/data/sync/accountTable';

import { hasColumn } from './recordSql';

import type { Appointment, Client, RecordOf, Table } from './';

/**
 * How a field travels: its column, what stands for an absent one, and when it is sent, if not always. What others may
 * have written meanwhile, clients by a link above all, goes only when it was changed here; what the backend makes
 * never goes.
 */
type Field<Value> = [column: string, absent: Value | null, sent?: 'when changed' | 'never'];
type Fields<R> = { [Name in keyof R]?: Field<R[Name]> };

const CLIENT: Fields<Client> = {
  name: ['name', ''],
  phone: ['phone', ''],
  service: ['service', ''],
  avgValue: ['avg_value', 0],
  frequencyDays: ['frequency_days', 30],
  notes: ['notes', ''],
  sample: ['sample', false],
  birthday: ['birthday', null],
  email: ['email', null],
  source: ['source', null],
  intake: ['intake', null, 'when changed'],
  loyaltyRedeemed: ['loyalty_redeemed', 0],
  referralCode: ['referral_code', null],
  referredBy: ['referred_by', null, 'when changed'],
  referralRewards: ['referral_rewards', []],
  depositWaived: ['deposit_waived', false],
  emailOptOut: ['email_opt_out', false, 'never'],
  formAnswers: ['form_answers', [], 'when changed'],
  specialDates: ['special_dates', []],
  returnContactedAt: ['return_contacted_at', null],
  returnSnoozeUntil: ['return_snooze_until', null],
  returnLog: ['return_log', []],
  inviteLog: ['invite_log', []],
};

const APPOINTMENT: Fields<Appointment> = {
  clientId: ['client_id', ''],
  date: ['date', ''],
  time: ['time', ''],
  service: ['service', ''],
  value: ['value', 0],
  status: ['status', 'Agendado', 'when changed'],
  payment: ['payment', 'Pendente'],
  sample: ['sample', false],
  durationMin: ['duration_min', 60],
  source: ['source', 'app'],
  pendingApproval: ['pending_approval', false],
  bookedAs: ['booked_as', null, 'never'],
  confirmToken: ['confirm_token', null, 'never'],
  clientResponse: ['client_response', null, 'when changed'],
  clientMessage: ['client_message', null, 'when changed'],
  respondedAt: ['responded_at', null, 'never'],
  clientNote: ['client_note', null],
  acceptedPolicyAt: ['accepted_policy_at', null, 'never'],
  packageId: ['package_id', null],
  coupon: ['coupon', null],
  discount: ['discount', 0],
  memberId: ['member_id', null],
  noShowFee: ['noshow_fee', null],
  priceBeforeFee: ['price_before_fee', null],
  deposit: ['deposit', null],
  depositStatus: ['deposit_status', null, 'when changed'],
  depositReportedAt: ['deposit_reported_at', null, 'never'],
  giftCardId: ['gift_card_id', null],
  giftAmount: ['gift_amount', null],
  clubMemberId: ['club_member_id', null],
  videoUrl: ['video_url', null],
  checkedInAt: ['checked_in_at', null, 'when changed'],
  startedAt: ['started_at', null, 'when changed'],
  rating: ['rating', null, 'never'],
  ratingComment: ['rating_comment', null, 'never'],
  ratedAt: ['rated_at', null, 'never'],
  nps: ['nps', null, 'never'],
  surveyAnswer: ['survey_answer', null, 'never'],
  ratingPublic: ['rating_public', false, 'never'],
  ratingHidden: ['rating_hidden', false],
};

const FIELDS: Record<Table, [name: string, field: Field<unknown>][]> = {
  clients: Object.entries(CLIENT),
  appointments: Object.entries(APPOINTMENT),
};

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
