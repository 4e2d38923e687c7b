import { OTHERS } from '@/lib/pessoal/categories';

import type { Expense } from '../records';

import { debtsOf, owedForServices } from './debtsOf';
import { incomeOf } from './incomeOf';
import { isWithin, type Period } from './period';
import { amounts, type Amounts, type MoneyRecords } from './records';
import { costsBy } from './spentOf';

// Início, Financeiro and Relatório tell of the services. Who doesn't use Loja is paid by a Pix code, at the till or by a card
// machine all the same, and would see it nowhere: there all sales count with the services.

export const hasShop = ({ areas }: MoneyRecords): boolean => areas.includes('loja');

/** What they show as received. */
export function shownIncome(records: MoneyRecords, period: Period): Amounts {
  const { services, store } = incomeOf(records, period);
  return hasShop(records) ? services : amounts([...services.rows, ...store.rows]);
}

/** What they show as still to be received. */
export const shownDebts = (records: MoneyRecords, period: Period): Amounts =>
  hasShop(records)
    ? owedForServices(records, period)
    : amounts(debtsOf(records).rows.filter(({ date }) => isWithin(period, date)));

/** An expense as it is listed. */
export interface Cost extends Pick<Expense, 'id' | 'date' | 'value' | 'description' | 'nfeKey'> {
  category: string;
  /** It opens among the entries. */
  isEntry?: boolean;
}

/**
 * What Financeiro lists as spent. Who doesn't use "Minhas finanças" would see on no screen what a sentence, a bill or a bank's
 * line says that the business has paid.
 */
export function shownCosts({ expenses, txs, areas }: MoneyRecords, period: Period): Cost[] {
  const noted = expenses.filter(({ date }) => isWithin(period, date));
  if (areas.includes('pessoal')) return noted;
  const entered = costsBy('negocio', txs, period).map(({ id, date, amount, description, category }) => {
    return { id, date, value: amount, description, category: category || OTHERS, isEntry: true };
  });
  return [...noted, ...entered];
}
