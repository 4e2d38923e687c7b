import type { SyncedRow } from './pullPages';
import type { Appointment, Client, RecordOf, Table } from './records';
import { hasColumn } from './recordSql';

/**
 * How a field travels: its column, what stands for an absent one, and who writes it beside this device. What a
 * client may answer by a link is sent only when it was changed here; what the backend makes is never sent.
 */
type Field<Value> = [column: string, absent: Value, alsoBy?: 'client' | 'backend'];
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
  intake: ['intake', null, 'client'],
  loyaltyRedeemed: ['loyalty_redeemed', 0],
  referralCode: ['referral_code', null],
  referredBy: ['referred_by', null, 'client'],
  referralRewards: ['referral_rewards', []],
  depositWaived: ['deposit_waived', false],
  emailOptOut: ['email_opt_out', false, 'backend'],
  formAnswers: ['form_answers', [], 'client'],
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
  status: ['status', 'Agendado', 'client'],
  payment: ['payment', 'Pendente'],
  sample: ['sample', false],
  durationMin: ['duration_min', 60],
  source: ['source', 'app'],
  pendingApproval: ['pending_approval', false],
  confirmToken: ['confirm_token', undefined, 'backend'],
  clientResponse: ['client_response', null, 'client'],
  clientMessage: ['client_message', null, 'client'],
  respondedAt: ['responded_at', null, 'backend'],
  clientNote: ['client_note', null],
  acceptedPolicyAt: ['accepted_policy_at', null, 'backend'],
  packageId: ['package_id', null],
  coupon: ['coupon', null],
  discount: ['discount', 0],
  memberId: ['member_id', null],
  noShowFee: ['noshow_fee', null],
  deposit: ['deposit', null],
  depositStatus: ['deposit_status', null, 'client'],
  depositReportedAt: ['deposit_reported_at', null, 'backend'],
  giftCardId: ['gift_card_id', null],
  giftAmount: ['gift_amount', null],
  clubMemberId: ['club_member_id', null],
  videoUrl: ['video_url', null],
  checkedInAt: ['checked_in_at', null, 'client'],
  startedAt: ['started_at', undefined],
  rating: ['rating', null, 'backend'],
  ratingComment: ['rating_comment', null, 'backend'],
  ratedAt: ['rated_at', null, 'backend'],
  nps: ['nps', null, 'backend'],
  surveyAnswer: ['survey_answer', null, 'backend'],
  ratingPublic: ['rating_public', false, 'backend'],
  ratingHidden: ['rating_hidden', false],
};

const FIELDS: Record<Table, [name: string, field: Field<unknown>][]> = {
  clients: Object.entries(CLIENT),
  appointments: Object.entries(APPOINTMENT),
};

/** The fields of a record as they were before a change, by name. */
export type Before = Record<string, unknown>;

/** The fields that clients answer, which the outbox keeps as they were before each change. */
export const answeredFields = (table: Table): string[] =>
  FIELDS[table].filter(([, [, , alsoBy]]) => alsoBy === 'client').map(([name]) => name);

/** The columns to send. `before` is null for a new record, which sends them all. */
export function toRow<T extends Table>(
  table: T,
  record: RecordOf[T],
  before: Before | null,
): Record<string, unknown> {
  const row: Record<string, unknown> = {};
  const values = record as unknown as Record<string, unknown>;
  for (const [name, [column, absent, alsoBy]] of FIELDS[table]) {
    if (alsoBy === 'backend') continue;
    const value = given(values[name], absent);
    const untouched = alsoBy === 'client' && before !== null && same(value, given(before[name], absent));
    if (value !== undefined && !untouched) row[column] = value;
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

/** The record with what clients and the backend wrote into its row; itself when there is nothing new. */
export function withAnswers<T extends Table>(table: T, record: RecordOf[T], row: SyncedRow): RecordOf[T] {
  const mine = record as unknown as Record<string, unknown>;
  const theirs = fromRow(table, row) as unknown as Record<string, unknown>;
  const news = FIELDS[table].filter(
    ([name, [, absent, alsoBy]]) => alsoBy && !same(given(mine[name], absent), given(theirs[name], absent)),
  );
  if (news.length === 0) return record;
  return { ...record, ...Object.fromEntries(news.map(([name]) => [name, theirs[name]])) };
}

const given = (value: unknown, absent: unknown): unknown =>
  value === undefined || value === null || value === '' ? absent : value;
const same = (a: unknown, b: unknown): boolean => a === b || JSON.stringify(a) === JSON.stringify(b);
