import { groupBy } from '@/lib/data/groupBy';
import type { Client } from '@/lib/data/records/index';
import { isRight } from '@/lib/fala/words/fixWord';
import { FAMILY_NAMES, GIVEN_NAMES } from '@/lib/fala/words/names';
import { fold } from '@/lib/format/search';

import { withoutTheirBank } from '../words/theirBank';

/** More people of one last name are strangers to each other. */
const MOST = 5;

/** Who may pay for each other: clients of one last name. */
export interface Families {
  /** Undefined for who has none here. */
  familyOf(id: string | null): string | undefined;
  /** The family of somebody whom a line names last. */
  familyIn(description: string): string | undefined;
}

export function familiesOf(people: readonly Client[]): Families {
  const named = people.map(({ id, name }) => ({ id, last: lastName(name) }));
  const byName = groupBy(
    named.filter(({ last }) => last),
    ({ last }) => last!,
  );
  const families = new Set([...byName].flatMap(([last, { length }]) => (length <= MOST ? last : [])));
  const known = new Map(named.flatMap(({ id, last }) => (last && families.has(last) ? [[id, last]] : [])));
  return {
    familyOf: (id) => known.get(id ?? ''),
    familyIn(description) {
      const last = lastName(withoutTheirBank(description));
      return last && families.has(last) ? last : undefined;
    },
  };
}

/** "Ana da academia" and "Ana Clara" have none. */
function lastName(text: string): string | undefined {
  const words = (fold(text).match(/[a-z]{2,}/g) ?? []).filter((word) => !AFTER_NAMES.has(word));
  const last = words.length > 1 ? words.at(-1)! : '';
  return last.length > 2 && (FAMILY_NAMES.has(last) || !(GIVEN_NAMES.has(last) || isRight(last)))
    ? last
    : undefined;
}

const AFTER_NAMES = new Set(['filho', 'filha', 'neto', 'neta', 'junior', 'jr', 'sobrinho']);
