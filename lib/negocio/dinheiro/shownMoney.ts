import { debtsOf, owedForServices } from './debtsOf';
import { incomeOf } from './incomeOf';
import { isWithin, type Period } from './period';
import { amounts, type Amounts, type MoneyRecords } from './records';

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
