/*
 * Shows the possible owners of the visit that a paid sale may cover and, once one is marked,
 * settles that client's visits and puts the client on the sale. Both changes go through a single
 * keep, so one undo turns them back together.
 */
import { Owners } from '@/components/loja/vender/WhoseVisit';
import { useData } from '@/lib/data/records/DataProvider';
import { useRecords } from '@/lib/data/useRecords';
import { firstName } from '@/lib/format/names';
import type { Sale } from '@/lib/loja/records';
import { ownersAsked, visitsSold } from '@/lib/loja/visitsSold';
import { useSums } from '@/lib/negocio/dinheiro/useSums';
import { turned } from '@/lib/negocio/receber/settle';
import { useToast } from '@/lib/toast/useToast';

/** Asks whose visit a code has paid, as the till does. */
export function VisitPaid({ sale }: { sale: Sale }) {
  const { clientById } = useData();
  const { now, keep } = useRecords();
  const { show } = useToast();
  // The sale's date stands in for today here and in pay, so the question and the settling look at
  // the same day even after midnight.
  const ids = useSums((records) => ownersAsked(sale, { ...records, today: sale.date }, sale.time, null));
  if (!ids) return null;

  const pay = async (clientId: string) => {
    const named = { ...sale, clientId };
    const settled = visitsSold(named, { ...now(), today: sale.date });
    // Added before keep, so that the sale's new client is stored and undone with the visits.
    settled.sales.push({ before: sale, after: named });
    await keep(settled);
    show(`Atendimento de ${firstName(clientById(clientId)?.name ?? '')} pago ✓`, {
      undo: () => keep(turned(settled)),
    });
  };
  return <Owners ids={ids} onMark={pay} />;
}
