import { compare } from './compare';
import { fold } from './search';

// Comparing by the rules of a language takes the phone a second for a long list. A folded key, made once for
// each name, gives the same order in Portuguese and compares as plain text.
const keys = new Map<string, string>();

/** Alphabetical order that ignores accents and case, for `sort`. */
export function compareNames(a: string, b: string): number {
  return compare(keyOf(a), keyOf(b)) || compare(a, b);
}

export function sortByName<Item>(items: readonly Item[], nameOf: (item: Item) => string): Item[] {
  return [...items].sort((a, b) => compareNames(nameOf(a), nameOf(b)));
}

/** The name as people address each other: Ana, but Dona Ana, whom nobody greets as "Dona". */
export const firstName = (name: string): string =>
  /^((seu|dona|sra?|dra?|profa?|tia|tio)\.?\s+)?\S+/i.exec(name.trim())?.[0] ?? '';

function keyOf(name: string): string {
  const known = keys.get(name);
  if (known !== undefined) return known;
  const key = fold(name.trim());
  keys.set(name, key);
  return key;
}
