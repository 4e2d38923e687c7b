import type { Client } from '@/lib/data/records';
import { fold } from '@/lib/format/search';

import type { Word } from './sentence';
import { soundOf } from './sound';
import { isRight } from './words/fixWord';
import { lev } from './words/lev';
import { STOP_WORDS } from './words/lists';
import { GIVEN_NAMES, TITLES } from './words/names';

export interface Named {
  client: Client;
  /** Of the name, bare, without titles and "da". */
  words: readonly string[];
}

interface Index {
  people: Map<string, Named[]>;
  /** Words of names by their sound. */
  sounds: Map<string, string[]>;
  /** The first two words of a name, by the sound of both together: "anabeatriz". */
  joined: Map<string, string[]>;
  /** Whether two words are one name. */
  split: Map<string, boolean>;
  /** What was found for a word. */
  like: Map<string, readonly string[]>;
}

type Clients = readonly Client[];

/** A list never changes, and a sentence is read anew at each letter. */
const known = new WeakMap<Clients, Index>();

export const peopleBy = (name: string, clients: Clients): readonly Named[] =>
  indexOf(clients).people.get(name) ?? [];

/** The words of clients' names that a word may stand for: itself, or what sounds like it, or is one slip away. */
export function namesLike({ bare, typed }: Word, clients: Clients): readonly string[] {
  const index = indexOf(clients);
  const before = index.like.get(typed);
  if (before) return before;
  const found = index.people.has(bare) ? [bare] : (sounding(bare, typed, index) ?? nearTo(bare, index));
  index.like.set(typed, found);
  return found;
}

/** "Tay ná": one name, heard as two words that are none. */
export function isSplitName({ bare: start }: Word, { bare: end }: Word, clients: Clients): boolean {
  if (!/^[a-z]{2,}$/.test(start) || !/^[a-z]{2,5}$/.test(end) || isRight(start)) return false;
  const { people, sounds, split } = indexOf(clients);
  const both = `${start} ${end}`;
  const before = split.get(both);
  if (before !== undefined) return before;
  const found = !people.has(start) && !people.has(end) && sounds.has(soundOf(both));
  split.set(both, found);
  return found;
}

function sounding(bare: string, typed: string, { sounds, joined }: Index): string[] | undefined {
  if (bare.length < 4 || isRight(bare)) return undefined;
  const sound = soundOf(typed);
  return sounds.get(sound) ?? joined.get(sound);
}

/** "Paulo" is no slip for Paula: somebody else has that name. */
function nearTo(word: string, { people }: Index): string[] {
  if (word.length < 5 || isRight(word) || GIVEN_NAMES.has(word) || /\d/.test(word)) return [];
  return [...people.keys()].filter(
    (name) => name.length >= 5 && Math.abs(name.length - word.length) <= 1 && lev(name, word) <= 1,
  );
}

function indexOf(clients: Clients): Index {
  const before = known.get(clients);
  if (before) return before;
  const index: Index = {
    people: new Map(),
    sounds: new Map(),
    joined: new Map(),
    split: new Map(),
    like: new Map(),
  };
  for (const client of clients) {
    const name = fold(client.name);
    const all: string[] = name.match(/[a-z]+|\d+/g) ?? [];
    const telling = all.filter((word, place) => isTelling(word) && all.indexOf(word) === place);
    const named = { client, words: telling.length > 0 ? telling : all };
    const [first, second] = named.words;
    if (second) index.joined.set(soundOf(first! + second), [first!, second]);
    for (const word of named.words) {
      const same = index.people.get(word);
      if (same) same.push(named);
      else {
        index.people.set(word, [named]);
        if (/^\d/.test(word)) continue;
        const typed = client.name.normalize('NFC').slice(name.indexOf(word)).slice(0, word.length);
        push(index.sounds, soundOf(typed), word);
      }
    }
  }
  known.set(clients, index);
  return index;
}

const isTelling = (word: string): boolean => !TITLES.has(word) && !STOP_WORDS.has(word);

function push<Key, Item>(lists: Map<Key, Item[]>, key: Key, item: Item): void {
  const list = lists.get(key);
  if (list) list.push(item);
  else lists.set(key, [item]);
}
