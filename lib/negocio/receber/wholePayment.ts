import type { Changes } from '@/lib/data/allRecords';
import type { Draft } from '@/lib/data/documents/documentOperations';
import { uid } from '@/lib/data/ids';
import { refOf } from '@/lib/extrato/conciliacao/match/payableOf';
import { names } from '@/lib/extrato/conciliacao/match/typedRoughly';
import { DAYS_BY_NAME } from '@/lib/extrato/conciliacao/match/whenPaid';
import { addDays } from '@/lib/format/dates';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { Payment } from './settle';

/** The entry that debts are parts of, by its id. */
export interface WholePayment {
  id: string;
  enter: Changes;
  takeBack: Changes;
}

/** What a client paid who owed less. Where the bank's line of it is there already, that is the entry. */
export function wholePayment(
  txs: readonly FinTransaction[],
  told: Draft<FinTransaction>,
  payments: readonly Payment[],
): WholePayment {
  const since = addDays(told.date, -DAYS_BY_NAME);
  const line = txs.find(
    (entry) =>
      entry.importId &&
      !entry.matchRef &&
      entry.type === 'receita' &&
      entry.amount === told.amount &&
      entry.date >= since &&
      names(entry, told),
  );
  // Of a gift card, its link alone says that it was paid.
  const linked = payments.find(({ kind }) => kind === 'gift') ?? payments[0]!;
  const { category, scope } = told;
  const id = line?.id ?? uid();
  return {
    id,
    enter: { txs: [{ ...(line ?? told), id, category, scope, matchRef: refOf(linked) }] },
    takeBack: line ? { txs: [line] } : { gone: { txs: [id] } },
  };
}
