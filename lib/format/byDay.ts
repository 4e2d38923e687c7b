import type { Day } from './dates';

export interface OneDay<Item> {
  date: Day;
  items: Item[];
}

/** The parts of a list that share a day. The days come in the order of the list. */
export function byDay<Item extends { date: Day }>(list: readonly Item[]): OneDay<Item>[] {
  const days = new Map<Day, Item[]>();
  for (const item of list) {
    const there = days.get(item.date);
    if (there) there.push(item);
    else days.set(item.date, [item]);
  }
  return [...days].map(([date, items]) => ({ date, items }));
}
