import { digits } from '@/lib/format/search';

/** True for the number of a person, written with or without its dots. */
export function validCpf(text: string): boolean {
  return endsInItsCheckDigits(digits(text), 11, 11);
}

/** The number of a company as banks know it: since July 2026 new ones have letters. Null when it is none. */
export function cnpjIn(text: string): string | null {
  const number = text.toUpperCase().replace(/^\s*CNPJ\b|[^0-9A-Z]/g, '');
  return endsInItsCheckDigits(number, 14, 9) ? number : null;
}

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
