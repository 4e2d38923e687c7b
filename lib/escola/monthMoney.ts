import { kept } from '@/lib/data/kept';
import { sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import { ALWAYS } from '@/lib/negocio/dinheiro/period';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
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
  /** What the household got of the business, which is among its income already; 0 where only the household's money is kept. */
  prolaboreIn: number;
  /** What stayed in the business after that. */
  bizLeft: number;
  /** Of household and business together. */
  total: number;
}

export function monthMoney(records: MoneyRecords, month: Month): MonthMoney {
  const { personalIncome, personalExpense, personalNet, bizProfit } = unifiedMonth(records, month);
  const prolaboreIn = hasEarned(records)
    ? sum(records.txs.filter((entry) => isPay(entry, month)).map(amountOf))
    : 0;
  const bizLeft = sum([bizProfit, -prolaboreIn]);
  const total = sum([personalNet, bizLeft]);
  return { month, personalIncome, personalExpense, personalNet, bizProfit, prolaboreIn, bizLeft, total };
}

/** Whether anything came in or was spent. */
export const hasRecords = ({ personalIncome, personalExpense, bizProfit }: MonthMoney): boolean =>
  [personalIncome, personalExpense, bizProfit].some((amount) => amount !== 0);

/** Whether the business has ever earned anything here. */
const hasEarned = kept((records: MoneyRecords): boolean => incomeOf(records, ALWAYS).total > 0);

const isPay = ({ date, type, category, scope }: FinTransaction, month: Month): boolean =>
  date.startsWith(month) && type === 'receita' && category === PROLABORE && scope === 'pessoal';
