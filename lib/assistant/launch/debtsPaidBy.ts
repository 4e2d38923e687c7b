import { fold } from '@/lib/format/search';
import { debtsPaidBy as settledBy, type PaidDebt } from '@/lib/negocio/receber/paidBy';

import { debts } from '../measures';
import type { AssistantContext, LaunchCommand } from '../records';

/** "Recebi 60 da Bruna" pays what she owes, in part too; "do fiado" what she bought on credit first. */
export function debtsPaidBy(
  { type, clientId, amount, text, onCredit }: LaunchCommand,
  d: AssistantContext,
): PaidDebt[] | undefined {
  if (!clientId || type !== 'receita' || onCredit) return undefined;
  const owed = debts(d).rows.filter((row) => row.clientId === clientId);
  return settledBy(owed, amount, /\bfiado\b/.test(fold(text)) ? 'sale' : undefined);
}
