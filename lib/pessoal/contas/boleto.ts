import { addDays, fmtShort, type Day } from '@/lib/format/dates';
import { digits } from '@/lib/format/search';

/** What the code of a boleto says: of one from a bank, or of a bill for light, water, taxes and the like. */
export interface BoletoInfo {
  kind: 'bancario' | 'convenio';
  /** The 44 digits of the bars, also where the longer line above them was typed. */
  barcode: string;
  /** The number of the bank. */
  bank?: string;
  /** In reais; null where the code leaves it open. */
  amount: number | null;
  due: Day | null;
  /** False when a digit must be wrong. */
  valid: boolean;
}

/** The forms that a code may have: as bars, as the typed line of a bank, as that of everybody else. */
const [BARS, BANK_LINE, OTHER_LINE] = [44, 47, 48];

export function parseBoleto(text: string, today: Day): BoletoInfo | null {
  const barcode = barsOf(digits(text));
  if (!barcode) return null;
  if (barcode.startsWith('8')) {
    // Another third digit counts something else than reais.
    const amount = /^..[68]/.test(barcode) ? amountAt(barcode, 4, 15) : null;
    return { kind: 'convenio', barcode, amount, due: null, valid: true };
  }
  return {
    kind: 'bancario',
    barcode,
    bank: barcode.slice(0, 3),
    amount: amountAt(barcode, 9, 19),
    due: factorToDate(Number(barcode.slice(5, 9)), today),
    valid: Number(barcode[4]) === checkDigit(barcode.slice(0, 4) + barcode.slice(5)),
  };
}

/**
 * The boleto in a field after a change; null while it may not be whole yet. Typed digit by digit, a line passes the
 * lengths of shorter codes on its way.
 */
export function boletoTyped(text: string, before: string, today: Day): BoletoInfo | null {
  const [code, old] = [digits(text), digits(before)];
  const atOnce = code !== old && Math.abs(code.length - old.length) !== 1;
  if (code.length === BARS && !atOnce) return null;
  if (code.length === BANK_LINE && code.startsWith('8')) return null;
  return parseBoleto(code, today);
}

/** The line above the bars, which the apps of banks take; a code that is no boleto's stays as it is. */
export function lineOf(barcode: string): string {
  if (barcode.length !== BARS) return barcode;
  if (barcode.startsWith('8')) {
    const digitOf = /^..[67]/.test(barcode) ? byTen : byEleven;
    return barcode.replace(/\d{11}/g, (part) => part + digitOf(part));
  }
  const parts = [barcode.slice(0, 4) + barcode.slice(19, 24), barcode.slice(24, 34), barcode.slice(34)];
  return parts.map((part) => part + byTen(part)).join('') + barcode.slice(4, 19);
}

/** What to say once a code has filled in a form. */
export function readText({ valid, amount, due }: BoletoInfo, money: (amount: number) => string): string {
  if (!valid) return 'Código lido, mas o dígito verificador não confere. Confira os números.';
  return `Boleto lido${amount ? `: ${money(amount)}` : ''}${due ? `, vence ${fmtShort(due)}` : ''}`;
}

/** Boletos count the days to their due date from a day of long ago; 9999 days later they began anew. */
export function factorToDate(factor: number, today: Day): Day | null {
  if (!factor) return null;
  return today >= '2025-01-23' ? addDays('2025-02-22', factor - 1000) : addDays('1997-10-07', factor);
}

function barsOf(code: string): string | null {
  if (code.length === BARS) return code;
  // The lines have check digits between their parts.
  if (code.length === BANK_LINE) {
    const free = code.slice(4, 9) + code.slice(10, 20) + code.slice(21, 31);
    return code.slice(0, 4) + code.slice(32) + free;
  }
  if (code.length === OTHER_LINE && code.startsWith('8')) return code.replace(/(\d{11})\d/g, '$1');
  return null;
}

const amountAt = (barcode: string, from: number, to: number): number | null =>
  Number(barcode.slice(from, to)) / 100 || null;

function checkDigit(others: string): number {
  const rest = 11 - (weighed(others) % 11);
  return rest >= 10 ? 1 : rest;
}

/** The check digits of the lines' parts. */
function byEleven(part: string): number {
  const rest = weighed(part) % 11;
  return rest < 2 ? 0 : rest === 10 ? 1 : 11 - rest;
}

function byTen(part: string): number {
  const doubled = [...part].reverse().map((digit, place) => Number(digit) * (place % 2 === 0 ? 2 : 1));
  const total = doubled.reduce((sum, value) => sum + (value > 9 ? value - 9 : value), 0);
  return (10 - (total % 10)) % 10;
}

/** The digits from the last one on, times 2, 3 … 9, 2 … */
const weighed = (code: string): number =>
  [...code].reverse().reduce((sum, digit, place) => sum + Number(digit) * (2 + (place % 8)), 0);
