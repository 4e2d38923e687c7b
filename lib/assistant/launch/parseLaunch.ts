/*
 * Reads a sentence into a money entry by taking words away step by step: what is due or beside the
 * point, the day, the time, the amount and the account. What remains becomes the description
 * through `expense`, `sale` or `income`. Each step works on what the earlier ones left, so their
 * order matters. Sentences that tell of no finished payment return null on the way.
 */
import { amountIn } from '@/lib/fala/amount';
import { personIn } from '@/lib/fala/person';
import { bareText, findAll, textOf, without, wordsOf } from '@/lib/fala/sentence';
import { withStart } from '@/lib/fala/start';
import { timeIn } from '@/lib/fala/time';
import { iDid, plainly } from '@/lib/fala/verbs';
import { isRight } from '@/lib/fala/words/fixWord';
import { lev } from '@/lib/fala/words/lev';
import { norm } from '@/lib/fala/words/norm';
import { OTHERS } from '@/lib/pessoal/categories';
import { runsBusiness } from '@/lib/theme/areas';

import type { AssistantContext, LaunchCommand } from '../records';

import { firstEntry } from './firstEntry';
import { expense, expenseCategory, income, namesService, sale } from './meant';
import { dueIn, isOnCredit, isSplit, movedOn, SAYS_LATER } from './onCredit';
import {
  asks,
  asksToEnter,
  BEFORE_MONEY,
  denies,
  givesChange,
  GOT_IT,
  isBarePrice,
  isExpense,
  isIncome,
  isInstalment,
  isLesson,
  isPaidByOthers,
  isToCome,
} from './phrases';
import { sourceIn } from './sourceIn';

