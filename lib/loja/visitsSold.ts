import { servicesIn } from '@/lib/agenda/atendimento/combo';
import { sum } from '@/lib/format/money';
import { toBeCovered } from '@/lib/negocio/dinheiro/expectedIn';
import { tillPart } from '@/lib/negocio/dinheiro/parts';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { leftToPay } from '@/lib/negocio/dinheiro/visitMoney';
import { nothingSettled, settler, type Settled } from '@/lib/negocio/receber/settle';
import { serviceKey } from '@/lib/perfil/serviceKey';

import type { Sale } from './records';
import { SERVICE_PREFIX } from './sales';

type Records = Pick<MoneyRecords, 'appointments' | 'packages' | 'club' | 'today'>;

/**
 * Who pays for a service at the till pays what is open of the visit of that day, whatever the price list says by now. Of a
 * visit that had more services, the others stay open. The money, or the debt, stays with the sale.
 */
export function visitsSold(sale: Sale, records: Records): Settled {
  const settled = nothingSettled();
  const sold = new Map(
    sale.items
      .filter(({ productId, price }) => productId.startsWith(SERVICE_PREFIX) && price > 0)
      .map(({ name, qty, price }) => [serviceKey(name), { qty, price }]),
  );
  if (!sale.clientId || sold.size === 0) return settled;

  const visits = records.appointments.filter(
    ({ clientId, date, status }) =>
      clientId === sale.clientId && date === sale.date && status !== 'No-show' && status !== 'Cancelado',
  );
  const covered = visits.length > 0 ? toBeCovered(records) : new Set();
  const { pay } = settler({ appointments: visits }, settled);
  for (const visit of visits) {
    const open = covered.has(visit.id) ? 0 : leftToPay(visit);
    if (open === 0) continue;
    const names = servicesIn(visit.service, (name) => sold.has(serviceKey(name)));
    const charged = names.flatMap((name) => {
      const one = sold.get(serviceKey(name));
      return one && one.qty > 0 ? one : [];
    });
    if (charged.length === 0) continue;
    for (const one of charged) one.qty -= 1;
    const amount = charged.length === names.length ? open : Math.min(open, sum(charged.map(priceOf)));
    pay({ kind: 'appt', id: visit.id, amount }, { id: tillPart(sale.id), on: sale.date });
  }
  return settled;
}

const priceOf = ({ price }: { price: number }): number => price;
