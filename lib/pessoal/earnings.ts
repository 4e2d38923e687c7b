import type { Appointment } from '@/lib/data/records';
import { sum } from '@/lib/format/money';
import type { Sale } from '@/lib/loja/records';

// What the business has received. A period is a month or a year, as the days in it begin.

export const servicesRevenue = (appointments: Appointment[], period: string): number =>
  sum(
    appointments
      .filter(
        ({ date, payment, status }) =>
          date.startsWith(period) && payment === 'Pago' && status !== 'Cancelado',
      )
      .map(({ value }) => value),
  );

export const paidSales = (sales: Sale[], period: string): Sale[] =>
  sales.filter(({ date, paid, canceled }) => date.startsWith(period) && paid && !canceled);
