import type { Known, Lists } from '@/lib/consequences/records';

import type { FinBill, FinTransaction } from '../records';

import { autoPayDue } from './autoPay';

/**
 * Pays the bills that pay themselves, but out of no account that was archived: those stay due. A payment that another
 * phone has made stays as it is.
 */
export function automaticDebit({
  bills,
  txs,
  today,
  accounts,
}: Pick<Known, 'bills' | 'txs' | 'today' | 'accounts'>): {
  changes: Pick<Lists, 'txs' | 'bills'>;
} {
  const changes: { txs: FinTransaction[]; bills: FinBill[] } = { txs: [], bills: [] };
  const closed = new Set(accounts.filter(({ archived }) => archived).map(({ id }) => id));
  for (const bill of bills.filter(({ accountId }) => !closed.has(accountId ?? ''))) {
    const { txs: payments, updated } = autoPayDue([bill], today);
    const times = { createdAt: bill.updatedAt, updatedAt: bill.updatedAt };
    const missing = payments.filter(({ id }) => !txs.some((entry) => entry.id === id));
    changes.txs.push(...missing.map((payment) => ({ ...payment, ...times, note: 'Débito automático' })));
    changes.bills.push(...updated);
  }
  return { changes };
}
