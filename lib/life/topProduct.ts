import { monthOf, type Month } from '@/lib/format/months';
import type { Sale } from '@/lib/loja/records';
import { goodsOf } from '@/lib/loja/sales';

/** The name that sold most pieces since a month began; of equal ones, the one sold first. */
export function topProduct(sales: readonly Sale[], month: Month): string | null {
  const sold = new Map<string, number>();
  const valid = sales.filter(({ canceled, date }) => !canceled && monthOf(date) >= month);
  for (const { name, qty } of goodsOf(valid)) sold.set(name, (sold.get(name) ?? 0) + qty);
  const [top] = [...sold].sort(([, a], [, b]) => b - a);
  return top?.[0] ?? null;
}
