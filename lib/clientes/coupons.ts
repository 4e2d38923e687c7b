import type { FormRead } from '@/lib/form/read';
import { brToIso, isoToBr, today, type Day } from '@/lib/format/dates';
import { brl, parseMoney, roundCents } from '@/lib/format/money';
import { numStr } from '@/lib/format/numbers';
import { readQty } from '@/lib/format/quantity';
import type { Coupon } from '@/lib/perfil/areaSettings';
import { normCode } from '@/lib/perfil/couponCode';

/** What a code does to a price; or why it does nothing. The backend has the same rule, held to the same cases. */
export function applyCoupon(
  value: number,
  typed: string,
  coupons: readonly Coupon[] = [],
  day: Day = today(),
): { value: number; discount: number; code: string } | { error: string } {
  const coupon = findCoupon(coupons, typed);
  if (!coupon) return { error: 'Cupom não encontrado.' };
  if (coupon.until && coupon.until < day) return { error: 'Cupom vencido.' };
  const discount = discountOn(value, coupon);
  return { value: roundCents(value - discount), discount, code: normCode(coupon.code) };
}

export function findCoupon(coupons: readonly Coupon[], typed: string): Coupon | undefined {
  const code = normCode(typed);
  return coupons.find((one) => code !== '' && normCode(one.code) === code);
}

/** What a coupon takes off a price: never more than there is. */
export const discountOn = (price: number, { kind, amount }: Pick<Coupon, 'kind' | 'amount'>): number =>
  Math.min(price, roundCents(kind === 'percent' ? (price * amount) / 100 : amount));

/** 10% de desconto · até 25/12/2027 */
export function couponText({ kind, amount, until }: Coupon): string {
  const discount = kind === 'percent' ? `${numStr(amount)}%` : brl(amount);
  return `${discount} de desconto${until ? ` · até ${isoToBr(until)}` : ''}`;
}

/** A new coupon as it is typed. */
export interface CouponForm extends Pick<Coupon, 'code' | 'kind'> {
  amount: string;
  until: string;
}

export const NEW_COUPON: CouponForm = { code: '', kind: 'percent', amount: '', until: '' };

/** Reads what is taken off a price, in percent or in reais: 0 for nothing typed, NaN for what is no number. */
export function readDiscount(typed: string, kind: Coupon['kind']): number {
  if (!typed.trim()) return 0;
  return kind === 'value' ? (parseMoney(typed) ?? NaN) : readQty(typed);
}

export const isDiscount = (amount: number, kind: Coupon['kind']): boolean =>
  amount >= 0 && (kind === 'value' || amount <= 100);

/** What was typed, as a coupon beside the others. */
export function readCoupon(form: CouponForm, coupons: readonly Coupon[]): FormRead<CouponForm, Coupon> {
  const { kind } = form;
  const code = normCode(form.code);
  const amount = readDiscount(form.amount, kind);
  const until = brToIso(form.until);
  if (code.length < 3) return { errors: { code: 'Código com pelo menos 3 letras/números.' } };
  if (coupons.some((other) => normCode(other.code) === code)) {
    return { errors: { code: 'Já existe um cupom com esse código.' } };
  }
  if (amount === 0 || !isDiscount(amount, kind)) {
    return { errors: { amount: 'Valor do desconto inválido.' } };
  }
  if (form.until && !until) return { errors: { until: 'Validade em DD/MM/AAAA.' } };
  return { value: { code, kind, amount, until: until || null } };
}
