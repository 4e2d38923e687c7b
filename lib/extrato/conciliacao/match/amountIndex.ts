import { diffDays, type Day } from '@/lib/format/dates';

export interface Found<Item> {
  item: Item;
  /** Its place in the list. */
  order: number;
  /** See `dayNumber`. */
  day: number;
}

/** Gives the items of an amount, a cent more or less, from one day to another, in the order of their list. */
export type AmountIndex<Item> = (amount: number, from: number, to: number) => Found<Item>[];

/** Finds records by amount and day without looking at all of them for each line. */
export function indexByAmount<Item>(
  items: readonly Item[],
  amountOf: (item: Item) => number,
  dayOf: (item: Item) => Day | number,
): AmountIndex<Item> {
  const byCents = new Map<number, Found<Item>[]>();
  items.forEach((item, order) => {
    const on = dayOf(item);
    const place = { item, order, day: typeof on === 'number' ? on : dayNumber(on) };
    const cents = centsOf(amountOf(item));
    const places = byCents.get(cents);
    if (places) places.push(place);
    else byCents.set(cents, [place]);
  });
  for (const places of byCents.values()) places.sort((a, b) => a.day - b.day);

  return (amount, from, to) => {
    const cents = centsOf(amount);
    const found: Found<Item>[] = [];
    for (const near of [cents - 1, cents, cents + 1]) {
      const places = byCents.get(near) ?? [];
      for (let place = firstFrom(places, from); place < places.length; place += 1) {
        if (places[place]!.day > to) break;
        found.push(places[place]!);
      }
    }
    return found.sort((a, b) => a.order - b.order);
  };
}

export const centsOf = (amount: number): number => Math.round(amount * 100);

/** Days as numbers that follow each other. Thousands of records share a few hundred days. */
export function dayNumber(day: Day): number {
  const known = numbers.get(day) ?? diffDays(day, '2000-01-01');
  numbers.set(day, known);
  return known;
}
const numbers = new Map<Day, number>();

/** By halving. */
function firstFrom(places: readonly { day: number }[], day: number): number {
  let [from, end] = [0, places.length];
  while (from < end) {
    const middle = (from + end) >> 1;
    if (places[middle]!.day < day) from = middle + 1;
    else end = middle;
  }
  return from;
}