/** Reads what came in or went out: "gastei 50 no mercado". Null for a question, or where no amount was said. */
export function parseLaunch(
  text: string,
  context: Pick<AssistantContext, 'clients' | 'today' | 'profile' | 'accounts' | 'cards'> &
    Partial<Pick<AssistantContext, 'areas'>>,
): LaunchCommand | null {
  const { clients, today, profile, cards, areas } = context;
  const heard = plainly(withStart(text, LAUNCH_VERBS)).split(/\s+/).map(withVerb).join(' ');
  const typed = wordsOf(heard);
  if (!/\d/.test(bareText(typed)) || text.includes('?')) return null;
  const due = dueIn(typed, today);
  // "Dei 2 aulas e recebi 40": the lessons are set aside, or their 2 could be read as the price.
  const aside = [...due, ...findAll(typed, BEFORE_MONEY).flatMap(({ used }) => used)];
  // `typed` itself is kept where nothing is set aside, because `part` below is decided by
  // comparing the arrays by identity.
  const all = aside.length > 0 ? without(typed, aside) : typed;
  const onCredit = isOnCredit(bareText(all), due.length > 0);
  const words = onCredit ? all : firstEntry(all, today);
  const said = bareText(words);
  const isPaid = onCredit || isIncome(said);
  // No verb is needed if the sentence asks to be noted, speaks of instalments, or is a bare price
  // of a known category that names no service.
  const isNoted =
    asksToEnter(said) ||
    isInstalment(said) ||
    (due.length === 0 &&
      isBarePrice(said) &&
      expenseCategory(said) !== OTHERS &&
      !namesService(said, profile));
  const isEntered = !isPaid && isNoted && !personIn(words, { clients });
  const isSpent = !onCredit && (isExpense(said) || isEntered);
  // `isSplit` reads `typed`, since `words` may hold just the first of several entries.
  if (asks(said) || isToCome(said) || isSplit(bareText(typed))) return null;
  if (givesChange(bareText(all))) return null;
  if (denies(said) && !onCredit) return null;
  // A payment by others passes here, but must name a client further down.
  if (!isSpent && !isPaid && !isPaidByOthers(said)) return null;
  if (cards?.length && paysInvoice(said)) return null;

  // Null means the money is still to move. An empty object means that no day was said, and the
  // entry then gets no `date`.
  const moved = movedOn(words, today);
  if (!moved) return null;
  const dated = moved.used ? without(words, moved.used) : words;
  const later = onCredit ? findAll(dated, SAYS_LATER).flatMap(({ used }) => used) : [];
  const rest = without(dated, [...later, ...(timeIn(dated, { past: true })?.used ?? [])]);
  // "No Nubank Rafael" is where the money lies, not a client.
  const place = isSpent ? undefined : sourceIn(rest, { ...context, cards: [] }, false);
  // Who received the money is taken out before payers are looked for, as is the account, whose
  // name may resemble a client's.
  const payers = without(rest, [
    ...findAll(rest, GOT_IT).flatMap(({ used }) => used),
    ...(place?.used ?? []),
  ]);
  const named = isSpent
    ? undefined
    : (personIn(payers, { clients }) ?? personIn(payers, { clients, pays: true }));
  // "A Rita pagou 50" is income only if Rita is found among the clients.
  if (!isSpent && !isPaid && !named) return null;

  // Whose name is only near may be somebody else.
  const people = named?.isNear ? undefined : named;
  // One near name is handed on as `nearlyId`; with two or more it is left out, as neither is
  // likelier.
  const [near, another] = named?.isNear ? named.value : [];
  const amount = amountIn(without(rest, named?.used));
  if (!amount) return null;
  const { total, parts } = amount.value;
  const works = !!areas && runsBusiness(areas);
  // Lessons are looked for in `typed`, because `aside` may have taken them out of `words`.
  const isOfWork = namesService(said, profile) || (works && isLesson(bareText(typed)));
  // This starts from `rest`, so a client's name is still in it. `sale` gets the words without that
  // name, `income` with it.
  const left = without(rest, amount.used);
  // Nothing has been paid on credit, so there is no account. Income is matched without cards, as
  // it can't land on one.
  const source = onCredit
    ? undefined
    : sourceIn(left, isSpent ? context : { ...context, cards: [] }, !!parts);
  return {
    kind: 'lancar',
    amount: total,
    ...(isSpent
      ? expense(without(left, source?.used), said, works, parts)
      : onCredit
        ? sale(without(left, people?.used), people?.value)
        : income(without(left, source?.used), said, people?.value, isOfWork)),
    ...(moved.date && { date: moved.date }),
    ...(source && { source: source.value }),
    ...(parts && { parts }),
    ...(near && !another && { nearlyId: near.id }),
    ...((words !== typed || heard !== text) && { part: textOf(words) }),
    text,
  };
}

/** The purchases on a card count already: its invoice is paid where they stand. "No cartão" something was bought. */
export const paysInvoice = (said: string): boolean =>
  PAYS.test(said) &&
  (/\bfatura\b/.test(said) ||
    !/\b(n[ao]|com|em|pel[ao]|anuidade d[eo]|passei)( o)?( meu)? cartao\b/.test(said));

/**
 * The verb has to come before the invoice or card. "Pago o cartão" settles an invoice, while "pago
 * 80 no cartão" is let through as a purchase.
 */
const PAYS = new RegExp(String.raw`\b(?:pago|${iDid('settle')})\b.*\b(?:fatura|cartao)\b`);

/** The most frequent ones: "mande" and "transfere" are no slips. */
const LAUNCH_VERBS = 'gastei paguei comprei recebi ganhei vendi faturei torrei entrou'.split(' ');

/** Mends slips of the keyboard: "gatei". With another ending it is another form: "recebo 2500 por mês". */
function withVerb(word: string): string {
  // Short words, words with digits and correct ones stay as they are. "Gatei" has five letters and
  // is one edit from "gastei", so it is mended.
  const typed = norm(word);
  if (typed.length < 5 || /\d/.test(typed) || isRight(typed)) return word;
  // "Recebo" differs from "recebi" in its last letter alone, so it is another form and not a slip.
  const isForm = (verb: string) => /[aeo]$/.test(typed) && typed.slice(0, -1) === verb.slice(0, -1);
  const verb = LAUNCH_VERBS.find((one) => one[0] === typed[0] && lev(one, typed) <= 1);
  return verb && !isForm(verb) ? verb : word;
}
