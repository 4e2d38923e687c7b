/*
 * Turns the words of a sentence into the part of an entry that depends on wording: type, category,
 * description, scope and clients. `parseLaunch` picks one of `expense`, `sale` and `income` and
 * spreads the result into its command. The description comes from the words that are left, while
 * the scope of an expense or income is judged by the whole sentence. `namesService` is asked
 * beforehand, and its answer comes back to `income` as `isService`.
 */
import type { Client } from '@/lib/data/records';
import { bareText, type Word } from '@/lib/fala/sentence';
import { iDid, othersDid } from '@/lib/fala/verbs';
import { norm } from '@/lib/fala/words/norm';
import { singular } from '@/lib/fala/words/singular';
import { wordIn } from '@/lib/fala/words/wordIn';
import { firstName } from '@/lib/format/names';
import { capital } from '@/lib/format/words';
import { DAS, OTHERS, PROLABORE } from '@/lib/pessoal/categories';
import { guessCategory, guessTold } from '@/lib/pessoal/guessCategory';
import { hintedCategory } from '@/lib/pessoal/hints';
import { isBusiness, isCost } from '@/lib/pessoal/whose';

import type { AssistantContext, LaunchCommand } from '../records';

import { describe } from './describe';
import { saysCredit } from './onCredit';
import { borrows, takesPay } from './phrases';

// What is entered for a sentence, by the words that are left once amount, day and account were taken out.

/** What is owed, where nobody says what for. */
export const ON_CREDIT = 'Fiado';

type Meant = Pick<
  LaunchCommand,
  'type' | 'category' | 'description' | 'scope' | 'clientId' | 'among' | 'onCredit'
>;

export function expense(left: readonly Word[], said: string, works: boolean, parts?: number): Meant {
  const type = 'despesa';
  // The category looks at the leftover words, the scope below at `said`. `DAS` belongs to the
  // business in any case, but a cost does so only if `works` is set.
  const category = expenseCategory(bareText(left));
  return {
    type,
    category,
    description: describe(left, type) + (parts ? ` em ${parts}x` : ''),
    scope: category === DAS || isBusiness(said) || (works && isCost(said)) ? 'negocio' : 'pessoal',
  };
}

/**
 * Hints win, and the guess is made only where there is none. `parseLaunch` relies on `OTHERS` to
 * tell that a bare price names nothing known.
 */
export const expenseCategory = (words: string): string =>
  hintedCategory(words) ?? guessCategory(words, false);

/** What was sold on credit is owed by somebody. */
export function sale(left: readonly Word[], among: readonly Client[] = []): Meant {
  const type = 'receita';
  const taken = left.filter(({ bare }) => !saysCredit(bare));
  // Leading articles go: "o bolo" becomes "bolo". A lone "o" leaves an empty text, which turns
  // into `ON_CREDIT` below.
  const description = describe(taken, type).replace(/^([ao]s?( |$))+/i, '');
  return {
    type,
    category: 'Vendas',
    description: !description || description === 'Receita' ? ON_CREDIT : capital(description),
    scope: 'negocio',
    ...whoOf(among),
    onCredit: true,
  };
}

/**
 * Several candidates go into `among` without a `clientId`, so none is chosen. With nobody,
 * `clientId` is undefined.
 */
const whoOf = (people: readonly Client[]): Pick<LaunchCommand, 'clientId' | 'among'> =>
  people.length > 1 ? { among: people } : { clientId: people[0]?.id };

/** "Recebi 250 da progressiva", "80 da aula" of English, "fiz 3 escovas"; but what came "na mão" came in cash. */
export function namesService(said: string, profile: AssistantContext['profile']): boolean {
  // The blanks around the sentence make `includes` match whole words: "corte" is not found in
  // "recorte".
  const ways = [said, said.split(' ').map(singular).join(' ')].map((words) => ` ${words} `);
  const isSaid = (called: string) =>
    called.length >= 4 && ways.some((words) => words.includes(` ${called} `));
  // The full name is enough. Its first word alone counts only if it has four letters or more, is
  // no filler such as "para", and nothing was sold.
  return !!profile?.services.some(({ name }) => {
    const [first = ''] = norm(name).split(' ');
    return isSaid(norm(name)) || (isSaid(first) && !/^(?:para|pel[oa]|mais)$/.test(first) && !sells(said));
  });
}
const sells = wordIn(iDid('sell'));

/** What a client pays, or what was paid for a service, is income of the business. */
export function income(
  left: readonly Word[],
  said: string,
  people: readonly Client[] = [],
  isService = false,
): Meant {
  const type = 'receita';
  const [client, another] = people;
  const category = isService ? 'Serviços' : incomeCategory(said);
  // Without a client, income is personal unless a service, a sale or a business is spoken of.
  if (!client) {
    // A shop that gives money back is another's.
    const isOwn = !isService && !isBusiness(said.replace(GIVER, '')) && !SOLD.test(said);
    return { type, category, description: describe(left, type), scope: isOwn ? 'pessoal' : 'negocio' };
  }
  // One client is described by first name, as "Rita (Pix)"; with several the words themselves are
  // used, since no name is settled.
  const byPix = /\bpix\b/.test(said) ? ' (Pix)' : '';
  return {
    type,
    category: category === OTHERS || category === 'Pix recebido' ? 'Serviços' : category,
    description: another ? describe(left, type) : `${firstName(client.name)}${byPix}`,
    scope: 'negocio',
    ...whoOf(people),
  };
}

/**
 * The verbs must be whole words, but "fatur" and "cliente" also match inside longer ones, such as
 * "faturei".
 */
const SOLD = new RegExp(String.raw`\b(?:${iDid('sell')})\b|fatur|cliente`);

const GIVES_BACK = wordIn(othersDid('refund'));
/**
 * Being greedy, it reaches up to the last such verb and takes a "me" before it along, so a shop
 * named as the giver is gone before `isBusiness` looks.
 */
const GIVER = new RegExp(String.raw`^.*(?= (?:me )?(?:${othersDid('refund')})\b)`);

/**
 * The first match wins, so the order matters: borrowed money and own pay come before the guess,
 * and "pix" comes last because it tells how money came, not what for.
 */
function incomeCategory(said: string): string {
  if (borrows(said)) return 'Empréstimo ou saque no cartão';
  if (takesPay(said)) return PROLABORE;
  if (GIVES_BACK(said)) return 'Reembolso';
  const known = guessTold(said, true);
  if (known !== OTHERS) return known;
  if (/\bvend/.test(said)) return 'Vendas';
  if (/cliente|servico|atendimento/.test(said)) return 'Serviços';
  return /\bpix\b/.test(said) ? 'Pix recebido' : OTHERS;
}
