import { moneyStr } from './numbers';

/** A text, a number, or nothing. */
export type Cell = string | number | null | undefined;

/** A spreadsheet file as programs set to Brazilian Portuguese open it. */
export function toCSV(header: Cell[], rows: Cell[][]): string {
  const lines = [header, ...rows].map((cells) => cells.map(written).join(';') + '\r\n');
  // Without the mark in front, accents come out wrong.
  return '\ufeff' + lines.join('');
}

function written(cell: Cell): string {
  if (typeof cell !== 'string') return moneyStr(cell);
  const text = noFormula(cell);
  return text !== cell || /[;"\r\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
}

/** A spreadsheet runs a text that begins like this as a formula, and clients write some of these texts. */
export const noFormula = (text: string): string =>
  /^[=+\-@\t\r]/.test(text) && !PHONE_ABROAD.test(text) ? `'${text}` : text;

const PHONE_ABROAD = /^\+[\d ()]+$/;
