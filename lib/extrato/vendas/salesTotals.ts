import { r2 } from '../leitura/text';
import type { SalesRow } from '../records';

export interface SalesSummary {
  count: number;
  gross: number;
  fee: number;
  net: number;
  /** The fee as a percentage of the gross amount, with one decimal. */
  feePct: number;
  /** Gross amounts by the label of the payment method. */
  byMethod: Record<string, number>;
}

export function salesTotals(rows: readonly SalesRow[]): SalesSummary {
  const sum = (of: 'gross' | 'fee' | 'net'): number => r2(rows.reduce((total, row) => total + row[of], 0));
  const byMethod: Record<string, number> = {};
  for (const { methodLabel, gross } of rows) {
    byMethod[methodLabel] = r2((byMethod[methodLabel] ?? 0) + gross);
  }
  const [gross, fee] = [sum('gross'), sum('fee')];
  const feePct = Math.round((fee / Math.max(0.01, gross)) * 1000) / 10;
  return { count: rows.length, gross, fee, net: sum('net'), feePct, byMethod };
}
