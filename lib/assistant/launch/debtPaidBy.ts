import type { MoneyRow } from '@/lib/negocio/dinheiro/records';

import { debts } from '../measures';
import type { AssistantContext, LaunchCommand } from '../records';

/** "Recebi 60 da Bruna" pays what she owes, when just one of her debts has that amount. */
export function debtPaidBy({ clientId, amount }: LaunchCommand, d: AssistantContext): MoneyRow | undefined {
  if (!clientId) return undefined;
  const [debt, another] = debts(d).rows.filter((row) => row.clientId === clientId && row.amount === amount);
  return another ? undefined : debt;
}
