import { toMin } from '@/lib/agenda/horarios/minutes';
import type { Told } from '@/lib/consequences/records';
import type { Time } from '@/lib/format/dates';
import { brl, sum } from '@/lib/format/money';
import type { Sale } from '@/lib/loja/records';
import { isOfMachine } from '@/lib/loja/sales';

import { centsOf } from '../conciliacao/match/amountIndex';

/** Of a sale whose report says no time. */
export const NO_TIME: Time = '12:00';

/** Between the card machine and what was typed beside it. */
const MINUTES = 30;

/**
 * Sales that were typed without a signal while another phone imported the report of the card machine. Round prices come
 * again each day, so way of paying and time have to fit, too.
 */
export function salesTwice(fresh: readonly Sale[]): Told[] {
  const sold = fresh.filter(({ canceled }) => !canceled);
  const left = new Set(sold.filter(isOfMachine));
  const hasTimes = [...left].some(({ time }) => time !== NO_TIME);
  const isSame = (typed: Sale) => (other: Sale) =>
    other.date === typed.date &&
    other.method === typed.method &&
    centsOf(other.total) === centsOf(typed.total) &&
    (!hasTimes || Math.abs(toMin(other.time) - toMin(typed.time)) <= MINUTES);
  const twice = sold.filter((sale) => {
    const same = !isOfMachine(sale) && [...left].find(isSame(sale));
    return same && left.delete(same);
  });
  if (twice.length === 0) return [];
  const worth = brl(sum(twice.map(({ total }) => total)));
  const text =
    twice.length === 1
      ? `1 venda (${worth}) pode estar duas vezes na loja: da maquininha e digitada.`
      : `${twice.length} vendas (${worth}) podem estar duas vezes na loja: da maquininha e digitadas.`;
  return [{ text }];
}
