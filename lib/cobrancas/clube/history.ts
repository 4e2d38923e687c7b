import type { ClubPayment, ClubReminder } from './records';

/** Older reminders say nothing any more. */
const KEPT = 24;

/** Takes the place of an earlier payment for the same month. */
export const withPayment = (payments: ClubPayment[], payment: ClubPayment): ClubPayment[] => [
  ...payments.filter(({ month }) => month !== payment.month),
  payment,
];

/** Takes the place of an earlier reminder of the same kind about the same month. */
export const withReminder = (reminders: ClubReminder[], reminder: ClubReminder): ClubReminder[] =>
  [
    ...reminders.filter(({ month, kind }) => month !== reminder.month || kind !== reminder.kind),
    reminder,
  ].slice(-KEPT);
