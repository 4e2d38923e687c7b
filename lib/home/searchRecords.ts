import type { Appointment, Client } from '@/lib/data/records';
import { digits, fold } from '@/lib/format/search';
import type { Expense } from '@/lib/negocio/records';

import type { MenuEntry, MenuGroup } from './menuGroups';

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

/** The functions of the menu that speak of every word typed. */
export function searchMenu(typed: string, groups: readonly MenuGroup[]): MenuEntry[] {
  const query = fold(typed.trim());
  if (query.length < SHORTEST) return [];
  const words = query.split(/\s+/);
  return groups
    .flatMap(({ entries }) => entries)
    .filter(({ title, subtitle }) => {
      const text = fold(`${title} ${subtitle}`);
      return words.every((word) => text.includes(word));
    });
}

/** A search that keeps what it has made of each text, so that the next letter finds it ready. */
export function createSearch() {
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
    const number = digits(query);
    const holds = (...fields: string[]) => fields.map(plain).join(' ').includes(query);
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

function first<Item>(most: number, items: Iterable<Item>, fits: (item: Item) => boolean): Item[] {
  const found: Item[] = [];
  for (const item of items) {
    if (found.length === most) break;
    if (fits(item)) found.push(item);
  }
  return found;
}

function* latestFirst<Item>(items: readonly Item[]): Generator<Item> {
  for (let place = items.length - 1; place >= 0; place--) yield items[place]!;
}
