import type { Client } from '@/lib/data/records';
import { personIn } from '@/lib/fala/person';
import { wordsOf } from '@/lib/fala/sentence';
import { FAMILY_NAMES, GIVEN_NAMES, TITLES } from '@/lib/fala/words/names';
import { fold } from '@/lib/format/search';
import { buyerOf } from '@/lib/negocio/dinheiro/buyer';

import { buyerId } from './payableOf';
import type { ImportContext } from './records';
import { withoutTheirBank } from './theirBank';

/** The clients whom a description names, by their ids. */
export const payersIn = (description: string, clients: readonly Client[]): ReadonlySet<string> => {
  const named = personIn(wordsOf(withoutTheirBank(description)), { clients, sure: true });
  return new Set(named?.value.map(({ id }) => id));
};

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

/** The letters of a text, word by word. */
export const lettersOf = (text: string): string[] => fold(text).match(/[a-z]+/g) ?? [];

/** The words of a client's name, without "Dona". */
export const namesOf = ({ name }: Pick<Client, 'name'>): string[] => {
  const words = lettersOf(name);
  const telling = words.filter((word) => !TITLES.has(word));
  return telling.length > 0 ? telling : words;
};

/** Whether somebody may be called by what a bank has left of a name: "TATIANA", "MARINA D", "ANA ***". */
export function isCalled([first = '', ...others]: readonly string[], text: readonly string[]): boolean {
  const at = text.findIndex(
    (word, place) =>
      (word === first || (word.length >= 7 && first.startsWith(word))) &&
      !GIVEN_NAMES.has(text[place - 1] ?? ''),
  );
  if (at < 0) return false;
  const said = text.slice(at + 1);
  // "Ana da academia" has no family name that a line could miss.
  const family = others.filter((word) => FAMILY_NAMES.has(word) || GIVEN_NAMES.has(word));
  return (
    said.length === 0 ||
    family.length === 0 ||
    family.some((name) => said.some((word) => name.startsWith(word) || word.startsWith(name)))
  );
}

/** Whose payment a line is, among clients who have something as high. */
interface Whose {
  named: ReadonlySet<string>;
  /** False where the name fits several of them. */
  isSure: 'whole' | 'cut' | false;
  /** Whether it names a client who has nothing of that amount. */
  isOther: boolean;
}

export function namer(people: readonly Client[]) {
  const names = new Map(people.map((client) => [client.id, namesOf(client)]));
  return (description: string, owners: readonly (string | null)[]): Whose => {
    const payers = payersIn(description, people);
    const whole = owners.filter((id): id is string => !!id && payers.has(id));
    if (whole.length > 0) return { named: new Set(whole), isSure: 'whole', isOther: false };
    const text = lettersOf(withoutTheirBank(description));
    const cut = new Set(owners.filter((id): id is string => !!id && isCalled(names.get(id) ?? [], text)));
    return { named: cut, isSure: cut.size === 1 && 'cut', isOther: payers.size > 0 };
  };
}
