import { sum } from '@/lib/format/money';

import { FLOW_KIND_LABEL, type CashFlowItem, type FlowKind } from './cashFlowItem';
import type { CashFlowPoint } from './projectFlow';

/** How far ahead the screen looks, in days. */
export const WINDOWS = [30, 60, 90] as const;

/** One balance for each week, and the one at the end. */
export const weeklyPoints = (points: readonly CashFlowPoint[], days: number): CashFlowPoint[] =>
  points.slice(0, days + 1).filter((_, day) => day === days || day % 7 === 6);

export interface KindTotal {
  kind: FlowKind;
  count: number;
  total: number;
}

/** What each kind brings or takes, in the order of their names. */
export const totalsByKind = (items: readonly CashFlowItem[]): KindTotal[] =>
  KINDS.map((kind) => {
    const amounts = items.filter((item) => item.kind === kind).map(({ amount }) => amount);
    return { kind, count: amounts.length, total: sum(amounts) };
  }).filter(({ count }) => count > 0);

const KINDS = Object.keys(FLOW_KIND_LABEL) as FlowKind[];
