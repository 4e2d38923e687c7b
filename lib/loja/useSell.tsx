import { listsNow } from '@/lib/data/documents/listsNow';
import { useData } from '@/lib/data/records/DataProvider';
import { useStores } from '@/lib/data/stores';
import { today } from '@/lib/format/dates';
import { visitsOf } from '@/lib/negocio/receber/writeSettled';

import { useLoja } from './LojaProvider';
import type { Sale } from './records';
import type { SaleRequest } from './sales';
import { visitsSold } from './visitsSold';

/** Writes a sale down, and with it the visits that it pays: all of it is kept, or nothing. */
export function useSell(): (request: SaleRequest) => Sale {
  const { sell } = useLoja();
  const { appointments, updateAppointments } = useData();
  const stores = useStores();
  return (request) => {
    const { packages, club } = listsNow(stores);
    const sale = sell(request);
    const settled = visitsSold(sale, { appointments, packages, club, today: today() });
    if (settled.appointments.length === 0) return sale;
    updateAppointments(...visitsOf(settled)).catch(() => {
      // It was told already.
      const moves = stores.moves.current().filter(({ saleId }) => saleId === sale.id);
      stores.moves.removeMany(moves.map(({ id }) => id));
      stores.sales.remove(sale.id);
    });
    return sale;
  };
}
