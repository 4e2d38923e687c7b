import { useStores } from '@/lib/data/stores';
import { useRecords } from '@/lib/data/useRecords';
import { today } from '@/lib/format/dates';

import { useLoja } from './LojaProvider';
import type { Sale } from './records';
import type { SaleRequest } from './sales';
import { visitsSold } from './visitsSold';

/** Writes a sale down, and with it the visits that it pays: all of it is kept, or nothing. */
export function useSell(): (request: SaleRequest) => Sale {
  const { sell } = useLoja();
  const { now, keep } = useRecords();
  const stores = useStores();
  return (request) => {
    const sale = sell(request);
    const settled = visitsSold(sale, { ...now(), today: today() }, request.alsoFor);
    if (settled.appointments.length === 0) return sale;
    keep(settled).catch(() => {
      // It was told already.
      const moves = stores.moves.current().filter(({ saleId }) => saleId === sale.id);
      stores.moves.removeMany(moves.map(({ id }) => id));
      stores.sales.remove(sale.id);
    });
    return sale;
  };
}
