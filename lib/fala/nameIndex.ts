import type { Client } from '@/lib/data/records';
import { fold } from '@/lib/format/search';

import { soundOf } from './sound';
import { isRight } from './words/fixWord';
import { lev } from './words/lev';
import { STOP_WORDS } from './words/lists';
import { TITLES } from './words/names';

export interface Named {
  client: Client;
  /** Of the name, bare, without titles and "da". */
  words: readonly string[];
}

interface Index {
  people: Map<string, Named[]>;
  /** Words of names by their sound. */
  sounds: Map<string, string[]>;
  /** What was found for a word. */
  like: Map<string, readonly string[]>;
}

type Clients = readonly Client[];

/** A list never changes, and a sentence is read anew at each letter. */
const known = new WeakMap<Clients, Index>();

export const peopleBy = (name: string, clients: Clients): readonly Named[] =>
  indexOf(clients).people.get(name) ?? [];

/** The words of clients' names that a bare word may stand for: itself, or what sounds like it, or is one slip away. */
export function namesLike(word: string, clients: Clients): readonly string[] {
  const index = indexOf(clients);
  const before = index.like.get(word);
  if (before) return before;
  const found = index.people.has(word) ? [word] : (sounding(word, index) ?? nearTo(word, index));
  index.like.set(word, found);
  return found;
}

const sounding = (word: string, { sounds }: Index): string[] | undefined =>
  word.length < 4 || isRight(word) ? undefined : sounds.get(soundOf(word));

function nearTo(word: string, { people }: Index): string[] {
  if (word.length < 5 || isRight(word) || /\d/.test(word)) return [];
  return [...people.keys()].filter(
    (name) => name.length >= 5 && Math.abs(name.length - word.length) <= 1 && lev(name, word) <= 1,
  );
}

function indexOf(clients: Clients): Index {
  const before = known.get(clients);
  if (before) return before;
  const index: Index = { people: new Map(), sounds: new Map(), like: new Map() };
  for (const client of clients) {
    const all = [...new Set(fold(client.name).match(/[a-z]+|\d+/g))];
    const telling = all.filter((word) => !TITLES.has(word) && !STOP_WORDS.has(word));
    const named = { client, words: telling.length > 0 ? telling : all };
    for (const word of named.words) push(index.people, word, named);
  }
  for (const word of index.people.keys()) push(index.sounds, soundOf(word), word);
  known.set(clients, index);
  return index;
}

function push<Key, Item>(lists: Map<Key, Item[]>, key: Key, item: Item): void {
  const list = lists.get(key);
  if (list) list.push(item);
  else lists.set(key, [item]);
}
