import type { DocumentOperations, Draft } from '@/lib/data/documents/documentOperations';
import { uid } from '@/lib/data/ids';
import { refOf } from '@/lib/extrato/conciliacao/match/payableOf';
import { names } from '@/lib/extrato/conciliacao/match/typedRoughly';
import { DAYS_BY_NAME } from '@/lib/extrato/conciliacao/match/whenPaid';
import { addDays } from '@/lib/format/dates';
import type { FinTransaction } from '@/lib/pessoal/records';

import { changeOf, type DocumentChange } from './keepTogether';
import type { Payment } from './settle';

/** The entry that debts are parts of, by its id. */
export interface WholePayment {
  id: string;
  enter: DocumentChange;
  takeBack: DocumentChange;
}

/** What a client paid who owed less. Where the bank's line of it is there already, that is the entry. */
export function wholePayment(
  txs: DocumentOperations<FinTransaction>,
  told: Draft<FinTransaction>,
  payments: readonly Payment[],
): WholePayment {
  const since = addDays(told.date, -DAYS_BY_NAME);
  const line = txs
    .current()
    .find(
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
    enter: changeOf(txs, [{ ...(line ?? told), id, category, scope, matchRef: refOf(linked) }]),
    takeBack: line ? changeOf(txs, [line]) : changeOf(txs, [], [id]),
  };
}
