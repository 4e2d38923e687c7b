import { listsNow } from '@/lib/data/documents/listsNow';
import { useData } from '@/lib/data/records/DataProvider';
import { useStores } from '@/lib/data/stores';
import type { FinTransaction } from '@/lib/pessoal/records';
import { useToast } from '@/lib/toast/useToast';

import type { Part } from '../dinheiro/parts';
import type { PaidInParts } from '../dinheiro/paymentsOf';
import { refOf } from '../dinheiro/rowText';

import { changeOf, keepTogether } from './keepTogether';
import { nothingSettled, paymentOf, settler, type Change, type Settled } from './settle';
import { changesOf, visitsOf } from './writeSettled';

/** Takes back one payment of something sold. The bank line that was linked to it stands for itself again. */
export function useGiveBack(): (sold: PaidInParts, part: Part) => Promise<void> {
  const { appointments, updateAppointments } = useData();
  const stores = useStores();
  const { show } = useToast();
  const write = (settled: Settled, lines: FinTransaction[]) =>
    keepTogether([changeOf(stores.txs, lines), ...changesOf(stores, settled)], () =>
      updateAppointments(...visitsOf(settled)),
    );

  return async (sold, { id }) => {
    const settled = nothingSettled();
    settler({ appointments, ...listsNow(stores) }, settled).giveBack(paymentOf(sold), { id });
    const lines = stores.txs.current().filter((line) => line.id === id && line.matchRef === refOf(sold));
    try {
      await write(
        settled,
        lines.map((line) => ({ ...line, matchRef: null, category: null, note: null })),
      );
    } catch {
      return; // it was told already
    }
    show('Pagamento desfeito.', { undo: () => write(turned(settled), lines) });
  };
}

/** The same changes the other way round. */
const turned = (settled: Settled): Settled => ({
  ...settled,
  appointments: settled.appointments.map(turn),
  sales: settled.sales.map(turn),
  packages: settled.packages.map(turn),
});

const turn = <T,>({ before, after }: Change<T>): Change<T> => ({ before: after, after: before });
