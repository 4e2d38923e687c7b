import { servicesIn } from '@/lib/agenda/atendimento/combo';
import { roundCents } from '@/lib/format/money';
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
 * Who pays for a service at the till pays what is open of the visit of that day, as far as the sale charges it. The money, or
 * the debt, stays with the sale.
 */
export function visitsSold(sale: Sale, records: Records): Settled {
  const settled = nothingSettled();
  const charged = new Map<string, number>();
  for (const { productId, name, qty, price } of sale.items) {
    const key = serviceKey(name);
    if (productId.startsWith(SERVICE_PREFIX))
      charged.set(key, roundCents((charged.get(key) ?? 0) + qty * price));
  }
  if (!sale.clientId || charged.size === 0) return settled;

  const visits = records.appointments.filter(
    ({ clientId, date, status }) =>
      clientId === sale.clientId && date === sale.date && status !== 'No-show' && status !== 'Cancelado',
  );
  const covered = visits.length > 0 ? toBeCovered(records) : new Set();
  const { pay } = settler({ ...NOTHING, appts: visits }, settled);
  for (const visit of visits) {
    let open = covered.has(visit.id) ? 0 : leftToPay(visit);
    let paid = 0;
    for (const key of servicesIn(visit.service, (name) => charged.has(serviceKey(name))).map(serviceKey)) {
      const amount = Math.min(open, charged.get(key) ?? 0);
      charged.set(key, roundCents((charged.get(key) ?? 0) - amount));
      open = roundCents(open - amount);
      paid = roundCents(paid + amount);
    }
    const money = { id: tillPart(sale.id), on: sale.date };
    if (paid > 0) pay({ kind: 'appt', id: visit.id, amount: paid }, money);
  }
  return settled;
}

const NOTHING = { sales: [], packages: [], gifts: [], club: [] };
