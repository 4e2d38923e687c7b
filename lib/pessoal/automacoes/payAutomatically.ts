import type { DocumentOperations } from '@/lib/data/documents/documentOperations';
import type { Day } from '@/lib/format/dates';

import type { FinBill, FinTransaction } from '../records';

import { autoPayDue } from './autoPay';

interface Stores {
  bills: DocumentOperations<FinBill>;
  txs: DocumentOperations<FinTransaction>;
}

/**
 * Pays the bills that pay themselves. What it writes counts as made right after the bill's last change, so that a later
 * change by a person stays, on whichever phone it was made.
 */
export function payAutomatically({ bills, txs }: Stores, today: Day): void {
  for (const bill of bills.current()) {
    const { txs: payments, updated } = autoPayDue([bill], today);
    if (payments.length === 0) continue;
    const known = new Set(txs.current().map(({ id }) => id));
    const missing = payments.filter(({ id }) => !known.has(id));
    txs.saveDerived(
      missing.map((payment) => ({ ...payment, note: 'Débito automático' })),
      bill.updatedAt,
    );
    bills.saveDerived(updated, bill.updatedAt);
  }
}
