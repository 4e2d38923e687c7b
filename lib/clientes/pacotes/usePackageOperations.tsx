import { BY_ITSELF } from '@/lib/agenda/byItself';
import type { Content } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { useRecords } from '@/lib/data/useRecords';
import { today } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { partsOfSold } from '@/lib/negocio/dinheiro/partsAlong';
import { refOf } from '@/lib/negocio/dinheiro/rowText';
import { soldMoney } from '@/lib/negocio/dinheiro/soldMoney';
import type { FinTransaction } from '@/lib/pessoal/records';
import { useToast } from '@/lib/toast/useToast';

import { isExpired } from './packageText';
import type { Package } from './records';
import { doneBefore, leftBy } from './sessions';
import { packages } from './stores';

/** "Já pago" is noted on the day on which the package is entered: its money may have come before. */
const partsOf = partsOfSold<Content<Package>>(({ price }) => price);

/** What is done with the packages that were sold. */
export function usePackageOperations() {
  const { remove, restore } = packages.use();
  const { appointments, updateAppointments } = useData();
  const { show } = useToast();
  const { now, keep } = useRecords();
  const idsOf = (sessions: typeof appointments) => sessions.map((visit) => visit.id);

  return {
    async savePackage(draft: Content<Package>) {
      const done = doneBefore(draft, now().appointments, today());
      await keep({
        packages: [{ ...draft, ...partsOf({ ...draft, paid: false }, draft) }],
        appointments: done.map((before) => ({ before, after: { ...before, packageId: BY_ITSELF } })),
      });
      // In January many a date still has the year before.
      const next = isExpired(draft, today())
        ? 'A validade já passou: nenhuma sessão será descontada.'
        : 'As próximas sessões realizadas serão descontadas.';
      show(`Pacote criado. ${next}`);
    },

    /** No other package takes its sessions. What it has paid stays so; what is owed or paid by itself counts by itself. */
    async removePackage(id: string) {
      const sessions = idsOf(leftBy(new Set([id]), appointments));
      const { txs } = now();
      const removed = remove(id);
      if (!removed) return;
      try {
        await updateAppointments(sessions, () => ({ packageId: BY_ITSELF }));
      } catch {
        return restore(removed); // it was told already
      }
      show(`Pacote excluído.${whatOfMoney(removed, txs)}`, {
        async undo() {
          restore(removed);
          await updateAppointments(sessions, ({ packageId }) =>
            packageId === BY_ITSELF ? { packageId: id } : null,
          );
        },
      });
    },
  };
}

/** A bank line that has paid it stands for itself from now on; all other money was there by the package alone. */
function whatOfMoney(sold: Package, entries: readonly FinTransaction[]): string {
  const { received } = soldMoney(sold);
  if (received === 0) return '';
  const ref = refOf({ kind: 'package', record: sold });
  const parts = new Set(sold.parts?.map(({ id }) => id));
  const isLine = ({ id, matchRef }: FinTransaction) => parts.has(id) || matchRef?.split(',').includes(ref);
  return entries.some(isLine)
    ? ' O que veio pelo banco continua no Extrato.'
    : ` ${brl(received)} saem do que foi recebido.`;
}
