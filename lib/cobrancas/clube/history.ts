import type { Day } from '@/lib/format/dates';
import type { Month } from '@/lib/format/months';

import type { ClubMember, ClubPayment, ClubReminder } from './records';

/** Older reminders say nothing any more. */
const KEPT = 24;

/** Takes the place of an earlier payment for the same month. */
export const withPayment = (payments: ClubPayment[], payment: ClubPayment): ClubPayment[] => [
  ...withoutPayment(payments, payment.month),
  payment,
];

/** Opens the month again. */
export const withoutPayment = (payments: ClubPayment[], month: Month): ClubPayment[] =>
  payments.filter((payment) => payment.month !== month);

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
