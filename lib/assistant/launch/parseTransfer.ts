/*
 * Tells money moved between one's own accounts from money spent, and returns null for the latter.
 * `parseTransfer` takes the day out, turns questions away, and tries a withdrawal through
 * `drawnBy` before it looks for a moving verb with a target. Both ways search the same list from
 * `openAccounts`.
 */
import { isOnlySavings } from '@/lib/extrato/conciliacao/words/ownPlace';
import { SAVINGS } from '@/lib/extrato/leitura/bankWords';
import { amountIn } from '@/lib/fala/amount';
import { dayIn } from '@/lib/fala/day';
import { bareText, without, wordsOf, type Word } from '@/lib/fala/sentence';
import { iDid, order, plainly } from '@/lib/fala/verbs';
import { wordIn } from '@/lib/fala/words/wordIn';
import type { Day } from '@/lib/format/dates';
import { hintedCategory } from '@/lib/pessoal/hints';
import type { FinAccount } from '@/lib/pessoal/records';

import { openAccounts } from '../casa/accounts';
import { findNamed } from '../language/findNamed';
import type { AssistantContext } from '../records';

import { asks } from './phrases';
import { calledIn } from './sourceIn';

export interface Transfer {
  amount: number;
  /**
   * Absent where the sentence doesn't tell which account it came from.
   */
  from?: FinAccount;
  /** Absent where no account has the name that was said. */
  to?: FinAccount;
  /**
   * Today, unless a day was said.
   */
  date: Day;
}

/**
 * The target ends at the next preposition: "transferi 200 pra minha poupança do banco" captures
 * just "poupanca", without "minha".
 */
const MOVES = new RegExp(
  String.raw`\b(?:${iDid('move')}|${order('move')})\b.*? (?:n[oa]|pr[oa]|para(?: [oa])?) (?:minha |meu )?(.+?)(?: (?:n[oa]|d[oea]|pr[oa]|para|com|por)\b.*)?$`,
);
/** "Passei 80 no cartão nubank" buys something, like "botei 50 no mercado". */
const isShop = (target: string): boolean =>
  /^(cartao|credito|debito|pix)\b/.test(target) || !!hintedCategory(target);
/**
 * Places that count as one's own even if no account matches; `to` is then left undefined.
 */
const isOwn = (target: string): boolean =>
  /^(caixa|carteira|reserva|tesouro|outra conta)\b/.test(target) || SAVINGS.test(target);

/** "Transferi 200 pra poupança" spends nothing; "transferi 50 pra minha mãe" does. */
export function parseTransfer(
  text: string,
  { accounts, today }: Pick<AssistantContext, 'accounts' | 'today'>,
): Transfer | null {
  const words = wordsOf(plainly(text));
  // The day goes first, so that its number can't be taken for the amount.
  const day = dayIn(words, { today, ahead: false, roughly: true });
  const rest = without(words, day?.used);
  const said = bareText(rest).trim();
  if (text.includes('?') || asks(said)) return null;
  const open = openAccounts(accounts);
  const drawn = drawnBy(said, rest, open);
  // Without an amount the withdrawal is dropped, and the sentence gets its second chance with
  // `MOVES`.
  const taken = drawn && amountIn(rest)?.value.total;
  if (taken) return { ...drawn, amount: taken, date: day?.value ?? today };
  const [, target = ''] = MOVES.exec(said) ?? [];
  if (!target || isShop(target)) return null;
  // Savings are mostly one account, whatever its name: "Viagem".
  const isSavings = SAVINGS.test(target);
  // A named account comes first. The fallback needs a target that speaks of savings and an account
  // that is the only one of that kind.
  const to = findNamed(open, target) ?? open.find(({ id }) => isSavings && isOnlySavings(id, open));
  const from = calledIn(rest, open, 'd[ao]')?.value;
  const amount = amountIn(rest)?.value.total;
  return amount && (to || isOwn(target)) ? { amount, from, to, date: day?.value ?? today } : null;
}

const DRAWS = wordIn(iDid('draw'));
const OUT_OF_BANK = wordIn(String.raw`saquei|sacamos|d[oa] (?:banco|caixa eletronico|conta)`);
const FOR = /\b(?:pr[ao]|para|de presente)\b/;

/** "Tirei 300 da poupança" spends nothing, nor does "saquei 100": the wallet has it. "Tirei 50 pro pão" does. */
function drawnBy(
  said: string,
  words: readonly Word[],
  open: readonly FinAccount[],
): Pick<Transfer, 'from' | 'to'> | null {
  // A purpose, as in "tirei 50 pro pão", means that the money was spent.
  if (!DRAWS(said) || FOR.test(said)) return null;
  const from = calledIn(words, open, 'd[ao]')?.value;
  // The drawing verb is removed before the test, so that savings must be spoken of in the other
  // words. The money then goes to the first "corrente" account other than the source, and without
  // both accounts there is no transfer.
  if (SAVINGS.test(said.replace(DRAWN, ''))) {
    const savings = from ?? open.find(({ id }) => isOnlySavings(id, open));
    const to = open.find(({ id, kind }) => kind === 'corrente' && id !== savings?.id);
    return savings && to ? { from: savings, to } : null;
  }
  const to = open.find(({ kind }) => kind === 'carteira');
  // "Saquei 100" is enough by itself and leaves `from` undefined. "Tirei 100" needs a bank or an
  // account in the sentence.
  return to && (OUT_OF_BANK(said) || from) ? { from, to } : null;
}

const DRAWN = new RegExp(String.raw`\b(?:${iDid('draw')})\b`, 'g');
