import { hasWords, isBetweenPeople } from '@/lib/pessoal/automacoes/hasWords';
import type { AutoRule } from '@/lib/pessoal/automacoes/records';
import { OTHERS } from '@/lib/pessoal/categories';
import type { FinTransaction, Scope } from '@/lib/pessoal/records';

import { isOwnMove } from '../../leitura/bankWords';
import { norm } from '../../leitura/text';
import type { GuessTag } from '../records';

import { BUILTIN } from './builtinRules';
import { tellingWords } from './learnKey';
import { withoutTheirBank } from './theirBank';

/** What a movement is, by its description. */
export interface CategoryGuess {
  type: FinTransaction['type'];
  category: string;
  /** Null leaves it to the import. */
  scope: Scope | null;
  tag: GuessTag | null;
  /** The person's rule that says so. */
  rule: string | null;
}

export const TRANSFER = 'Transferência';

/** The names are normalised. Of many movements, `guesser` prepares rules and names only once. */
export const guess = (
  description: string,
  amount: number,
  rules: readonly AutoRule[] = [],
  ownNames: readonly string[] = [],
): CategoryGuess => guesser(rules, ownNames)(description, amount);

/**
 * The person's own rules come before what the app knows. Of `ownNames` a part will do, as banks cut them; the name of a
 * Pix must be there whole: "ANA PAU" may be a client.
 */
export function guesser(rules: readonly AutoRule[], ownNames: readonly string[], pixName = '') {
  const taught = rules
    .filter(({ enabled, kind }) => enabled && kind === 'categoria')
    .map((rule) => ({ rule, match: norm(rule.match) }))
    .filter(({ match }) => match);

  const isHolder = (text: string) =>
    hasWords(pixName.length < PIX_LETTERS ? text : text.replaceAll(pixName, `${pixName} `), pixName, true);
  const isOwn = (text: string) =>
    ownNames.some((name) => ownName(text, name)) || (pixName.includes(' ') && isHolder(text));

  return (description: string, amount: number): CategoryGuess => {
    const text = norm(description);
    const isIncome = amount > 0;
    const type = isIncome ? 'receita' : 'despesa';
    // What was learned is a few words of a description, without those between them.
    const telling = taught.length > 0 ? ` ${tellingWords(text).join(' ')}` : '';
    const whole = isBetweenPeople(text);
    const own = taught.find(
      ({ match }) => hasWords(text, match, whole) || hasWords(telling, ` ${match}`, whole),
    )?.rule;
    if (own?.category === TRANSFER) return { ...OWN, rule: own.id };
    if (own?.category)
      return { type, category: own.category, scope: own.scope ?? null, tag: null, rule: own.id };
    const what = norm(withoutTheirBank(description));
    if (isOwnMove(what) || (MOVES.test(what) && isOwn(what))) return OWN;
    const way = isIncome ? 'in' : 'out';
    const known = BUILTIN.find((rule) => rule.way === way && rule.words.test(what));
    return {
      type,
      category: known?.category ?? OTHERS,
      scope: known?.scope ?? null,
      tag: known?.tag ?? null,
      rule: null,
    };
  };
}

/** So many letters of a name does a Pix keep: one of that length may end within a word. */
const PIX_LETTERS = 25;

/** Money that stays the person's own. */
export const OWN: CategoryGuess = {
  type: 'transferencia',
  category: TRANSFER,
  scope: null,
  tag: 'transfer',
  rule: null,
};
const MOVES = /pix|transf|ted|doc|\bqrs?\b/;

/** Whether a normalised text names the person. Banks cut long names: "studio be" is "studio bela forma". */
export function ownName(text: string, name: string): boolean {
  if (name.length <= 5) return false;
  if (text.includes(name)) return true;
  const first = name.indexOf(' ');
  if (first < 3) return false;
  const start = name.slice(0, first + 1);
  for (let place = text.indexOf(start); place >= 0; place = text.indexOf(start, place + 1)) {
    if (/[a-z0-9]/.test(text[place - 1] ?? '')) continue;
    let same = start.length;
    while (same < name.length && text[place + same] === name[same]) same += 1;
    if (same >= first + 3 && !/[a-z]/.test(text[place + same] ?? '')) return true;
  }
  return false;
}
