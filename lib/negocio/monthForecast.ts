import { packageSalesIn } from '@/lib/clientes/pacotes/packageSales';
import type { Package } from '@/lib/clientes/pacotes/records';
import { amountDue } from '@/lib/cobrancas/deposit';
import type { Appointment } from '@/lib/data/records';
import { sum } from '@/lib/format/money';

/** How a month goes on, in reais. */
export interface MonthForecast {
  /** What was paid for visits that are done, and for packages. */
  received: number;
  /** Still to be paid for visits that are done. */
  pending: number;
  /** Visits to come. */
  scheduled: number;
  /** The part of `received` that came from packages. */
  packages: number;
  forecast: number;
  goal: number;
  /** How much of the goal is received, from 0 to 1. */
  pct: number;
  /** What the forecast lacks to reach the goal. */
  missing: number;
}

/**
 * `month` is AAAA-MM. A package is income in the month of its sale, once it is paid; its sessions are none. Examples
 * count too.
 */
export function monthForecast(
  appointments: readonly Appointment[],
  month: string,
  goal = 0,
  sold: readonly Package[] = [],
): MonthForecast {
  const visits = appointments.filter(({ date, packageId }) => date.startsWith(month) && !packageId);
  const done = visits.filter(({ status }) => status === 'Realizado');
  const ahead = visits.filter(({ status }) => status === 'Agendado' || status === 'Confirmado');

  const packages = packageSalesIn(sold, month);
  const pending = sum(done.filter(({ payment }) => payment !== 'Pago').map(amountDue));
  const received = sum([...done.map(({ value }) => value), packages, -pending]);
  const scheduled = sum(ahead.map(({ value }) => value));
  const forecast = sum([received, pending, scheduled]);
  return {
    received,
    pending,
    scheduled,
    packages,
    forecast,
    goal,
    pct: goal > 0 ? Math.min(1, received / goal) : 0,
    missing: Math.max(0, sum([goal, -forecast])),
  };
}
