/**
 * Rounds reais to cents, an exact half away from zero, as a person and the database would.
 * Every amount that was computed passes here.
 */
export function roundCents(amount: number): number {
  // 5 % of R$ 199,90 is 9,995, but may come out a trace below it in binary. A few parts in 10^16 lift such
  // a half over the line and are far too little to lift anything else.
  const cents = Math.round(Math.abs(amount) * 100 * (1 + 8 * Number.EPSILON));
  return amount < 0 && cents > 0 ? -cents / 100 : cents / 100;
}

/** Adds up reais and rounds once at the end. */
export const sum = (amounts: number[]): number =>
  roundCents(amounts.reduce((total, amount) => total + amount, 0));

/** What they are on average; 0 without any. */
export const mean = (amounts: number[]): number => roundCents(sum(amounts) / (amounts.length || 1));

/** R$ 1.234,50 */
export function brl(amount: number): string {
  const [whole = '', cents] = roundCents(Math.abs(amount)).toFixed(2).split('.');
  return `${amount < 0 ? '-' : ''}R$ ${whole.replace(/\B(?=(\d{3})+$)/g, '.')},${cents}`;
}

/** R$ 1.234,50, which no line break parts. */
export const unbrokenMoney = (amount: number): string => brl(amount).replace(' ', '\xa0');

/** R$ 1234,50: without the point of the thousands, as people write it in a message. */
export const writtenMoney = (amount: number): string => brl(amount).replaceAll('.', '');

/**
 * Reads an amount as people type and paste it: "1.200,50", "1.200", "12.50", "12,5", "12 50", "R$ 80".
 * Null when it is no amount.
 */
export function parseMoney(text: string): number | null {
  const typed = text.replace(/R\$/g, ' ').replace('−', '-');
  const plain = withoutThousands(typed.replace(/^([-\s]*\d[\d\s]*)\s(?=\d\d\s*$)/, '$1,')).replace(',', '.');
  return /^-?(\d+\.?\d*|\.\d+)$/.test(plain) ? roundCents(Number(plain)) : null;
}

/** The same where it may be left out: 0 then. */
export const amountOrNone = (typed: string): number | null => (typed.trim() ? parseMoney(typed) : 0);

/** "1.200", "1 200" and "1.200,50" without what parts the thousands; the point of "12.50" and "0.500" is a decimal one. */
export const withoutThousands = (typed: string): string =>
  withoutBlanks(typed).replace(typed.includes(',') ? /\.(?=.*,)/g : /(?<=[1-9][\d.]*)\.(?=\d{3}(?!\d))/g, '');

/** Blanks between digits stay, but for those before three of them: "1 5" is no 15. */
export const withoutBlanks = (typed: string): string =>
  typed.replace(/(?<=\d)\s(?=\d{3}(?!\d))|(?<!\d)\s+|\s+(?!\s*\d)/g, '');

/** For a field that takes an amount. */
export const maskAmount = (text: string): string => text.replace(/[^\d.,\s]/g, '');

/** What a field says of an amount that can't be read. */
export const UNREAD = 'Confira o valor. Exemplo: 120,50';

/** For a field whose text counts as it is typed. Left empty, it says nothing. */
export const amountError = (typed: string): string | undefined =>
  typed.trim() && parseMoney(typed) === null ? UNREAD : undefined;

/** Reads a price, which may be left out or be words ("a combinar"): 0 then, and null when its digits make no price. */
export function parsePrice(text: string): number | null {
  const price = /\d/.test(text) ? parseMoney(text) : 0;
  return price !== null && price >= 0 ? price : null;
}
