import type { Expense } from '@/lib/negocio/records';
import { daysBetween } from '@/lib/pessoal/days';
import { isCardPayment, isDas } from '@/lib/pessoal/entries';
import { isMeiTax } from '@/lib/pessoal/mei/tax';
import type { FinTransaction } from '@/lib/pessoal/records';

import { DAYS } from './match/expenseLinks';
import { hasCents, names } from './match/typedRoughly';
import type { Told } from './toldLine';

/**
 * The payment of an expense that is noted with its receipt afterwards: by "Pagar", or in a statement. An equal amount alone
 * means nothing, unless it has cents and only a bank has named it. Two that were typed are two.
 */
export function paidBefore(
  { date, amount, text }: Told,
  { txs, expenses }: { txs: readonly FinTransaction[]; expenses: readonly Pick<Expense, 'id'>[] },
): FinTransaction | undefined {
  const isNamed = (entry: FinTransaction) => {
    if (isDas(entry)) return isMeiTax(text);
    return names(entry, { description: text }) || (!!entry.importId && !entry.billId && hasCents(entry));
  };
  return txs.find(
    (entry) =>
      entry.amount === -amount &&
      entry.type === 'despesa' &&
      entry.scope === 'negocio' &&
      (!!entry.importId || !!entry.billId || isDas(entry)) &&
      !isCardPayment(entry) &&
      Math.abs(daysBetween(entry.date, date)) <= DAYS &&
      isNamed(entry) &&
      !expenses.some(({ id }) => entry.matchRef === `expense:${id}`),
  );
}
