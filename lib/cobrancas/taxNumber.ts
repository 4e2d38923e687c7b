import { digits } from '@/lib/format/search';

/** True for the number of a person, written with or without its dots. */
export function validCpf(text: string): boolean {
  return endsInItsCheckDigits(digits(text), 11, 11);
}

/**
 * The number of a company as banks know it, also out of other words: since July 2026 new ones have letters. Null when there
 * is none.
 */
export function cnpjIn(text: string): string | null {
  const written = [...text.toUpperCase().matchAll(CNPJ)].map(([, number = '']) => number.replace(/\W/g, ''));
  return [digits(text), ...written].find((number) => endsInItsCheckDigits(number, 14, 9)) ?? null;
}

/** From any word on, as the one before may look like its beginning. */
const CNPJ = /\b(?=([\dA-Z]{2}(?:\W{0,3}[\dA-Z]{3}){2}\W{0,3}[\dA-Z]{4}\W{0,3}\d\d)\b)/g;

function endsInItsCheckDigits(number: string, length: number, highestWeight: number): boolean {
  // A repeated digit passes the sums, but is given to nobody.
  if (number.length !== length || /^(\d)\1*$/.test(number)) return false;
  const start = number.slice(0, -2);
  const first = start + checkDigit(start, highestWeight);
  return number === first + checkDigit(first, highestWeight);
}

/** The weights run from the right: 2, 3 … up to the highest, then from 2 again. */
function checkDigit(number: string, highestWeight: number): number {
  const sum = Array.from(number)
    .reverse()
    .reduce((total, sign, place) => total + valueOf(sign) * (2 + (place % (highestWeight - 1))), 0);
  const rest = sum % 11;
  return rest < 2 ? 0 : 11 - rest;
}

/** A letter counts on from the digits, by its code: A is 17. */
const valueOf = (sign: string): number => sign.charCodeAt(0) - '0'.charCodeAt(0);
