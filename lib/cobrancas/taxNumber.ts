import { digits } from '@/lib/format/search';

/** True for the number of a person, written with or without its dots. */
export function validCpf(text: string): boolean {
  return endsInItsCheckDigits(digits(text), 11, 11);
}

/** True for the number of a company. */
export function validCnpj(text: string): boolean {
  return endsInItsCheckDigits(digits(text), 14, 9);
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
    .reduce((total, digit, place) => total + Number(digit) * (2 + (place % (highestWeight - 1))), 0);
  const rest = sum % 11;
  return rest < 2 ? 0 : 11 - rest;
}
