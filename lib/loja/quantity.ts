import { withoutThousands } from '@/lib/format/money';
import { toNum } from '@/lib/format/numbers';

import type { Unit } from './records';
import { roundQty } from './stock';

const MEASURED: readonly string[] = ['kg', 'g', 'L', 'ml', 'm'] satisfies Unit[];

/**
 * Reads a typed quantity; NaN when there is none. "2.000" bricks are two thousand, as in a field for money, but "2.000"
 * kilos are two.
 */
export const readQty = (typed: string, unit: string): number =>
  roundQty(toNum(MEASURED.includes(unit) ? typed : withoutThousands(typed)));
