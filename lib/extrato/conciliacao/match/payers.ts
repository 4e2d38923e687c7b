import type { Client } from '@/lib/data/records/index';
import { personIn } from '@/lib/fala/person';
import { wordsOf } from '@/lib/fala/sentence';
import { FAMILY_NAMES, GIVEN_NAMES, TITLES } from '@/lib/fala/words/names';
import { fold } from '@/lib/format/search';
import { buyerOf } from '@/lib/negocio/dinheiro/buyer';

import type { ImportContext } from '../records';
import { withoutTheirBank } from '../words/theirBank';

import { familiesOf, type Families } from './families';
import { buyerId } from './payableOf';

/** The clients whom a description names, by their ids. */
export const payersIn = (description: string, clients: readonly Client[]): ReadonlySet<string> => {
  const named = personIn(wordsOf(withoutTheirBank(description)), { clients, sure: true })?.value ?? [];
  const text = lettersOf(withoutTheirBank(description));
  return new Set(named.flatMap(({ id, name }) => (isNamesake(name, text) ? [] : id)));
};

/** "MARIA LUCIA" is not the client who is only called Maria. */
function isNamesake(name: string, text: readonly string[]): boolean {
  const [first = '', ...others] = lettersOf(name).filter((word) => !TITLES.has(word));
  return others.length === 0 && GIVEN_NAMES.has(text[text.indexOf(first) + 1] ?? '');
}

/** Clients, and buyers of gift cards who are none. */
export function peopleOf({ clients, gifts }: Pick<ImportContext, 'clients' | 'gifts'>): readonly Client[] {
  const strangers = gifts.filter((card) => card.buyer && !buyerOf(card, clients));
  if (strangers.length === 0) return clients;
  const nobody = { phone: '', service: '', avgValue: 0, frequencyDays: 0, notes: '' };
  return [
    ...clients,
    ...strangers.map((card) => ({
      ...nobody,
      id: buyerId(card),
      name: card.buyer!,
      createdAt: card.createdAt,
      updatedAt: card.updatedAt,
    })),
  ];
}

/** Whose payment a line is. */
export interface Payers {
  /** Of those who have something that it could pay. */
  named: ReadonlySet<string>;
  /** How much of the name is there; null where what is left of it fits several of them. */
  by: 'name' | 'part' | null;
  /** Whether it names a client who has nothing of the kind. */
  isOther: boolean;
  /** Those of the clients whom it names; without any, the one in the line. */
  families: readonly (string | undefined)[];
}

/** Who may pay, for all that looks at the same lines. */
export interface People extends Pick<Families, 'familyOf'> {
  /** Empty for nobody. */
  nameOf(id: string | null): string;
  /**
   * Looks for names among the `owners` of something. Where none has the whole name, what a bank leaves of one will do.
   */
  payersOf(description: string, owners: ReadonlySet<string | null>): Payers;
}

export function knownPeople(
  people: readonly Client[],
  invoiced: (description: string) => readonly string[] = () => [],
): People {
  const names = new Map(people.map(({ id, name }) => [id, name]));
  const called = calledSo(people);
  const { familyOf, familyIn } = familiesOf(people);
  const known = new Map<
    string,
    { payers: readonly string[]; cut: readonly string[]; families: Payers['families'] }
  >();
  const read = (description: string) => {
    const before = known.get(description);
    if (before) return before;
    const payers = [...new Set([...payersIn(description, people), ...invoiced(description)])];
    const cut = called(description);
    const named = payers.length > 0 ? payers : cut;
    const families = named.length > 0 ? named.map(familyOf) : [familyIn(description)];
    const found = { payers, cut, families };
    known.set(description, found);
    return found;
  };
  return {
    nameOf: (id) => names.get(id ?? '') ?? '',
    familyOf,
    payersOf(description, owners) {
      const { payers, cut, families } = read(description);
      const whole = payers.filter((id) => owners.has(id));
      if (whole.length > 0) return { named: new Set(whole), by: 'name', isOther: false, families };
      const left = cut.filter((id) => owners.has(id));
      return {
        named: new Set(left),
        by: left.length === 1 ? 'part' : null,
        isOther: payers.length > 0,
        families,
      };
    },
  };
}

/** Banks that cut names leave so many letters at least. */
const LETTERS = 7;

/** Finds all who may be meant by "TATIANA", "MARINA D" or "ANA ***". */
function calledSo(people: readonly Client[]) {
  const byName = new Map<string, { id: string; others: string[] }[]>();
  for (const { id, name } of people) {
    const [first = '', ...others] = lettersOf(name).filter((word) => !TITLES.has(word));
    // "Ana da academia" has no family name that a line could miss.
    const isFull = others.some((word) => FAMILY_NAMES.has(word) || GIVEN_NAMES.has(word));
    const one = { id, others: isFull ? others : [] };
    for (let end = Math.min(first.length, LETTERS); end <= first.length; end += 1) {
      const key = first.slice(0, end);
      byName.set(key, [...(byName.get(key) ?? []), one]);
    }
  }
  return (description: string): string[] => {
    const text = lettersOf(withoutTheirBank(description));
    const at = text.findIndex((word, place) => byName.has(word) && !GIVEN_NAMES.has(text[place - 1] ?? ''));
    if (at < 0) return [];
    const said = text.slice(at + 1);
    const isSaid = (name: string) => said.some((word) => name.startsWith(word) || word.startsWith(name));
    return byName
      .get(text[at]!)!
      .filter(({ others }) =>
        others.length > 0 ? said.length === 0 || others.some(isSaid) : !GIVEN_NAMES.has(said[0] ?? ''),
      )
      .map(({ id }) => id);
  };
}

const lettersOf = (text: string): string[] => fold(text).match(/[a-z]+/g) ?? [];
