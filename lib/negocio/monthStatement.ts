import { packageSalesIn, soldIn } from '@/lib/clientes/pacotes/packageSales';
import type { Package } from '@/lib/clientes/pacotes/records';
import { amountDue } from '@/lib/cobrancas/deposit';
import type { Appointment } from '@/lib/data/records';
import { sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';

import type { Expense } from './records';

/** Which visits a statement lists: all that are done, those that were paid, those that are still to be. */
export type VisitFilter = 'Todos' | 'Recebido' | 'Pendente';

/** The money of the services in a month. Amounts are in reais; all lists begin with the newest. */
export interface MonthStatement {
  revenue: number;
  spent: number;
  profit: number;
  toReceive: number;
  visits: Record<VisitFilter, Appointment[]>;
  expenses: Expense[];
  packages: Package[];
}

/** A package is income in the month of its sale, once it is paid; its sessions are none. */
export function monthStatement(
  month: Month,
  appointments: readonly Appointment[],
  packages: readonly Package[],
  expenses: readonly Expense[],
): MonthStatement {
  const done = appointments
    .filter(({ date, status }) => status === 'Realizado' && date.startsWith(month))
    .sort((a, b) => (`${a.date}${a.time}` < `${b.date}${b.time}` ? 1 : -1));
  const paid = done.filter(({ payment, packageId }) => payment === 'Pago' && !packageId);
  const open = done.filter(({ payment }) => payment === 'Pendente');
  const ofMonth = expenses.filter(({ date }) => date.startsWith(month));

  const revenue = sum([...paid.map(({ value }) => value), packageSalesIn(packages, month)]);
  const spent = sum(ofMonth.map(({ value }) => value));
  return {
    revenue,
    spent,
    profit: sum([revenue, -spent]),
    toReceive: sum(open.map(amountDue)),
    visits: { Todos: done, Recebido: paid, Pendente: open },
    expenses: ofMonth.sort((a, b) => (a.date === b.date ? 0 : a.date < b.date ? 1 : -1)),
    packages: soldIn(packages, month),
  };
}

/** Visits of any month that were done and not paid. */
export const openCharges = (appointments: readonly Appointment[]): number =>
  appointments.filter(({ status, payment }) => status === 'Realizado' && payment === 'Pendente').length;
