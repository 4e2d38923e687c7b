import { digits } from './search';

/**
 * What a phone field shows while a number is typed: (71) 99999-1234. A number pasted with Brazil's country code
 * loses it, one of another country stays as written; a field must therefore set no `maxLength`.
 */
export function formatPhone(written: string): string {
  // Address books copy numbers with marks around them that nobody sees.
  const text = written.replace(/\p{Cf}/gu, '');
  if (/^\D*\+(?!\s*55\D*\d)/.test(text)) return text;
  const number = nationalDigits(text).slice(0, 11);
  const [area, rest] = [number.slice(0, 2), number.slice(2)];
  if (!rest) return area && `(${area}`;
  const split = rest.length > 8 ? 5 : 4;
  return `(${area}) ${rest.slice(0, split)}${rest.length > split ? `-${rest.slice(split)}` : ''}`;
}

/** Drops the country code, the 0 of a call to another city, or that 0 with the code of a phone company. */
export const withoutPrefix = (number: string): string => number.replace(/^(55|0\d\d|0)(?=\d{10,11}$)/, '');

/** The digits that find a whole number, however it was copied; none in a part of one, or in words. */
export function wholeNumber(typed: string): string {
  const text = typed.replace(/\p{Cf}/gu, '');
  const isWhole = text.includes('+') || digits(text).length >= 10;
  return isWhole && /^[\d\s()\-.+]+$/.test(text) ? nationalDigits(text) : '';
}

/** 55 is also the area code of Santa Maria: it is the country's only after a plus or before a whole number. */
function nationalDigits(text: string): string {
  const all = digits(text);
  const number = /^\D*\+/.test(text) ? all.slice(2) : all;
  return (/^\s*(55|0)|\+/.test(text) ? withoutPrefix(number) : number).replace(/^0+/, '');
}

export const hasAreaCode = (phone: string): boolean => digits(phone).length >= 10;

/** What a form says of a number that nobody could be called by. */
export const NO_AREA_CODE = 'Informe DDD + número.';
