/*
 * Words the bills and the reminder of a day as one line of text each. Both functions give an empty
 * text when there is nothing to tell, which the snapshot turns into a missing member.
 */
import type { Reminder } from '@/lib/agenda/lembretes/records';
import { compare } from '@/lib/format/compare';
import { timeOf, type Day } from '@/lib/format/dates';
import { sum, unbrokenMoney } from '@/lib/format/money';
import { counted } from '@/lib/format/words';
import { overdueBills } from '@/lib/pessoal/bills';
import type { FinBill } from '@/lib/pessoal/records';

export type WidgetBill = Pick<FinBill, 'active' | 'nextDue' | 'amount'>;
export type WidgetReminder = Pick<Reminder, 'done' | 'date' | 'time' | 'text'>;

/** "2 contas vencem hoje · R$ 180,00 · 1 atrasada"; empty when nothing is due. */
export function billsLine(date: Day, bills: readonly WidgetBill[], hideValues: boolean): string {
  // Inactive bills count neither in the number nor in the sum of those due on the date.
  const open = bills.filter(({ active }) => active);
  const due = open.filter(({ nextDue }) => nextDue === date);
  const late = overdueBills(bills, date).length;
  // Parts that do not apply are `false` and drop out before the join, so no separator is left
  // dangling. Hidden values remove the amount but keep the counts.
  return [
    due.length > 0 && `${counted(due.length, 'conta vence', 'contas vencem')} hoje`,
    due.length > 0 && !hideValues && unbrokenMoney(sum(due.map(({ amount }) => amount))),
    late > 0 && counted(late, 'atrasada'),
  ]
    .filter(Boolean)
    .join(' · ');
}

/** "09:00 ligar para a Bia": the next one of the day; empty when none is left. */
export function reminderLine(date: Day, reminders: readonly WidgetReminder[], now: Date): string {
  // Times compare as texts, which works while hours have two digits. At 09:05 a reminder for 09:05
  // still counts and one for 09:04 does not. `filter` makes a new array, so the sort leaves the
  // caller's list as it was.
  const [next] = reminders
    .filter((reminder) => !reminder.done && reminder.date === date && reminder.time >= timeOf(now))
    .sort((a, b) => compare(a.time, b.time));
  return next ? `${next.time} ${next.text}` : '';
}
