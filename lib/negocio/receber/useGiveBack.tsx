import { turn } from '@/lib/data/allRecords';
import { useRecords } from '@/lib/data/useRecords';
import { useToast } from '@/lib/toast/useToast';

import type { Part } from '../dinheiro/parts';
import type { PaidInParts } from '../dinheiro/paymentsOf';
import { refOf } from '../dinheiro/rowText';

import { nothingSettled, paymentOf, settler, turned } from './settle';

/** Takes back one payment of something sold. The bank line that was linked to it stands for itself again. */
export function useGiveBack(): (sold: PaidInParts, part: Part) => Promise<void> {
  const { now, keep } = useRecords();
  const { show } = useToast();

  return async (sold, { id }) => {
    const lists = now();
    const settled = nothingSettled();
    settler(lists, settled).giveBack(paymentOf(sold), { id });
    const lines = lists.txs.filter((line) => line.id === id && line.matchRef === refOf(sold));
    const alone = { matchRef: null, category: null, note: null };
    const txs = lines.map((line) => ({ before: line, after: { ...line, ...alone } }));
    try {
      await keep({ ...settled, txs });
    } catch {
      return; // it was told already
    }
    const undo = () => keep({ ...turned(settled), txs: txs.map(turn) });
    show('Pagamento desfeito.', { undo });
  };
}
