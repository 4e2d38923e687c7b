import { isPaid } from '@/lib/cobrancas/clube/dues';
import type { Parts } from '@/lib/negocio/dinheiro/parts';
import { nothingSettled, settler, type Settled, type SettledRecords } from '@/lib/negocio/receber/settle';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { ImportBatch } from '../records';

/** What entries of an import had paid is open again, whatever came since. */
export function moneyTakenBack(
  { reverts }: ImportBatch,
  removed: ReadonlySet<string>,
  records: SettledRecords & { txs: readonly FinTransaction[] },
): Settled {
  const settled = nothingSettled();
  const { giveBack } = settler(records, settled);
  const shown = new Set<string>();
  const openAgain = (kind: 'appt' | 'sale' | 'package', paid: readonly { id: string; parts?: Parts }[]) => {
    for (const { id, parts } of paid) {
      for (const part of parts ?? []) {
        if (!removed.has(part.id)) continue;
        shown.add(part.id);
        giveBack({ kind, id }, part);
      }
    }
  };
  openAgain('appt', records.appts);
  openAgain('sale', records.sales);
  openAgain('package', records.packages);

  // Deposits, gift cards and months of the club are paid whole: the link says which, and the import knows how they were.
  for (const entry of records.txs) {
    const [, kind, id = ''] = /^(appt|gift|club):(.+)$/.exec(entry.matchRef ?? '') ?? [];
    if (!kind || !removed.has(entry.id) || shown.has(entry.id)) continue;
    const [record, month = ''] = id.split(':');
    const revert = reverts.find(({ store, before }) => store === kind && before.id === record);
    if (revert?.store === 'appt') giveBack({ kind: 'appt', id, isDeposit: true }, entry, revert.before);
    if (revert?.store === 'gift') giveBack({ kind: 'gift', id }, entry, revert.before);
    if (revert?.store === 'club' && !isPaid(revert.before, month)) giveBack({ kind: 'club', id }, entry);
  }
  return settled;
}
