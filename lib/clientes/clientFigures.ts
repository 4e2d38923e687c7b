import { debtsOf } from '@/lib/negocio/dinheiro/debtsOf';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import { ALWAYS } from '@/lib/negocio/dinheiro/period';
import { totalOf, type MoneyRecords, type MoneyRow } from '@/lib/negocio/dinheiro/records';

import { indexVisits } from './visits';

interface ClientFigures {
  /** Reais that the client has paid and still owes, for services and in the shop. */
  paid: number;
  pending: number;
  done: number;
  missed: number;
}

export function clientFigures(records: MoneyRecords, client: string): ClientFigures {
  const isOwn = ({ clientId }: { clientId?: string | null }) => clientId === client;
  const visits = indexVisits(records.appointments).get(client) ?? [];
  const own: MoneyRecords = {
    ...records,
    appointments: visits,
    packages: records.packages.filter(isOwn),
    club: records.club.filter(isOwn),
    sales: records.sales.filter(isOwn),
    txs: [],
  };
  const ownTotal = (rows: MoneyRow[]) => totalOf(rows.filter(isOwn));
  const { services, store } = incomeOf(own, ALWAYS);
  return {
    paid: ownTotal([...services.rows, ...store.rows]),
    pending: ownTotal(debtsOf(own).rows),
    done: visits.filter(({ status }) => status === 'Realizado').length,
    missed: visits.filter(({ status }) => status === 'No-show').length,
  };
}
