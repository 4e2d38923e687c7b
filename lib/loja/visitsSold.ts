import { servicesIn } from '@/lib/agenda/atendimento/combo';
import { beganAt } from '@/lib/agenda/atendimento/tookPlace';
import { isPaidAhead } from '@/lib/agenda/byItself';
import { isActive } from '@/lib/agenda/isActive';
import { depositPaid } from '@/lib/cobrancas/deposit';
import type { Appointment } from '@/lib/data/records';
import { compare } from '@/lib/format/compare';
import type { Day, Time } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { toBeCovered } from '@/lib/negocio/dinheiro/expectedIn';
import { atTill, tillPart } from '@/lib/negocio/dinheiro/parts';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { leftToPay } from '@/lib/negocio/dinheiro/visitMoney';
import { nothingSettled, settler, type Settled } from '@/lib/negocio/receber/settle';
import { serviceKey } from '@/lib/perfil/serviceKey';

import type { Sale, SaleItem } from './records';
import { SERVICE_PREFIX } from './sales';

type Records = Pick<MoneyRecords, 'appointments' | 'packages' | 'club' | 'today'>;
/** The keypad for Pix takes a sum without any items. */
type Charged = { items: readonly SaleItem[]; total: number };

/**
 * Who pays for a service at the till pays what is open of the visit of that day, whatever the price list says by now. Of a
 * visit that had more services, the others stay open. The money, or the debt, stays with the sale. One that had begun by
 * then was served. `alsoFor` are the others whom this client pays for, after themselves. A sum without items pays one visit.
 */
export function visitsSold(sale: Sale, records: Records, alsoFor: readonly string[] = []): Settled {
  const settled = nothingSettled();
  if (!sale.clientId) return settled;
  const sold = new Map(
    servicesOf(sale.items).map(({ name, qty, price }) => [serviceKey(name), { qty, price }]),
  );
  const ofDay = visitsCharged(sale, sale.date, records);
  const visits = [sale.clientId, ...alsoFor].flatMap((id) => ofDay.filter(({ clientId }) => clientId === id));
  const { pay } = settler({ appointments: visits }, settled);
  const money = { id: tillPart(sale.id), on: sale.date };
  const [first] = visits;
  if (isSum(sale) && first) pay({ kind: 'appt', id: first.id, amount: sale.total }, money);
  for (const visit of visits) {
    const open = leftToPay(visit);
    if (open === 0) continue;
    const names = servicesIn(visit.service, (name) => sold.has(serviceKey(name)));
    const charged = names.flatMap((name) => {
      const one = sold.get(serviceKey(name));
      return one && one.qty > 0 ? one : [];
    });
    if (charged.length === 0) continue;
    for (const one of charged) one.qty -= 1;
    const amount = charged.length === names.length ? open : Math.min(open, sum(charged.map(priceOf)));
    pay({ kind: 'appt', id: visit.id, amount }, money);
  }
  for (const { after } of settled.appointments)
    if (isActive(after) && beganAt(after) <= sale.time) after.status = 'Realizado';
  return settled;
}

export const MOST_ASKED = 6;

/**
 * Whose visit it may be that is charged at this time, by their ids, the last one that began first. Once it is known who
 * pays, nobody, unless there is more in the cart than they had themselves.
 */
export function ownersAsked(charged: Charged, records: Records, time: Time, payer: string | null): string[] {
  const open = visitsCharged(charged, records.today, records).filter(
    (visit) => beganAt(visit) <= time && leftToPay(visit) > 0,
  );
  const own = open.filter(({ clientId }) => clientId === payer);
  const isForOthers = (item: SaleItem) =>
    item.qty > 1 || (own.length > 0 && visitsWith([item], own).length === 0);
  if (payer && !servicesOf(charged.items).some(isForOthers)) return [];
  const owners = open.sort((a, b) => compare(beganAt(b), beganAt(a))).map(({ clientId }) => clientId);
  return [...new Set(owners)].slice(0, MOST_ASKED);
}

/** What a client brings along for what is in the cart, by amounts in reais: the price list knows nothing of it. */
export function broughtAlong(items: readonly SaleItem[], records: Records, client: string) {
  const own = visitsWith(items, takingPlace(records, records.today)).filter(
    ({ clientId }) => clientId === client,
  );
  const covered = own.length > 0 ? toBeCovered(records) : new Set();
  const isIncluded = (visit: Appointment) => isPaidAhead(visit) || covered.has(visit.id);
  const byThemselves = own.filter((visit) => !isIncluded(visit) && atTill(visit.parts) === 0);
  const open = byThemselves.filter((visit) => leftToPay(visit) > 0);
  const meant = open.length > 0 ? open : byThemselves;
  return {
    /** A package or the club pays for it. */
    isIncluded: open.length === 0 && own.some(isIncluded),
    /** By a deposit, a gift card or in parts, maybe all of it. */
    paid: sum(meant.map((visit) => visit.value - leftToPay(visit))),
    deposit: sum(meant.map(depositPaid)),
    /** Such as by a coupon of the online agenda. */
    discount: sum(open.map(({ discount = 0 }) => discount)),
  };
}

/**
 * The visits of a day that have one of these services, or of which just this sum is open, but for those that a package or the
 * club pays for.
 */
function visitsCharged(charged: Charged, day: Day, records: Records): Appointment[] {
  const ofDay = takingPlace(records, day);
  const visits = isSum(charged)
    ? ofDay.filter((visit) => leftToPay(visit) === charged.total)
    : visitsWith(charged.items, ofDay);
  const covered = visits.length > 0 ? toBeCovered(records) : new Set();
  return visits.filter(({ id }) => !covered.has(id));
}

const takingPlace = ({ appointments }: Records, day: Day): Appointment[] =>
  appointments.filter(({ date, status }) => date === day && status !== 'No-show' && status !== 'Cancelado');

const isSum = ({ items, total }: Charged): boolean => items.length === 0 && total > 0;

function visitsWith(items: readonly SaleItem[], visits: readonly Appointment[]): Appointment[] {
  const sold = new Set(servicesOf(items).map(({ name }) => serviceKey(name)));
  const isSold = (name: string) => sold.has(serviceKey(name));
  return visits.filter(({ service }) => servicesIn(service, isSold).some(isSold));
}

const servicesOf = (items: readonly SaleItem[]): SaleItem[] =>
  items.filter(({ productId, price }) => productId.startsWith(SERVICE_PREFIX) && price > 0);

const priceOf = ({ price }: { price: number }): number => price;
