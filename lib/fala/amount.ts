import { roundCents } from '@/lib/format/money';

import { findAll, type Found, type Match, type Word } from './sentence';

export interface Amount {
  /** In reais. */
  total: number;
  /** "Em 3x de 100" is 300 in three parts. */
  parts?: number;
}

/** What was paid or received. Takes the words that are left when day, time and person were found. */
export function amountIn(words: readonly Word[]): Found<Amount> | undefined {
  const [split] = findAll(words, IN_PARTS);
  if (split) {
    const [count, each = ''] = split.parts;
    const parts = Number(count);
    return { value: { total: roundCents(parts * valueOf(each)), parts }, used: split.used };
  }
  const numbers = findAll(words, NUMBERS);
  const found =
    numbers.find(isMarked) ??
    numbers.find((one) => one.parts[0] && !countsThings(one)) ??
    numbers.find((one) => !countsThings(one)) ??
    numbers[0];
  const price = found ? priceOf(found) : 0;
  if (!found || !price) return undefined;
  const [, , , , each] = found.parts;
  const count = each ? Number(numbers.find(countsThings)?.parts[1] ?? 1) : 1;
  return { value: { total: roundCents(price * count) }, used: found.used };
}

/** A number as people write it: 1.200, 12,50 or 12.50, but no time and no date. */
const NUMBER = String.raw`(?<![\d:/])\b(\d+(?:[.,]\d+)*)\b(?![:/])`;
const MONEY = 'reais|real|contos?|pilas?|mangos?|pratas?';
/** What comes after a price. Any other word is the thing that a number counts: "2 bolos 60". */
const AFTER_PRICE =
  /^(?: ?$|  | (?:e|ou|d[aeo]s?|n[ao]s?|n?uma?|em|com|por|pr[ao]s?|para|pel[ao]|aos?|as?|os?|so|cada|meu|minha)\b)/;

const IN_PARTS = new RegExp(
  String.raw`\b(?:em )?(\d{1,2}) (?:x|vezes|parcelas|prestacoes) de (?:r?\$ )?${NUMBER}(?: (?:${MONEY})\b)?`,
  'g',
);
/** "por 12 reais e 50 centavos cada um", with all but the number left out or not. */
const NUMBERS = new RegExp(
  String.raw`((?:\b(?:por|a) )?r?\$ |\b(?:por|a) )?${NUMBER}(?: (${MONEY}|centavos)\b)?` +
    String.raw`(?: e (\d\d?(?= centavos\b)|\d\d(?![\d.,:/]))(?: centavos\b)?)?(?: (cada)\b(?: uma?\b)?)?`,
  'g',
);

const isMarked = ({ parts: [mark = '', , unit] }: Match): boolean => mark.includes('$') || unit !== undefined;

const countsThings = (one: Match): boolean => !isMarked(one) && !AFTER_PRICE.test(one.after);

function priceOf({ parts: [, number = '', unit, cents] }: Match): number {
  if (unit === 'centavos') return valueOf(number) / 100;
  // "64 e 20" are 64,20.
  return valueOf(number) + (/[.,]\d{1,2}$/.test(number) ? 0 : Number(cents ?? 0) / 100);
}

function valueOf(number: string): number {
  const [, whole = '', cents = ''] = /^(.*?)(?:[.,](\d{1,2}))?$/.exec(number) ?? [];
  return Number(`${whole.replace(/[.,]/g, '')}.${cents || 0}`);
}
