import { roundCents } from '@/lib/format/money';

export interface Total {
  /** In reais. */
  total: number;
  count: number;
}

/** Adds up what belongs together, in the order in which it was met. */
export function totals<Item, Key>(
  items: readonly Item[],
  read: (item: Item) => [key: Key, amount: number, count?: number],
): Map<Key, Total> {
  const found = new Map<Key, Total>();
  for (const item of items) {
    const [key, amount, count = 1] = read(item);
    const before = found.get(key) ?? { total: 0, count: 0 };
    found.set(key, { total: before.total + amount, count: before.count + count });
  }
  return new Map([...found].map(([key, { total, count }]) => [key, { total: roundCents(total), count }]));
}
