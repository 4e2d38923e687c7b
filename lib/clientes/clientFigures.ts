import { debtsOf } from '@/lib/negocio/dinheiro/debtsOf';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import { ofClient } from '@/lib/negocio/dinheiro/ofClient';
import { ALWAYS } from '@/lib/negocio/dinheiro/period';
import { totalOf, type MoneyRecords, type MoneyRow } from '@/lib/negocio/dinheiro/records';

interface ClientFigures {
  /** Reais that the client has paid, also for what is still to be done, and still owes: for services and in the shop. */
  paid: number;
  pending: number;
  done: number;
  missed: number;
}

export function clientFigures(records: MoneyRecords, client: string): ClientFigures {
  const own = ofClient(records, client);
  const visits = own.appointments;
  const ownTotal = (rows: MoneyRow[]) => totalOf(rows.filter(({ clientId }) => clientId === client));
  const { services, ahead, store } = incomeOf(own, ALWAYS);
  return {
    paid: ownTotal([...services.rows, ...ahead.rows, ...store.rows]),
    pending: ownTotal(debtsOf(own).rows),
    done: visits.filter(({ status }) => status === 'Realizado').length,
    missed: visits.filter(({ status }) => status === 'No-show').length,
  };
}
