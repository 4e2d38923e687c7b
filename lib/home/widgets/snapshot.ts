import { onDay } from '@/lib/agenda/onDay';
import type { Appointment, Client } from '@/lib/data/records';
import { addDays, parse, timeOf, weekday, type Day, type Time } from '@/lib/format/dates';
import { unbrokenMoney } from '@/lib/format/money';
import { firstName } from '@/lib/format/names';
import type { WorkArea } from '@/lib/theme/areas';

import { billsLine, reminderLine, type WidgetBill, type WidgetReminder } from './lines';

/**
 * What the widgets on the phone's home screen show. It is made ready while the app runs, because they are drawn
 * without its records. Anybody who holds the phone can read them: what belongs to an area with a lock is left out.
 */
export interface WidgetSnapshot {
  date: Day;
  /** seg 3/2 */
  dateLabel: string;
  dark: boolean;
  /** In order of time. */
  appts?: WidgetVisit[];
  received?: string;
  balance?: string;
  updatedLabel: string;
  bills?: string;
  reminder?: string;
  /** The days to come, for the morning on which nobody has opened the app yet. */
  next?: WidgetSnapshot[];
}

export interface WidgetVisit {
  time: Time;
  name: string;
  service: string;
}

interface Sources {
  date: Day;
  /** As `useData()` gives them. */
  appointments: readonly Appointment[];
  clientById: (id: string) => Pick<Client, 'name'> | undefined;
  /** What came in for services that day. */
  received: number;
  /** Of all household accounts. */
  balance: number;
  bills: readonly WidgetBill[];
  reminders: readonly WidgetReminder[];
  hideValues: boolean;
  dark: boolean;
  /** Areas that have a lock, open or not. */
  locked: readonly WorkArea[];
  now: Date;
}

export function buildSnap({ date, dark, locked, now, ...records }: Sources): WidgetSnapshot {
  const { hideValues, bills, reminders, balance } = records;
  const money = (amount: number) => (hideValues ? '•••' : unbrokenMoney(amount));
  const day = parse(date);
  return {
    date,
    dateLabel: `${weekday(date)} ${day.getDate()}/${day.getMonth() + 1}`,
    dark,
    ...(!locked.includes('servicos') && visitsOf(date, records, money)),
    ...(!locked.includes('pessoal') && {
      balance: money(balance),
      bills: billsLine(date, bills, hideValues) || undefined,
    }),
    updatedLabel: timeOf(now),
    reminder: reminderLine(date, reminders, now) || undefined,
  };
}

const DAYS_AHEAD = 7;

/** Today with the days to come, of which nothing is received yet. */
export function buildDays(sources: Sources): WidgetSnapshot {
  const today = buildSnap(sources);
  const updatedLabel = `${weekday(sources.date)} ${today.updatedLabel}`;
  const next = Array.from({ length: DAYS_AHEAD }, (_, before) => {
    const date = addDays(sources.date, before + 1);
    return { ...buildSnap({ ...sources, date, now: parse(date) }), received: undefined, updatedLabel };
  });
  return { ...today, next };
}

/** What is known of a day. */
export const onItsDay = (snapshot: WidgetSnapshot | null, day: Day): WidgetSnapshot | null =>
  snapshot?.next?.find(({ date }) => date === day) ?? snapshot;

/** The first visit that has not begun at that time. */
export const nextAppt = (snapshot: WidgetSnapshot | null, now: Time): WidgetVisit | null =>
  snapshot?.appts?.find(({ time }) => time >= now) ?? null;

function visitsOf(
  date: Day,
  { appointments, clientById, received }: Pick<Sources, 'appointments' | 'clientById' | 'received'>,
  money: (amount: number) => string,
): Pick<WidgetSnapshot, 'appts' | 'received'> {
  const visits = onDay(appointments, date).filter(
    ({ status }) => status !== 'Cancelado' && status !== 'No-show',
  );
  return {
    appts: visits.map(({ clientId, time, service }) => ({
      time,
      name: firstName(clientById(clientId)?.name ?? '') || 'Cliente',
      service,
    })),
    received: money(received),
  };
}
