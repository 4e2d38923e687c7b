import { fromDay } from '@/lib/agenda/onDay';
import type { Appointment } from '@/lib/data/records';
import type { Sale } from '@/lib/loja/records';

import { isWithin, type Period } from '../dinheiro/period';

/** The visits done in a period, out of the list as `useData()` gives it: in order of time. */
export const doneIn = (appts: readonly Appointment[], period: Period): Appointment[] =>
  fromDay(appts, typeof period === 'string' ? period : period.from).filter(
    ({ status, date }) => status === 'Realizado' && isWithin(period, date),
  );

export const salesIn = (sales: readonly Sale[], period: Period): Sale[] =>
  sales.filter((sale) => !sale.canceled && isWithin(period, sale.date));
