import { roundCents } from '@/lib/format/money';

import { bareText, findAll, textOf, without, type Found, type Match, type Word } from './sentence';
import { iDid, othersDid } from './verbs';
import { MONTH_WORDS } from './words/lists';

export interface Amount {
  /** In reais. */
  total: number;
  /** "Em 3x de 100" is 300 in three parts, as is "300 em 3x". */
  parts?: number;
}

/** "A parcela 3 de 12 do carro": which one it is, where a price is said besides. */
const WHICH = /\b(?:parcela|prestacao|mensalidade) \d{1,2}(?:\/\d{1,2}| de \d{1,2})?(?![\d.,])(?=.* \d)/g;

/** What was paid or received. Takes the words that are left when day, time and person were found. */
export function amountIn(all: readonly Word[]): Found<Amount> | undefined {
  const words = without(all, [...all.filter(isOrdinal), ...(findAll(all, WHICH)[0]?.used ?? [])]);
  const [split] = findAll(words, IN_PARTS);
  if (split) {
    const [count, ...each] = split.parts;
    const parts = Number(count);
    return { value: { total: roundCents(parts * priceOf(['', ...each])), parts }, used: split.used };
  }
  const numbers = findAll(words, NUMBERS);
  const isCount = (one: Match) =>
    countsThings(one) ||
    (isYear(one) && numbers.length > 1) ||
    (one === numbers[0] && !!numbers[1] && !isMarked(one) && SOLD.test(bareText(words)));
  const prices = numbers.filter((one) => !isCount(one));
  const behind = (verbs: RegExp) =>
    prices.find(({ used: [first] }) => verbs.test(words[words.indexOf(first!) - 1]?.bare ?? ''));
  const [over] = findAll(words, OVER_MONTHS);
  const found =
    (over ? undefined : (behind(I_MOVED) ?? behind(OTHERS_MOVED))) ??
    prices.find(isMarked) ??
    prices.find(({ parts }) => parts[0]) ??
    prices.find(({ parts }) => /[.,]\d\d$/.test(parts[1] ?? '')) ??
    prices[0];
  // "Pagou 60, 30 no pix e 30 em dinheiro" is no 60,30.
  const isList = found && /\d, /.test(textOf(found.used));
  const price = found ? priceOf(isList ? found.parts.slice(0, 3) : found.parts) : 0;
  if (!found || !price) return undefined;
  const [, , , , each] = found.parts;
  const count = each ? Number(numbers.find(isCount)?.parts[1] ?? 1) : 1;
  const share = found.parts[0]?.startsWith('metade') ? 0.5 : 1;
  const total = roundCents(price * count * share);
  const parts = Number(over?.parts[0]);
  return parts > 1
    ? { value: { total, parts }, used: [...found.used, ...over!.used] }
    : { value: { total }, used: found.used };
}

/** "13º salário", "2a via"; nor is "10%" a price. */
const isOrdinal = ({ typed }: Word, place: number, all: readonly Word[]): boolean =>
  /^\d+ ?[ºª°%]/.test(typed) || (/^\d+$/.test(typed) && /^[ao]$/.test(all[place + 1]?.bare ?? ''));

/** A number as people write it: 1.200, 12,50 or 12.50, but no time, no date, no name ("peguei um 99") and no "dividi em 3". */
const NUMBER = String.raw`(?<![\d:/]|\b(?:um|o|no|do|em|dia|as) )\b(?!(?:[12]?\d|3[01]) de (?:${MONTH_WORDS.join('|')})\b)(\d+(?:[.,]\d+)*)\b(?![:/])`;
const MONEY = 'reais|reias|real|contos?|pilas?|mangos?|pratas?';
/** "2 bolos", "3 kg", "1 tênis": such a number counts things. "50 mercado" is a price. */
const THINGS =
  /^ (?!mais\b|menos\b|depois\b|antes\b|ontem\b|(?:d[aeo]|n[ao]|pr[ao])s\b|onibus\b|gas\b)(?:[a-z]{3,}s|kg|g|gr|mg|l|ml|m|cm|mm|gb|un|x)\b/;

/** "Vendi 2 creme 70": many people leave the plural out. */
const SOLD = new RegExp(
  String.raw`\b(?:${iDid('sell', 'buy')}) \d{1,3} (?!(?:d[aeo]|n[ao]|em|e|por|pr[ao]|para)\b)[a-z]{3,}`,
);

/** "A conta deu 85, paguei 40", "ficou 500, ele deu 300". */
const I_MOVED = new RegExp(`^(?:${iDid('spend', 'earn')})$`);
const OTHERS_MOVED = new RegExp(`^(?:${othersDid('give')})$`);

/** "12 reais e 50 centavos", "12 e meio"; some recognisers write "12 50". */
const PRICE =
  String.raw`${NUMBER}(?: (${MONEY}|centavos)\b)?(?: (?:e )?(\d\d?(?= centavos\b)|(?<= e )(?:\d\d(?![\d.,:/])|meio\b)|` +
  String.raw`(?<=\b\d{1,3} )\d\d(?![\d.,:/]| (?:${MONEY}|x|vezes|\d)))(?: centavos\b)?)?`;

const IN_PARTS = new RegExp(
  String.raw`\b(?:em )?(\d{1,2}) (?:x|vezes|parcelas|prestacoes) de (?:r?\$ )?${PRICE}`,
  'g',
);
/** "por 12 reais cada um", with all but the number left out or not. */
const NUMBERS = new RegExp(
  String.raw`((?:\b(?:por|a|metade d[aeo]s?) )?r?\$ |\b(?:por|a|metade d[aeo]s?) )?${PRICE}(?: (cada)\b(?: uma?\b)?)?`,
  'g',
);

/** "Em 6x", "6x no cartão". */
const OVER_MONTHS =
  /(?:\bem |\b(?=\d+ (?:x|vezes) (?:no c|cartao|sem juros)))(\d{1,2}) (?:x|vezes|parcelas|prestacoes)\b/g;

/** "IPTU 2027 890." */
const isYear = (one: Match): boolean => !isMarked(one) && /^20[2-4]\d$/.test(one.parts[1] ?? '');

const isMarked = ({ parts: [mark = '', , unit] }: Match): boolean => mark.includes('$') || unit !== undefined;

const countsThings = (one: Match): boolean =>
  !isMarked(one) &&
  (THINGS.test(one.after) || (one.parts[1] === '1' && !one.parts[3] && /^ [a-z]{3,}/.test(one.after)));

function priceOf([, number = '', unit, cents]: Match['parts']): number {
  if (unit === 'centavos') return valueOf(number) / 100;
  // "64 e 20" are 64,20.
  const more = cents === 'meio' ? 50 : Number(cents ?? 0);
  return valueOf(number) + (/[.,]\d{1,2}$/.test(number) ? 0 : more / 100);
}

function valueOf(number: string): number {
  const [, whole = '', cents = ''] = /^(.*?)(?:[.,](\d{1,2}))?$/.exec(number) ?? [];
  return Number(`${whole.replace(/[.,]/g, '')}.${cents || 0}`);
}
