import { soldIn } from '@/lib/clientes/pacotes/packageSales';
import type { Package } from '@/lib/clientes/pacotes/records';
import { monthReport } from '@/lib/cobrancas/monthReport';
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

/**
 * What came in and what is to be received are the figures that the rest of the app shows for the month. `extra` is what
 * packages, gift cards and the club brought in: `useExtraReceived` gives it.
 */
export function monthStatement(
  month: Month,
  appointments: readonly Appointment[],
  packages: readonly Package[],
  expenses: readonly Expense[],
  extra = 0,
): MonthStatement {
  const done = appointments
    .filter(({ date, status }) => status === 'Realizado' && date.startsWith(month))
    .sort((a, b) => (`${a.date}${a.time}` < `${b.date}${b.time}` ? 1 : -1));
  const paid = done.filter(({ payment, packageId }) => payment === 'Pago' && !packageId);
  const open = done.filter(({ payment }) => payment === 'Pendente');
  const ofMonth = expenses.filter(({ date }) => date.startsWith(month));

  const { received: revenue, pending: toReceive } = monthReport([], appointments, month, extra);
  const spent = sum(ofMonth.map(({ value }) => value));
  return {
    revenue,
    spent,
    profit: sum([revenue, -spent]),
    toReceive,
    visits: { Todos: done, Recebido: paid, Pendente: open },
    expenses: ofMonth.sort((a, b) => (a.date === b.date ? 0 : a.date < b.date ? 1 : -1)),
    packages: soldIn(packages, month),
  };
}
