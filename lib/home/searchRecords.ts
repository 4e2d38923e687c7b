/*
 * Finds what a person types: functions of the menu by the beginnings of words, and clients, visits
 * and expenses by a piece of their text. Typed and stored text both go through `fold` first, so
 * that they are compared in the same form. `searchMenu` stands alone, while `createSearch` returns
 * a function with its own cache, which helps only if that function is kept and called again.
 */
import type { Appointment, Client } from '@/lib/data/records';
import { STOP_WORDS } from '@/lib/fala/words/lists';
import { singular } from '@/lib/fala/words/singular';
import { wholeNumber } from '@/lib/format/phone';
import { digits, fold } from '@/lib/format/search';
import type { Expense } from '@/lib/negocio/records';

import type { MenuEntry, MenuGroup } from './menuGroups';
import { ALSO_CALLED } from './menuWords';

interface Records {
  clients: readonly Client[];
  /** The earliest first, as `useData()` gives them. */
  appointments: readonly Appointment[];
  expenses: readonly Expense[];
  clientById: (id: string) => Client | undefined;
}

export interface Found {
  clients: Client[];
  appointments: Appointment[];
  expenses: Expense[];
}

const SHORTEST = 2;
const SHORTEST_PHONE = 3;
const MOST = { clients: 8, appointments: 10, expenses: 6 };

/** The functions of the menu that speak of every word typed, one or many; first those whose titles do. */
export function searchMenu(typed: string, groups: readonly MenuGroup[]): MenuEntry[] {
  const words = wordsIn(typed);
  // Letters are counted over all words together: `a b` is enough, a lone `a` is not.
  if (words.join('').length < SHORTEST) return [];
  const telling = words.filter((word) => !STOP_WORDS.has(word));
  const holds = (text: string) => {
    const known = wordsIn(text);
    // The start of a word will do, so a half-typed one fits already; comparing the singulars lets
    // a plural find its singular and the other way round.
    const isKnown = (word: string) =>
      known.some((one) => one.startsWith(word) || singular(one).startsWith(singular(word)));
    // Stop words are passed over unless nothing else was typed. Without that case the list would
    // be empty, and `every` would let all entries through.
    return (telling.length > 0 ? telling : words).every(isKnown);
  };
  const called: Record<string, string | undefined> = ALSO_CALLED;
  const found = groups
    .flatMap(({ entries }) => entries)
    .filter(({ title, subtitle, route }) => holds(`${title} ${subtitle} ${called[route] ?? ''}`));
  // Two passes over the same list keep the menu's order within both halves.
  return [...found.filter(({ title }) => holds(title)), ...found.filter(({ title }) => !holds(title))];
}

const wordsIn = (text: string): string[] => fold(text).match(/[a-z\d]+/g) ?? [];

/** A search that keeps what it has made of each text, so that the next letter finds it ready. */
export function createSearch() {
  // The key is the text itself, not the record's id, so an edited record is never found by its old
  // words.
  const known = new Map<string, string>();
  const plain = (text: string): string => {
    const before = known.get(text);
    if (before !== undefined) return before;
    const made = fold(text);
    known.set(text, made);
    return made;
  };

  /** What holds the typed text in one piece, the latest visits first. Null while there is too little to look for. */
  return function search(
    typed: string,
    { clients, appointments, expenses, clientById }: Records,
  ): Found | null {
    const query = fold(typed.trim());
    if (query.length < SHORTEST) return null;
    // The typed digits step in when `wholeNumber` gives nothing, so that part of a number can be
    // found too.
    const number = wholeNumber(query) || digits(query);
    const holds = (...fields: string[]) => fields.map(plain).join(' ').includes(query);
    // The least length also matters for a query without digits: its number is empty, and
    // `includes` is true of an empty string for any phone.
    const hasNumber = ({ phone }: Client) =>
      number.length >= SHORTEST_PHONE && digits(phone).includes(number);
    return {
      clients: first(
        MOST.clients,
        clients,
        (client) => holds(client.name, client.service, client.notes) || hasNumber(client),
      ),
      appointments: first(MOST.appointments, latestFirst(appointments), (visit) =>
        holds(clientById(visit.clientId)?.name ?? '', visit.service, visit.status, visit.payment),
      ),
      expenses: first(MOST.expenses, expenses, ({ category, description }) => holds(category, description)),
    };
  };
}

/**
 * Stops as soon as `most` items fit, so a long list is often not read to its end.
 */
function first<Item>(most: number, items: Iterable<Item>, fits: (item: Item) => boolean): Item[] {
  const found: Item[] = [];
  for (const item of items) {
    if (found.length === most) break;
    if (fits(item)) found.push(item);
  }
  return found;
}

/**
 * Walks backwards without copying the list or turning it round in place. The latest come first
 * only as long as the list is sorted with the earliest first.
 */
function* latestFirst<Item>(items: readonly Item[]): Generator<Item> {
  for (let place = items.length - 1; place >= 0; place--) yield items[place]!;
}
