import { brNum, plainMinus } from '../leitura/text';

import type { PdfCell, PdfLine } from './lines';

export interface Money {
  /** Never below zero. */
  v: number;
  /** The sign that is written; 0 when none is. */
  sign: -1 | 0 | 1;
  /** The sign is a D or a C: money that went out or came in, on invoices too. */
  isSide: boolean;
}

/** A part of a line, from `x` to `r`: text, or an amount. */
export interface Piece {
  x: number;
  r: number;
  s: string;
  money: Money | null;
}

export type AmountPiece = Piece & { money: Money };

/** 1.234,56 */
const DIGITS = /\d{1,3}(?:\.\d{3})*,\d\d/;
const SIGN = String.raw`\s*[-+]?\s*`;
const SIGN_BEHIND = String.raw`(?:-| -(?=\s*$))?`;
const SIDE = String.raw`(?:\s*(?:[DC]\b|\([-+]\)))?`;
/** An amount with all that may stand around it. */
const TOKEN = new RegExp(
  String.raw`\(?${SIGN}(?:R\$)?${SIGN}${DIGITS.source}${SIGN_BEHIND}\s*\)?${SIDE}`,
  'gi',
);

/** The first amount in a text. */
export function moneyOf(text: string): Money | null {
  const plain = plainMinus(text).trim();
  const found = DIGITS.exec(plain);
  if (!found) return null;
  const [digits] = found;
  const before = plain.slice(0, found.index);
  const after = plain.slice(found.index + digits.length);
  return { v: brNum(digits), sign: signOf(before, after), isSide: /\b[dc]$/i.test(after) };
}

/** Cuts a cell into its texts and amounts: many files have both in one. */
export function piecesOf({ x, w, s }: PdfCell): Piece[] {
  const step = w / Math.max(1, s.length);
  const piece = (from: number, to: number, isMoney: boolean): Piece[] => {
    const text = s.slice(from, to);
    const money = isMoney ? moneyOf(text) : null;
    return text.trim() ? [{ x: x + from * step, r: x + to * step, s: text.trim(), money }] : [];
  };
  const pieces: Piece[] = [];
  let end = 0;
  for (const { 0: token, index } of plainMinus(s).matchAll(TOKEN)) {
    const from = index + token.search(/\S/);
    const to = index + token.trimEnd().length;
    if (/\S/.test(s[from - 1] ?? ' ') || /\S/.test(s[to] ?? ' ')) continue;
    pieces.push(...piece(end, from, false), ...piece(from, to, true));
    end = to;
  }
  return [...pieces, ...piece(end, s.length, false)];
}

export const isAmount = (piece: Piece): piece is AmountPiece => piece.money !== null;

export const amountsOf = ({ cells }: PdfLine): AmountPiece[] => cells.flatMap(piecesOf).filter(isAmount);

/** Whether a cell is an amount and nothing else. */
export function isWhollyAmount(cell: PdfCell): boolean {
  const [first, ...more] = piecesOf(cell);
  return !!first?.money && more.length === 0;
}

function signOf(before: string, after: string): Money['sign'] {
  if (/-\s*(R\$)?\s*$/i.test(before) || /^ ?-|\(-\)$|\bd$/i.test(after)) return -1;
  if (/\+\s*(R\$)?\s*$/i.test(before) || /\(\+\)$|\bc$/i.test(after)) return 1;
  return before.startsWith('(') && after.endsWith(')') ? -1 : 0;
}
