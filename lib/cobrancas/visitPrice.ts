import { discountOn, findCoupon } from '@/lib/clientes/coupons';
import type { Appointment } from '@/lib/data/records';
import { roundCents } from '@/lib/format/money';
import { joined, opened, partsAfter } from '@/lib/negocio/dinheiro/parts';
import { visitMoney } from '@/lib/negocio/dinheiro/visitMoney';
import type { Coupon } from '@/lib/perfil/areaSettings';

import { amountDue, besideAdvance, depositPaid } from './deposit';
import { isFeeCharge, noShowFeeFor, type FeeRule } from './noShowFee';

/**
 * What a visit costs, and why: `value` is the price of the work, what a coupon leaves of it, or the fee for missing it.
 * Whoever makes a visit from another, or changes what one costs, asks here what follows.
 */
export type Price = Pick<Appointment, 'value' | 'coupon' | 'discount' | 'noShowFee' | 'priceBeforeFee'>;

/** The work by itself: no fee in its place, nothing taken off. */
const ownPrice = ({ value, priceBeforeFee, discount = 0 }: Price): number =>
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

/** What may be charged for missing a visit: nothing where that much was paid ahead, for the money stays. */
export function feeOffered(rule: FeeRule | null | undefined, visit: Appointment): number {
  const fee = noShowFeeFor(rule, visit.value);
  return visit.payment === 'Pago' || visitMoney(visit).ahead >= fee ? 0 : fee;
}

/** A missed visit becomes a charge: its value is the fee. */
export const withFee = ({ value }: Price, fee: number) =>
  ({ value: fee, noShowFee: fee, priceBeforeFee: value, payment: 'Pendente' }) as const;

/** It has its own price again. */
export const withoutFee = ({ value, priceBeforeFee }: Price) => ({
  value: priceBeforeFee ?? value,
  noShowFee: null,
  priceBeforeFee: null,
});

/** Who missed no visit after all owes its own price. A fee that was paid is a part of that. */
export function feeTakenBack(visit: Appointment): Partial<Appointment> {
  const price = withoutFee(visit);
  if (visit.payment === 'Pendente') return price;
  const fee = { price: besideAdvance(visit), isPaid: false };
  const came = visit.parts ?? partsAfter(fee, { ...fee, isPaid: true }, visit.date) ?? [];
  const { parts, isPaid } = joined(opened(came), besideAdvance({ ...visit, ...price }));
  return { ...price, parts, payment: isPaid ? 'Pago' : 'Pendente' };
}

type GiftPaid = Pick<Appointment, 'value' | 'deposit' | 'depositStatus' | 'giftCardId' | 'giftAmount'>;

/** What a deposit leaves to a gift card. */
const forGift = (visit: GiftPaid): number => roundCents(Math.max(0, visit.value - depositPaid(visit)));

/** Nothing is left that a gift card could pay. */
export const isFree = (visit: GiftPaid): boolean => forGift(visit) === 0;

/** The price has fallen below what a gift card had paid. */
export const isGiftAbove = (visit: GiftPaid): boolean => (visit.giftAmount ?? 0) > forGift(visit);

/** The card then pays all of the price, and has the rest back. */
export function withoutGiftRest(visit: GiftPaid) {
  const left = forGift(visit);
  return {
    giftCardId: left > 0 ? visit.giftCardId : null,
    giftAmount: left || null,
    payment: 'Pago',
  } as const;
}

/** Missing the visit has cost the client its fee: that is over, and another time is another visit. */
export const isFeePaid = (visit: Appointment): boolean =>
  isFeeCharge(visit) && (visit.payment === 'Pago' || amountDue(visit) === 0);
