import { isActive } from '@/lib/agenda/isActive';
import { amountDue, besideGift } from '@/lib/cobrancas/deposit';
import { monthReport } from '@/lib/cobrancas/monthReport';
import type { Appointment } from '@/lib/data/records';
import { sum } from '@/lib/format/money';
import { monthOf, type Month } from '@/lib/format/months';

/** How a month goes on, in reais. */
export interface MonthForecast {
  /** What came in, and what is still to be paid: the same figures as in the report of the month. */
  received: number;
  pending: number;
  /** What the visits to come will bring. */
  scheduled: number;
  forecast: number;
  goal: number;
  /** How much of the goal is received, from 0 to 1. */
  pct: number;
  /** What the forecast lacks to reach the goal. */
  missing: number;
}

/**
 * `extra` is what packages, gift cards and the club brought in: `useExtraReceived` gives it. What they pay for adds
 * nothing any more. Examples count too.
 */
export function monthForecast(
  appointments: readonly Appointment[],
  month: Month,
  goal = 0,
  extra = 0,
): MonthForecast {
  const { received, pending } = monthReport([], appointments, month, extra);
  const ahead = appointments.filter((a) => monthOf(a.date) === month && isActive(a) && !a.packageId);
  const scheduled = sum(ahead.map(toCome));
  const forecast = sum([received, pending, scheduled]);
  return {
    received,
    pending,
    scheduled,
    forecast,
    goal,
    pct: goal > 0 ? Math.min(1, received / goal) : 0,
    missing: Math.max(0, sum([goal, -forecast])),
  };
}

/** A visit that is paid before its day counts as received, deposit and all, once it is done. */
const toCome = (a: Appointment): number => (a.payment === 'Pago' ? besideGift(a) : amountDue(a));
