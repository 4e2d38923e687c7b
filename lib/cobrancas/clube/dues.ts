import { pad, type Day } from '@/lib/format/dates';
import { monthOf, shiftMonth, type Month } from '@/lib/format/months';

import { isPaused } from './pauses';
import type { ClubMember } from './records';

/** After more than two years without a payment nobody asks for all of it. */
const MOST = 25;

export const isPaid = ({ payments }: ClubMember, month: Month): boolean =>
  payments.some((payment) => payment.month === month);

/** The bill day in that month. */
export const dueDate = ({ billDay }: ClubMember, month: Month): Day => `${month}-${pad(billDay)}`;

/** When a month falls due: the first one on the day of joining. */
export const dueOf = (member: ClubMember, month: Month): Day =>
  month === monthOf(member.startDate) ? member.startDate : dueDate(member, month);

/** Not those that would have fallen due in a pause. */
export const isCharged = (member: ClubMember, month: Month): boolean =>
  !isPaid(member, month) && !isPaused(member, dueOf(member, month));

/** The unpaid months whose due day has come, the oldest first. */
export function dueMonths(member: ClubMember, today: Day): Month[] {
  const due: Month[] = [];
  if (member.status !== 'ativo') return due;
  const last = monthOf(today);
  for (
    let month = monthOf(member.startDate);
    month <= last && due.length < MOST;
    month = shiftMonth(month, 1)
  ) {
    if (dueOf(member, month) <= today && isCharged(member, month)) due.push(month);
  }
  return due;
}

/** Those whose due day is over. */
export const lateMonths = (member: ClubMember, today: Day): Month[] =>
  dueMonths(member, today).filter((month) => dueOf(member, month) < today);

/** The month that the next payment is for; null while nothing is to be paid. */
export function monthToReceive(member: ClubMember, today: Day): Month | null {
  const [oldest] = dueMonths(member, today);
  const current = monthOf(today);
  return oldest ?? (member.status === 'ativo' && isCharged(member, current) ? current : null);
}
