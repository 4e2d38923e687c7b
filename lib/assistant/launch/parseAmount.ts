import { roundCents } from '@/lib/format/money';
import { fold } from '@/lib/format/search';

import { numberInWords } from './numberWords';

/** A number as people write it: 1.200, 12,50 or 12.50. */
export const NUMBER = String.raw`(?:\d{1,3}(?:\.\d{3})+(?!\d)|\d+)(?:[.,]\d{1,2}(?!\d))?`;

const AMOUNT = new RegExp(
  String.raw`(?<mark>r\$\s*|\bpor )?(?<number>${NUMBER})(?<mil>\s*mil\b)?(?<unit>\s*(?:real|reais)\b)?` +
    String.raw`(?:\s*e\s*(?<more>\d{1,3})(?!\d|[.,]\d)(?<cents>\s*centavos?\b)?)?`,
  'g',
);

/** The amount that a sentence speaks of, in reais. Null without one. */
export const parseAmount = (text: string): number | null => readAmount(text).amount;

/** The amount, and the folded sentence without it. */
export function readAmount(text: string): { amount: number | null; rest: string } {
  const said = fold(text);
  const numbers = [...said.matchAll(AMOUNT)];
  // "Comprei 2 pizzas, 50 reais": the first number may count the things.
  const found = numbers.find(isPrice) ?? numbers[0];
  if (!found) return { amount: numberInWords(said), rest: said };
  const { number = '', mil, more, cents } = found.groups ?? {};
  const amount = valueOf(number) * (mil ? 1000 : 1) + added(number, !!mil && !cents, more);
  return { amount: roundCents(amount), rest: said.replace(found[0], ' ') };
}

/** Of a text that `NUMBER` has matched. */
export function valueOf(number: string): number {
  const [, whole = '', cents = ''] = /^(.*?)(?:[.,](\d{1,2}))?$/.exec(number) ?? [];
  return Number(`${whole.replaceAll('.', '')}.${cents || 0}`);
}

function isPrice({ groups: { mark = '', unit } = {}, index, 0: whole, input }: RegExpMatchArray): boolean {
  const isLast = /^( cada)?\W*$/.test((input ?? '').slice((index ?? 0) + whole.length));
  return !!unit || mark.startsWith('r') || (mark !== '' && isLast);
}

/** "2 mil e 500" are 2500, "50 e 30" are 50,30. */
function added(number: string, thousands: boolean, more = ''): number {
  if (thousands) return Number(more);
  return more.length <= 2 && !/[.,]\d{1,2}$/.test(number) ? Number(more) / 100 : 0;
}
