import type { NotificationPlan } from '@/lib/agenda/notifications';
import { addDays, toMillis, type Day } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { counted } from '@/lib/format/words';
import type { FinBill } from '@/lib/pessoal/records';

import type { Reminder } from './records';

/** Phones limit how many notices may wait: the soonest get theirs, the others when they are among those. */
const MOST = 25;
const DAY = 86_400_000;
/** A notice for this very moment would come too late to be planned. */
const SOON = 5000;

export function reminderPlans(reminders: readonly Reminder[], now: number): NotificationPlan[] {
  const plans = reminders
    .filter(({ done }) => !done)
    .map((reminder) => ({
      id: `rem-${reminder.id}`,
      at: momentOf(reminder),
      title: 'Lembrete',
      body: reminder.text,
    }));
  return soonest(plans, now);
}

/** The notices of bills: at 9 on the due day, and some days before unless the bill pays itself. */
export function billPlans(bills: readonly FinBill[], now: number, days = 40): NotificationPlan[] {
  const plans = bills
    .filter(({ active }) => active)
    .flatMap((bill) => {
      const ahead = bill.autoPay ? 0 : Math.max(0, bill.remindDays || 0);
      return [...new Set([ahead, 0])].map((before) => ({
        id: `bill-${bill.id}-${before}`,
        at: toMillis(addDays(bill.nextDue, -before), '09:00'),
        title: `${bill.name} vence ${before === 0 ? 'hoje' : `em ${counted(before, 'dia')}`} · ${brl(bill.amount)}`,
        body: bill.autoPay
          ? 'Está no débito automático: confira se tem saldo.'
          : 'Toque para pagar e lançar no extrato.',
      }));
    });
  return soonest(
    plans.filter(({ at }) => at <= now + days * DAY),
    now,
  );
}

/** Has the phone told of this bill, so that it is the one to be paid? */
export const isAnnounced = ({ nextDue, remindDays, autoPay }: FinBill, today: Day): boolean =>
  !autoPay && addDays(nextDue, -Math.max(0, remindDays || 0)) <= today;

/** The reminders whose time has come since somebody looked last. */
export const dueNow = (reminders: readonly Reminder[], now: number): Reminder[] =>
  reminders.filter((reminder) => !reminder.done && !reminder.firedAt && momentOf(reminder) <= now);

const momentOf = ({ date, time }: Reminder): number => toMillis(date, time);

const soonest = (plans: NotificationPlan[], now: number): NotificationPlan[] =>
  plans
    .filter(({ at }) => at > now + SOON)
    .sort((a, b) => a.at - b.at)
    .slice(0, MOST);
