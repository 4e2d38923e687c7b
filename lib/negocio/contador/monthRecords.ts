import { compare } from '@/lib/format/compare';
import type { Month } from '@/lib/format/months';
import type { Sale } from '@/lib/loja/records';
import { isEarnedOrSpent, isOfExpense, type LiveEntry } from '@/lib/pessoal/entries';

import { debtsOf } from '../dinheiro/debtsOf';
import { incomeOf } from '../dinheiro/incomeOf';
import type { MoneyRecords, MoneyRow } from '../dinheiro/records';
import type { Expense } from '../records';

/** The records that a month's report is made of, in the order of its list. */
export interface MonthRecords {
  /** How many visits were done. */
  attended: number;
  /** What came in for services, and what is owed for them and for sales. */
  received: MoneyRow[];
  owed: MoneyRow[];
  onCredit: MoneyRow[];
  /** Without the canceled ones. */
  sales: Sale[];
  expenses: Expense[];
  /** Incomes and expenses of the business and of the household. */
  business: LiveEntry[];
  personal: LiveEntry[];
}

export function recordsOf({ month, ...records }: MoneyRecords & { month: Month }): MonthRecords {
  const { appointments, sales, expenses, txs } = records;
  const isOfMonth = ({ date }: { date: string }) => date.startsWith(month);
  const entries = txs.filter(
    (entry) =>
      entry.type !== 'transferencia' && isOfMonth(entry) && (isEarnedOrSpent(entry) || isOfExpense(entry)),
  );
  const debts = debtsOf(records).rows.filter(isOfMonth);
  return {
    attended: appointments.filter((visit) => visit.status === 'Realizado' && isOfMonth(visit)).length,
    received: incomeOf(records, month).services.rows,
    owed: debts.filter(({ kind }) => kind !== 'sale'),
    onCredit: debts.filter(({ kind }) => kind === 'sale'),
    sales: sales.filter((sale) => !sale.canceled && isOfMonth(sale)).sort((a, b) => a.number - b.number),
    expenses: expenses.filter(isOfMonth).sort((a, b) => compare(a.date, b.date)),
    business: entries.filter(({ scope }) => scope === 'negocio'),
    personal: entries.filter(({ scope }) => scope === 'pessoal'),
  };
}
