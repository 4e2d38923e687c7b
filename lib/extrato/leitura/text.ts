import { cut } from '@/lib/format/cut';
import type { DateOrder } from '@/lib/format/dateOrder';
import { isValidDate, MONTHS_SHORT, pad, type Day } from '@/lib/format/dates';
import { fold } from '@/lib/format/search';

import { excelSerialToIso } from './serialDay';

/** How texts of bank files are compared: lower case, no accents, one blank between words. */
export const norm = (text?: string | null): string => fold(text).replace(/\s+/g, ' ').trim();

/** Rounds to cents, an exact half upwards. Keys of lines hold such amounts: another rounding would miss old ones. */
export const r2 = (amount: number): number => Math.round(amount * 100) / 100 + 0;

/** Short and the same on every device; 32 bits of the text's UTF-16 units. */
export function hash(text: string): string {
  let value = 5381;
  for (let place = 0; place < text.length; place++) value = (value * 33 + text.charCodeAt(place)) | 0;
  return (value >>> 0).toString(36);
}

/** Recognises a layout by the row that names its columns. */
export const signatureOf = (header: readonly string[]): string => `h:${hash(header.map(norm).join('|'))}`;

/** The description of a movement, whatever a damaged file has in it. */
export function cleanDescription(text: string): string {
  const line = text.replace(UNWRITABLE, ' ').replace(/\s+/g, ' ');
  return cut(line.replace(/^[-– ]+/, ''), 140).replace(/[-– ]+$/, '') || 'Lançamento';
}

/** An amount as banks write it: 1.234,56, 1,234.56, R$ -10,00, (50,00), 50,00-, 50,00 D. NaN when it is none. */
export function brNum(value: string | number): number {
  if (typeof value === 'number') return value;
  const written = plainMinus(value)
    .trim()
    .replace(/^["']|"$/g, '');
  const inside = written.replace(/^\((.*)\)$/, '$1');
  const plain = inside.replace(/\s?[dc]$/i, '').replace(/R\$|\s/g, '');
  const [, sign, digits = '', end] = /^([-+]?)([\d.,]+)(-?)$/.exec(plain) ?? [];
  const amount = Number(withPoint(digits) || NaN);
  const isNegative = sign === '-' || end === '-' || /d$/i.test(inside);
  // Accountants' brackets around a negative amount take it back.
  return isNegative === (inside === written) ? -amount : amount;
}

/** Some files write a dash or the sign of mathematics. */
export const plainMinus = (text: string): string => text.replace(/[\u2212\u2013]/g, '-');

/** The day in a cell: 15/01/2024, 2024-01-15, 20240115…, "15 de março de 2024", 45306. Empty when there is none. */
export function anyDate(value: string | number, order: DateOrder = 'dmy'): Day {
  if (typeof value === 'number') {
    return value > 20_000 && value < 80_000 ? realDay(...excelSerialToIso(value).split(/\D/)) : '';
  }
  const text = value.trim().replace(/^"|"$/g, '');
  const [, year, month, date] = /^(\d{4})[-/.](\d\d?)[-/.](\d\d?)/.exec(text) ?? OFX_DAY.exec(text) ?? [];
  return (
    realDay(year, month, date) ||
    dayWithBars(text, order) ||
    dayInWords(text) ||
    (/^[3-7]\d{4}(\.\d+)?$/.test(text) ? anyDate(Number(text)) : '')
  );
}

/** No database keeps these: control signs, and halves of characters. */
const UNWRITABLE = /[\x00-\x1f\x7f-\x9f]|[\ud800-\udfff]/gu;

const OFX_DAY = /^(\d{4})(\d\d)(\d\d)(?:\d{0,6}(?:\.\d+)?(?:\[.*\])?)$/;

/** Of two kinds of marks the last one is the decimal mark; a kind that comes twice parts thousands. */
function withPoint(digits: string): string {
  const comma = digits.lastIndexOf(',');
  const point = digits.lastIndexOf('.');
  if (comma > point) return digits.replaceAll('.', '').replace(',', '.');
  if (comma >= 0) return digits.replaceAll(',', '');
  return digits.indexOf('.') < point ? digits.replaceAll('.', '') : digits;
}

function dayWithBars(text: string, order: DateOrder): Day {
  const [, first, second, shortYear = ''] = /^(\d\d?)[/.-](\d\d?)[/.-](\d{2,4})\b/.exec(text) ?? [];
  const year = shortYear.length === 2 ? `20${shortYear}` : shortYear;
  const [date, month] = order === 'dmy' ? [first, second] : [second, first];
  return Number(month) > 12 ? realDay(year, date, month) : realDay(year, month, date);
}

/** Some programs write the months so. */
const IN_ENGLISH = ['jan', 'feb', 'mar', 'apr', 'may', 'jun', 'jul', 'aug', 'sep', 'oct', 'nov', 'dec'];

function dayInWords(text: string): Day {
  const [, date, name = '', year] =
    /^(\d\d?)(?: de |[ /-])([a-z]{3})[a-z]*[.,]*(?: de |[ /-])(\d{4})/.exec(norm(text)) ?? [];
  const month = Math.max(MONTHS_SHORT.indexOf(name), IN_ENGLISH.indexOf(name));
  return realDay(year, String(month + 1), date);
}

function realDay(year?: string, month?: string, date?: string): Day {
  if (!year || !(Number(year) > 1990 && Number(year) < 2100)) return '';
  const day = `${year}-${pad(Number(month))}-${pad(Number(date))}`;
  return isValidDate(day) ? day : '';
}
