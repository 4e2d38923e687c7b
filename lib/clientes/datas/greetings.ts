import { addDays, fmtShort, isoToBr, type Day } from '@/lib/format/dates';
import { writtenMoney } from '@/lib/format/money';
import { firstName } from '@/lib/format/names';
import { numStr } from '@/lib/format/numbers';
import { capital, counted } from '@/lib/format/words';
import type { BirthdayCouponSettings, Coupon } from '@/lib/perfil/areaSettings';

import type { UpcomingDate } from './upcoming';

const BIRTHDAY_CODE = 'NIVER';

/** The same for a client all year, so that a second greeting gives no second coupon. */
export function birthdayCouponCode(clientId: string, year: number | string): string {
  const hash = Array.from(`${clientId}:${year}`).reduce(
    (value, letter) => (Math.imul(value, 31) + letter.charCodeAt(0)) >>> 0,
    7,
  );
  return BIRTHDAY_CODE + hash.toString(36).toUpperCase().padStart(4, '0').slice(-4);
}

export function birthdayCoupon(
  clientId: string,
  birthday: Day,
  { kind = 'percent', amount = 0, days = 30 }: BirthdayCouponSettings,
): Coupon {
  return {
    code: birthdayCouponCode(clientId, birthday.slice(0, 4)),
    kind,
    // Reais that were turned into a percentage: R$ 150 must not become 150%.
    amount: Math.min(kind === 'percent' ? 100 : Infinity, Math.max(0, amount)),
    until: addDays(birthday, Math.max(1, days)),
  };
}

/** Without the birthday coupons that have run out: each client gets a new one every year. */
export const pruneBirthdayCoupons = (coupons: readonly Coupon[], today: Day): Coupon[] =>
  coupons.filter(({ code, until }) => !(code.startsWith(BIRTHDAY_CODE) && until && until < today));

/** The coupons with a new birthday coupon: a client has one a year, which is as the newest greeting promises. */
export function withBirthdayCoupon(coupons: readonly Coupon[] = [], coupon: Coupon, today: Day): Coupon[] {
  const others = pruneBirthdayCoupons(coupons, today).filter(({ code }) => code !== coupon.code);
  return [...others, coupon];
}

/** Ends a greeting; empty without a coupon. */
export function couponLine(coupon?: Coupon | null): string {
  if (!coupon || !(coupon.amount > 0)) return '';
  const { code, kind, amount, until } = coupon;
  const discount = kind === 'value' ? writtenMoney(amount) : `${numStr(amount)}%`;
  return `\nPresente: cupom ${code} com ${discount} de desconto${until ? `, válido até ${isoToBr(until)}` : ''}.`;
}

/** The greeting for a date. Empty for a birthday, for which the professional has a text of their own. */
export function dateMessage(
  { kind, client, label, date, inDays, years = 0 }: UpcomingDate,
  professional: string,
  coupon?: Coupon | null,
): string {
  const name = firstName(client.name);
  const end = `${couponLine(coupon)}${professional && `\n${professional}`}`;
  const when = inDays === 0 ? 'hoje' : `dia ${fmtShort(date)}`;
  if (kind === 'cliente') {
    const since = counted(years, 'ano');
    return `Oi ${name}! ${capital(when)} faz ${since} que você é cliente. Obrigado pela confiança! 💛${end}`;
  }
  if (kind === 'especial') {
    return `Oi ${name}! Lembrei que ${when} é uma data especial (${label}). Desejo um dia lindo! 💛${end}`;
  }
  return '';
}
