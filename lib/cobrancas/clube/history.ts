import { changesIn } from '@/lib/data/documents/mergeByChange';
import type { Day } from '@/lib/format/dates';
import type { Month } from '@/lib/format/months';

import type { ClubMember, ClubPayment, ClubReminder } from './records';

/** Older reminders say nothing any more. */
const KEPT = 24;

/** Takes the place of an earlier payment for the same month. */
export function withPayment(payments: ClubPayment[], payment: ClubPayment): ClubPayment[] {
  const earlier = payments.filter(({ month }) => month === payment.month);
  const change = changesIn(earlier) + 1;
  const others = payments.filter((one) => !earlier.includes(one));
  return [...others, { ...payment, ...(change > 0 && { change }) }];
}

/** Opens the month again. */
export const withoutPayment = (payments: ClubPayment[], month: Month): ClubPayment[] =>
  payments.map((payment) =>
    payment.month === month
      ? { ...payment, amount: 0, undone: true, change: changesIn([payment]) + 1 }
      : payment,
  );

/** Takes the place of an earlier reminder of the same kind about the same month. */
export const addReminder = (reminders: ClubReminder[], reminder: ClubReminder): ClubReminder[] =>
  [
    ...reminders.filter(({ month, kind }) => month !== reminder.month || kind !== reminder.kind),
    reminder,
  ].slice(-KEPT);

/** The member, with a message about a month that went out on a day. */
export const withReminder = (
  member: ClubMember,
  month: Month,
  at: Day,
  kind: ClubReminder['kind'],
): ClubMember => ({ ...member, reminders: addReminder(member.reminders, { month, at, kind }) });
