import { compare } from '@/lib/format/compare';
import { addDays, diffDays, type Day } from '@/lib/format/dates';
import { roundCents, sum } from '@/lib/format/money';
import { monthOf, type Month } from '@/lib/format/months';

import { dueOf, isCharged, lateMonths } from './dues';
import type { ClubMember } from './records';

/** A member with months that should have been paid before today. */
export interface Overdue {
  m: ClubMember;
  /** The oldest first. */
  months: Month[];
  owed: number;
  /** Since the oldest one fell due. */
  daysLate: number;
  /** The last time that the money was asked for, and the days since then. */
  lastReminder: Day | null;
  sinceReminder: number | null;
}

/** The longest delay first. */
export const overdue = (members: readonly ClubMember[], today: Day): Overdue[] =>
  members
    .flatMap((m) => {
      const months = lateMonths(m, today);
      const [oldest] = months;
      if (!oldest) return [];
      const asked = m.reminders.filter(({ kind }) => kind === 'due').map(({ at }) => at);
      const lastReminder = asked.sort(compare).at(-1) ?? null;
      return {
        m,
        months,
        owed: roundCents(months.length * m.price),
        daysLate: diffDays(today, dueOf(m, oldest)),
        lastReminder,
        sinceReminder: lastReminder === null ? null : diffDays(today, lastReminder),
      };
    })
    .sort((a, b) => b.daysLate - a.daysLate);

/** A month that falls due today or soon. */
export interface Upcoming {
  m: ClubMember;
  month: Month;
  due: Day;
  inDays: number;
  /** The client was reminded of it. */
  reminded: boolean;
}

export function upcoming(members: readonly ClubMember[], today: Day, days = 3): Upcoming[] {
  const last = addDays(today, days);
  const months = [...new Set([today, last].map(monthOf))];
  return members
    .filter(({ status }) => status === 'ativo')
    .flatMap((m) => months.map((month) => ({ m, month, due: dueOf(m, month) })))
    .filter(({ m, month, due }) => due >= today && due <= last && due >= m.startDate && isCharged(m, month))
    .map((entry) => ({
      ...entry,
      inDays: diffDays(entry.due, today),
      reminded: entry.m.reminders.some(({ kind, month }) => kind === 'pre' && month === entry.month),
    }))
    .sort((a, b) => compare(a.due, b.due));
}

/** The percentage of the active members who are late. */
export function delinquency(members: readonly ClubMember[], today: Day): number {
  const active = activeOf(members);
  return active.length && Math.round((100 * overdue(active, today).length) / active.length);
}

/** What comes in every month when all pay. */
export const mrr = (members: readonly ClubMember[]): number =>
  sum(activeOf(members).map(({ price }) => price));

const activeOf = (members: readonly ClubMember[]) => members.filter(({ status }) => status === 'ativo');
