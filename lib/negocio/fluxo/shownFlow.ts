import type { Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';

import { FLOW_KIND_LABEL, type CashFlowItem, type FlowKind } from './cashFlowItem';
import type { CashFlowPoint, CashFlowProjection, CashFlowWindow } from './projectFlow';

/** How far ahead the screen looks, in days. */
export const WINDOWS = [30, 60, 90] as const;

export interface ShownFlow extends CashFlowWindow {
  from: Day;
  to: Day;
  items: CashFlowItem[];
  bars: CashFlowPoint[];
  /** The first day that ends below zero. */
  firstNegative: Day | null;
}

/** The part of a projection that the next 30, 60 or 90 days make. */
export function shownFlow(flow: CashFlowProjection, days: (typeof WINDOWS)[number]): ShownFlow {
  const [from, to] = [flow.points[0]!.date, flow.points[days]!.date];
  const { firstNegative } = flow;
  return {
    ...flow.windows[WINDOWS.indexOf(days)]!,
    from,
    to,
    items: flow.items.filter(({ date }) => date <= to),
    bars: weeklyPoints(flow.points, days),
    firstNegative: firstNegative && firstNegative <= to ? firstNegative : null,
  };
}

/** One balance for each week, and the one at the end. */
const weeklyPoints = (points: readonly CashFlowPoint[], days: number): CashFlowPoint[] =>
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
