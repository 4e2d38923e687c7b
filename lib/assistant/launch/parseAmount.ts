import { roundCents } from '@/lib/format/money';
import { fold } from '@/lib/format/search';

import { numberInWords } from './numberWords';

/** A number as people write it: 1.200, 12,50 or 12.50. */
export const NUMBER = String.raw`(?:\d{1,3}(?:\.\d{3})+(?!\d)|\d+)(?:[.,]\d{1,2}(?!\d))?`;

const AMOUNT = new RegExp(
  String.raw`(${NUMBER})(\s*mil\b)?(?:\s*(?:real|reais)\b)?(?:\s*e\s*(\d{1,3})(?!\d|[.,]\d)(\s*centavos?\b)?)?`,
);

/** The amount that a sentence speaks of, in reais. Null without one. */
export const parseAmount = (text: string): number | null => readAmount(text).amount;

/** The amount, and the folded sentence without it. */
export function readAmount(text: string): { amount: number | null; rest: string } {
  const said = fold(text).replace(/r\$\s*/g, '');
  const found = AMOUNT.exec(said);
  if (!found) return { amount: numberInWords(said), rest: said };
  const [whole, number = '', mil, more, centavos] = found;
  const value = valueOf(number) * (mil ? 1000 : 1);
  return { amount: roundCents(value + added()), rest: said.replace(whole, ' ') };

  /** "2 mil e 500" are 2500, "50 e 30" are 50,30. */
  function added(): number {
    if (!more) return 0;
    if (mil && !centavos) return Number(more);
    return more.length <= 2 && !/[.,]\d{1,2}$/.test(number) ? Number(more) / 100 : 0;
  }
}

/** Of a text that `NUMBER` has matched. */
export function valueOf(number: string): number {
  const [, whole = '', cents = ''] = /^(.*?)(?:[.,](\d{1,2}))?$/.exec(number) ?? [];
  return Number(`${whole.replaceAll('.', '')}.${cents || 0}`);
}
