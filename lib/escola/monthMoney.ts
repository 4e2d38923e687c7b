import type { Appointment } from '@/lib/data/records';
import { sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';
import type { Sale } from '@/lib/loja/records';
import type { Expense } from '@/lib/negocio/records';
import { PROLABORE } from '@/lib/pessoal/categories';
import { amountOf } from '@/lib/pessoal/entries';
import type { FinTransaction } from '@/lib/pessoal/records';
import { unifiedMonth } from '@/lib/pessoal/unifiedMonth';

/** What a month left over, in reais. */
export interface MonthMoney {
  month: Month;
  personalIncome: number;
  personalExpense: number;
  personalNet: number;
  bizProfit: number;
  /** What the household got of the business, which is among its income already. */
  prolaboreIn: number;
  /** What stayed in the business after that. */
  bizLeft: number;
  /** Of household and business together. */
  total: number;
}

export function monthMoney(
  month: Month,
  appointments: Appointment[],
  sales: Sale[],
  txs: FinTransaction[],
  expenses: Pick<Expense, 'date' | 'value'>[],
): MonthMoney {
  const { personalIncome, personalExpense, personalNet, bizProfit } = unifiedMonth(
    month,
    appointments,
    sales,
    txs,
    expenses,
  );
  const prolaboreIn = sum(txs.filter((entry) => isPay(entry, month)).map(amountOf));
  const bizLeft = sum([bizProfit, -prolaboreIn]);
  const total = sum([personalNet, bizLeft]);
  return { month, personalIncome, personalExpense, personalNet, bizProfit, prolaboreIn, bizLeft, total };
}

const isPay = ({ date, type, category, scope }: FinTransaction, month: Month): boolean =>
  date.startsWith(month) && type === 'receita' && category === PROLABORE && scope === 'pessoal';
