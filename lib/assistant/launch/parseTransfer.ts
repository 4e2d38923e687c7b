import { isOnlySavings } from '@/lib/extrato/conciliacao/words/ownPlace';
import { SAVINGS } from '@/lib/extrato/leitura/bankWords';
import { amountIn } from '@/lib/fala/amount';
import { dayIn } from '@/lib/fala/day';
import { bareText, without, wordsOf } from '@/lib/fala/sentence';
import { iDid, order, plainly } from '@/lib/fala/verbs';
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
  from?: FinAccount;
  /** Absent where no account has the name that was said. */
  to?: FinAccount;
  date: Day;
}

const MOVES = new RegExp(
  String.raw`\b(?:${iDid('move')}|${order('move')})\b.*? (?:n[oa]|pr[oa]|para(?: [oa])?) (?:minha |meu )?(.+?)(?: (?:n[oa]|d[oea]|pr[oa]|para|com|por)\b.*)?$`,
);
/** "Passei 80 no cartão nubank" buys something, like "botei 50 no mercado". */
const isShop = (target: string): boolean =>
  /^(cartao|credito|debito|pix)\b/.test(target) || !!hintedCategory(target);
const isOwn = (target: string): boolean =>
  /^(caixa|carteira|reserva|tesouro|outra conta)\b/.test(target) || SAVINGS.test(target);

/** "Transferi 200 pra poupança" spends nothing; "transferi 50 pra minha mãe" does. */
export function parseTransfer(
  text: string,
  { accounts, today }: Pick<AssistantContext, 'accounts' | 'today'>,
): Transfer | null {
  const words = wordsOf(plainly(text));
  const day = dayIn(words, { today, ahead: false, roughly: true });
  const rest = without(words, day?.used);
  const said = bareText(rest).trim();
  const [, target = ''] = MOVES.exec(said) ?? [];
  if (!target || isShop(target) || text.includes('?') || asks(said)) return null;
  const open = openAccounts(accounts);
  // Savings are mostly one account, whatever its name: "Viagem".
  const isSavings = SAVINGS.test(target);
  const to = findNamed(open, target) ?? open.find(({ id }) => isSavings && isOnlySavings(id, open));
  const from = calledIn(rest, open, 'd[ao]')?.value;
  const amount = amountIn(rest)?.value.total;
  return amount && (to || isOwn(target)) ? { amount, from, to, date: day?.value ?? today } : null;
}
