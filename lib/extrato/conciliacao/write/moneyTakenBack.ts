/*
 * Reopens what the removed entries had paid and returns the changed records in one `settled`,
 * without storing them. Payments kept as parts of visits, sales and packages come first, then club
 * months, gift cards, and last the visits that an entry names only by its link.
 */
import type { Parts } from '@/lib/negocio/dinheiro/parts';
import { nothingSettled, settler, type Settled, type SettledRecords } from '@/lib/negocio/receber/settle';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { ImportBatch } from '../../records';

/** What these entries had paid is open again, whatever came since. */
export function moneyTakenBack(
  { reverts }: Pick<ImportBatch, 'reverts'>,
  removed: ReadonlySet<string>,
  records: SettledRecords & { txs: readonly FinTransaction[] },
): Settled {
  const settled = nothingSettled();
  const { giveBack } = settler(records, settled);
  // Entries already given back as a part. The last loop skips them, or a visit would lose the same
  // money again as a deposit.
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
  openAgain('appt', records.appointments);
  openAgain('sale', records.sales);
  openAgain('package', records.packages);

  for (const { id: member, payments } of records.club) {
    for (const { id, month } of payments)
      if (id && removed.has(id)) giveBack({ kind: 'club', id: `${member}:${month}` }, { id });
  }

  // Deposits and gift cards are paid whole, and the import knows how they were.
  for (const revert of reverts)
    if (revert.store === 'gift')
      giveBack({ kind: 'gift', id: revert.before.id }, revert.before, revert.before);
  for (const entry of records.txs) {
    const [, id] = /^appt:(.+)$/.exec(entry.matchRef ?? '') ?? [];
    if (!id || !removed.has(entry.id) || shown.has(entry.id)) continue;
    const revert = reverts.find(({ store, before }) => store === 'appt' && before.id === id);
    // A deposit needs the visit as it was before; without a revert that holds it, nothing is given
    // back here.
    if (revert?.store === 'appt') giveBack({ kind: 'appt', id, isDeposit: true }, entry, revert.before);
  }
  return settled;
}
