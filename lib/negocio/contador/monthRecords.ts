import type { Appointment } from '@/lib/data/records';
import { compare } from '@/lib/format/compare';
import type { Month } from '@/lib/format/months';
import type { Sale } from '@/lib/loja/records';
import { isEarnedOrSpent } from '@/lib/pessoal/entries';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { Expense } from '../records';

/** The records that a month's report is made of, in the order of its list. */
export interface MonthRecords {
  /** Those that were done. */
  visits: Appointment[];
  /** Without the canceled ones. */
  sales: Sale[];
  expenses: Expense[];
  /** Incomes and expenses of the business and of the household. */
  business: FinTransaction[];
  personal: FinTransaction[];
}

interface Records {
  month: Month;
  appts: Appointment[];
  sales: Sale[];
  txs: FinTransaction[];
  expenses: Expense[];
}

export function recordsOf({ month, appts, sales, txs, expenses }: Records): MonthRecords {
  const isOfMonth = ({ date }: { date: string }) => date.startsWith(month);
  const entries = txs.filter(
    (entry) => entry.type !== 'transferencia' && isOfMonth(entry) && isEarnedOrSpent(entry),
  );
  return {
    visits: appts
      .filter((visit) => visit.status === 'Realizado' && isOfMonth(visit))
      .sort((a, b) => compare(a.date + a.time, b.date + b.time)),
    sales: sales.filter((sale) => !sale.canceled && isOfMonth(sale)).sort((a, b) => a.number - b.number),
    expenses: expenses.filter(isOfMonth).sort((a, b) => compare(a.date, b.date)),
    business: entries.filter(({ scope }) => scope === 'negocio'),
    personal: entries.filter(({ scope }) => scope === 'pessoal'),
  };
}
