import { groupBy } from '@/lib/data/groupBy';
import type { Client } from '@/lib/data/records';

import { norm } from '../leitura/text';

/** Whether a description names a client: the first name and one more, or a single name that is long enough. */
export const nameIn = (description: string, name: string): boolean =>
  hasName(wordsIn(description), nameWords(name));

export const wordsIn = (description: string): ReadonlySet<string> =>
  new Set(norm(description).split(/[^a-z0-9]+/));

export const nameWords = (name: string): string[] =>
  norm(name)
    .split(/[^a-z0-9]+/)
    .filter((word) => word.length > 2 && word !== 'dos' && word !== 'das');

export function hasName(words: ReadonlySet<string>, [first, ...others]: readonly string[]): boolean {
  if (!first || !words.has(first)) return false;
  return others.length > 0 ? others.some((word) => words.has(word)) : first.length >= 4;
}

/** Finds the ids of the clients whom the words of a description name. */
export function clientFinder(
  clients: readonly Client[],
): (words: ReadonlySet<string>) => ReadonlySet<string> {
  const named = groupBy(
    clients.map(({ id, name }) => ({ id, name: nameWords(name) })),
    ({ name }) => name[0],
  );
  return (words) =>
    new Set(
      [...words].flatMap((word) =>
        (named.get(word) ?? []).filter(({ name }) => hasName(words, name)).map(({ id }) => id),
      ),
    );
}
