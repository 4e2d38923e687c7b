import { isPaidAhead } from '@/lib/agenda/byItself';
import { isActive } from '@/lib/agenda/isActive';
import { besideAdvance, depositPaid } from '@/lib/cobrancas/deposit';
import { isFeeCharge } from '@/lib/cobrancas/noShowFee';
import type { Appointment } from '@/lib/data/records';
import { roundCents } from '@/lib/format/money';

import { atTill, soFar } from './parts';

/** What a visit means in money, in reais. */
export interface VisitMoney {
  /** Its deposit, and the rest once the visit is done or missed. Of one called off, the parts that came in. */
  received: number;
  due: number;
  /** Paid although it is still to be done. */
  ahead: number;
  /** What a booked visit is still to bring, paid already or not. */
  toCome: number;
  /** The price of what was done, whoever pays for it and when. */
  worth: number;
  /** What it would have brought besides, had it not been missed or cancelled. A fee makes up for it. */
  lost: number;
}

/**
 * A package, the club, a gift card and a sale at the till count with what was paid for them, so what they pay of a visit
 * brings nothing.
 */
export function visitMoney(visit: Appointment): VisitMoney {
  const isOff = visit.status === 'Cancelado';
  const left = isPaidAhead(visit) ? 0 : besideAdvance(visit);
  const paid = visit.payment === 'Pago' && !isOff ? left : soFar(visit.parts, left);
  const bySale = Math.min(paid, atTill(visit.parts));
  const came = roundCents(paid - bySale);
  const isCharge = visit.status === 'Realizado' || isFeeCharge(visit);
  return {
    received: roundCents(depositPaid(visit) + (isActive(visit) ? 0 : came)),
    due: isCharge ? roundCents(left - paid) : 0,
    ahead: isActive(visit) ? came : 0,
    toCome: isActive(visit) ? roundCents(left - bySale) : 0,
    worth: visit.status === 'Realizado' ? visit.value : 0,
    lost: isCharge || isActive(visit) ? 0 : roundCents(left - paid),
  };
}

/** What is still to be paid for a visit, done or booked, in reais. */
export function leftToPay(visit: Appointment): number {
  const { due, toCome, ahead } = visitMoney(visit);
  return due || Math.max(0, roundCents(toCome - ahead));
}

/** Its money counts with the sale that has paid it. */
export const isPaidAtTill = (visit: Appointment): boolean =>
  visit.payment === 'Pago' && atTill(visit.parts) > 0 && visitMoney(visit).received === 0;
