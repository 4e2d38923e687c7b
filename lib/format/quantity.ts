import { withoutBlanks, withoutThousands } from './money';
import { toNum } from './numbers';

/** Units of which there are parts, as there are of a percentage. */
const MEASURED = ['kg', 'g', 'L', 'ml', 'm'];

/**
 * Reads a typed quantity, or a rate, which has no unit: "1,5", ",5". NaN when there is none. "2.000" bricks are two thousand,
 * as in a field for money, but "2.000" kilos are two.
 */
export function readQty(typed: string, unit?: string): number {
  const isMeasured = unit === undefined || MEASURED.includes(unit);
  const plain = (isMeasured ? withoutBlanks : withoutThousands)(typed);
  if (/\s/.test(plain)) return NaN;
  return roundQty(toNum(plain.replace(/^-?(?=[.,]\d)/, '$&0')));
}

/** The same where it may be left out: 0 then. */
export const qtyOrNone = (typed: string, unit?: string): number => (typed.trim() ? readQty(typed, unit) : 0);

/** Quantities have at most three decimals. */
export const roundQty = (qty: number): number => Math.round(qty * 1000) / 1000;
