import { roundCents, sum } from '@/lib/format/money';

/** How a month's profit is shared out, in reais. */
export interface ProlaboreSplit {
  /** Below zero after a loss, of which nothing is shared out. */
  profit: number;
  prolabore: number;
  reserve: number;
  reinvest: number;
}

export function prolabore(
  grossProfit: number,
  expenses: number,
  das: number,
  prolaborePct: number,
  reservePct: number,
): ProlaboreSplit {
  const profit = sum([grossProfit, -expenses, -das]);
  const shared = Math.max(0, profit);
  const home = roundCents((shared * prolaborePct) / 100);
  const reserve = roundCents((shared * reservePct) / 100);
  return { profit, prolabore: home, reserve, reinvest: sum([shared, -home, -reserve]) };
}
