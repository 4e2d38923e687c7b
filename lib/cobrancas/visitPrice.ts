import { discountOn, findCoupon } from '@/lib/clientes/coupons';
import type { Appointment } from '@/lib/data/records';
import { roundCents } from '@/lib/format/money';
import type { Coupon } from '@/lib/perfil/areaSettings';

import { amountDue } from './deposit';
import { isFeeCharge, noShowFeeFor, type FeeRule } from './noShowFee';

/**
 * What a visit costs, and why: `value` is the price of the work, what a coupon leaves of it, or the fee for missing it.
 * Whoever makes a visit from another, or changes what one costs, asks here what follows.
 */
export type Price = Pick<Appointment, 'value' | 'coupon' | 'discount' | 'noShowFee' | 'priceBeforeFee'>;

/** The work by itself: no fee in its place, nothing taken off. */
export const ownPrice = ({ value, priceBeforeFee, discount = 0 }: Price): number =>
  roundCents((priceBeforeFee ?? value) + discount);

/** The same work once more, as a visit of its own: nothing that lies on this one goes with it. */
export const sameAgain = (visit: Appointment) => {
  const { clientId, service, durationMin } = visit;
  const value = ownPrice(visit);
  return {
    clientId,
    service,
    value,
    durationMin,
    status: 'Agendado',
    payment: 'Pendente',
    source: 'app',
  } as const;
};

/** Another service was chosen: the same coupon takes its part off that price, also one that has ended since. */
export function atPrice(before: Price, price: number, coupons: readonly Coupon[]): Partial<Price> {
  const { coupon: code, discount: earlier = 0 } = before;
  const coupon = findCoupon(coupons, code ?? '');
  const discount = coupon ? discountOn(price, coupon) : Math.min(price, code ? earlier : 0);
  const left = roundCents(price - discount);
  return { ...(code && { discount }), ...(before.noShowFee ? { priceBeforeFee: left } : { value: left }) };
}

/** A price was typed by hand: it is what the client pays, without a coupon. Of a missed visit it is the fee. */
export function atTyped(before: Price, value: number): Partial<Price> {
  if (!before.noShowFee) return { value, ...(before.coupon && { coupon: null, discount: 0 }) };
  return value > 0 ? { value, noShowFee: value } : withoutFee(before);
}

/** What may be charged for missing a visit: nothing where it was paid ahead, for that money stays. */
export const feeOffered = (rule: FeeRule | null | undefined, { value, payment }: Appointment): number =>
  payment === 'Pago' ? 0 : noShowFeeFor(rule, value);

/** A missed visit becomes a charge: its value is the fee. */
export const withFee = ({ value }: Price, fee: number) =>
  ({ value: fee, noShowFee: fee, priceBeforeFee: value, payment: 'Pendente' }) as const;

/** It has its own price again. */
export const withoutFee = ({ value, priceBeforeFee }: Price) => ({
  value: priceBeforeFee ?? value,
  noShowFee: null,
  priceBeforeFee: null,
});

/** What else changes with the status: whoever moves a missed visit, or comes after all, owes its price and no fee. */
export function feeTakenBack(visit: Appointment, next?: Appointment['status']) {
  const isOver = next !== undefined && next !== 'No-show';
  return isOver && isFeeCharge(visit) && visit.payment === 'Pendente' ? withoutFee(visit) : {};
}

/** Missing the visit has cost the client its fee: that is over, and another time is another visit. */
export const isFeePaid = (visit: Appointment): boolean =>
  isFeeCharge(visit) && (visit.payment === 'Pago' || amountDue(visit) === 0);
