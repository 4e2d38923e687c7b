import { tookPlace } from '@/lib/agenda/atendimento/tookPlace';
import { iDid, othersDid } from '@/lib/fala/verbs';
import { toMillis } from '@/lib/format/dates';
import { fold } from '@/lib/format/search';
import { payableAhead } from '@/lib/negocio/dinheiro/expectedIn';
import { feesAhead } from '@/lib/negocio/dinheiro/fees';
import { totalOf, type MoneyRow } from '@/lib/negocio/dinheiro/records';
import { settledBy, type PaidDebt } from '@/lib/negocio/receber/settledBy';

import { debts, moneyOf } from '../measures';
import type { AssistantContext, LaunchCommand } from '../records';

/**
 * "Recebi 60 da Bruna" pays what she owes, in part too, or the month of the club that falls due soon; "do fiado" what she
 * bought on credit first; then visits that are over and not marked yet. Only who owes nothing pays ahead.
 */
export function debtsPaidBy(launch: LaunchCommand, d: AssistantContext): PaidDebt[] | undefined {
  const { amount, text } = launch;
  const { owed, fees, over, ahead } = openOf(launch, d);
  const paid = settledBy([...owed, ...fees], amount, /\bfiado\b/.test(fold(text)) ? 'sale' : undefined);
  if (paid || owed.length > 0) return paid ?? settledBy([...owed, ...over], amount);
  const booked = [...over, ...ahead];
  const row = booked.find((one) => one.amount === amount) ?? booked.find((one) => one.amount > amount);
  return row && [{ row, amount }];
}

/** All that is owed by who has paid more than that. What is left over counts by itself: see `wholePayment`. */
export function allPaidBy(launch: LaunchCommand, d: AssistantContext): PaidDebt[] | undefined {
  const { owed, over } = openOf(launch, d);
  const all = [...owed, ...over];
  return owed.length > 0 && totalOf(all) < launch.amount
    ? all.map((row) => ({ row, amount: row.amount }))
    : undefined;
}

/** What the money may be for. "Over" are visits that nobody has marked, the others the client may pay ahead. */
function openOf({ type, clientId, text, onCredit }: LaunchCommand, d: AssistantContext) {
  // "Vendi um xampu pra Amanda por 45" is new money, whatever she owes. So is a tip, or what was lent.
  const isNew =
    onCredit ||
    SELLS_FIRST.test(fold(text)) ||
    /\b(gorjeta|caixinha|de volta|devolv|emprest)/.test(fold(text));
  const isOwn = (row: MoneyRow) => !!clientId && type === 'receita' && !isNew && row.clientId === clientId;
  const now = toMillis(d.today, d.now ?? '12:00');
  const isOver = (row: MoneyRow) => row.kind === 'visit' && !!tookPlace(row.record, now).status;
  const booked = payableAhead(moneyOf(d)).filter(isOwn);
  return {
    owed: debts(d).rows.filter(isOwn),
    fees: feesAhead(moneyOf(d)).filter(isOwn),
    over: booked.filter(isOver),
    ahead: booked.filter((row) => !isOver(row)),
  };
}

/** "A Ana pagou a venda de 45" and "recebi 45 da Ana do xampu que vendi" speak of an old sale. */
const SELLS_FIRST = new RegExp(
  String.raw`^(?:(?!\b(?:recebi|${othersDid('give')})\b).)*\b(?:${iDid('sell')})\b`,
  's',
);
