import { debtsSettledBy } from '@/lib/negocio/dinheiro/debtsOf';
import type { MoneyRow } from '@/lib/negocio/dinheiro/records';

import { debts } from '../measures';
import type { AssistantContext, LaunchCommand } from '../records';

/** "Recebi 60 da Bruna" pays what she owes, when that is the amount. */
export const debtsPaidBy = (
  { clientId, amount }: LaunchCommand,
  d: AssistantContext,
): MoneyRow[] | undefined => (clientId ? debtsSettledBy(debts(d), clientId, amount) : undefined);
