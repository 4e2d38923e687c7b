import { wholeNumber } from './phone';
import { digits, fold } from './search';

/** One search key for each item of a list, in its order. */
export type SearchIndex = string[];

/** Can't be typed, so no search reaches from the words of a key into its digits. */
const BEFORE_DIGITS = '\u0001';

/** Built once for a list and used for every letter typed; the digits let a phone be found however it is written. */
export function buildIndex<Item>(
  items: readonly Item[],
  fieldsOf: (item: Item) => (string | null | undefined)[],
): SearchIndex {
  return items.map((item) => {
    const text = fieldsOf(item)
      .map((field) => field ?? '')
      .join(' ');
    const numbers = digits(text);
    return numbers ? fold(text) + BEFORE_DIGITS + numbers : fold(text);
  });
}

/** The items that hold every word of the query, those with the words side by side first. */
export function searchIndex<Item>(items: readonly Item[], index: SearchIndex, query?: string | null): Item[] {
  const number = wholeNumber(query ?? '');
  const words = number ? [number] : fold(query).split(/\s+/).filter(Boolean);
  if (!words.length) return [...items];
  const tokens = words.map((word) => (/^[\d()\-.+]+$/.test(word) && digits(word)) || word);
  const phrase = words.join(' ');

  const first: Item[] = [];
  const second: Item[] = [];
  items.forEach((item, position) => {
    const key = index[position] ?? '';
    if (!tokens.every((token) => key.includes(token))) return;
    (words.length === 1 || key.includes(phrase) ? first : second).push(item);
  });
  return [...first, ...second];
}
