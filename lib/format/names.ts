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
export function firstName(name: string): string {
  const whole = name.trim();
  const rest = withoutTitle(whole);
  return whole.slice(0, whole.length - rest.length) + (/^\S+/.exec(rest)?.[0] ?? '');
}

export const withoutTitle = (name: string): string =>
  name.trim().replace(/^(seu|dona|sra?|dra?|profa?|tia|tio)\.?\s+(?=\S)/i, '');

/** First and last name: Ana Clara de Souza is Ana Souza. */
export function firstAndLast(name: string): string {
  const first = firstName(withoutNote(name));
  const last = wordsAfter(name, first).at(-1);
  return last ? `${first} ${last}` : first;
}

/** The first two names, and a third where the second only leads to it: Bia da Rocha. */
export function firstWords(name: string): string {
  const words = withoutNote(name).split(/\s+/);
  const end = words.findIndex((word, place) => place > 0 && !LEADS_ON.test(word));
  return words.slice(0, end < 0 ? undefined : end + 1).join(' ');
}

/** The words of a name beyond its first one. */
export const wordsAfter = (name: string, first: string): string[] =>
  withoutNote(name).slice(first.length).trim().split(/\s+/).filter(Boolean);

const LEADS_ON = /^(d[aeo]s?|e)$/i;

/** Without what is noted beside it: "Lúcia (prata)". */
export const withoutNote = (name: string): string => name.replace(/\s*[([].*$/, '').trim() || name.trim();

function keyOf(name: string): string {
  const known = keys.get(name);
  if (known !== undefined) return known;
  const key = fold(name.trim());
  keys.set(name, key);
  return key;
}
