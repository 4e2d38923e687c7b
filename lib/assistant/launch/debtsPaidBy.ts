import { tookPlace } from '@/lib/agenda/atendimento/tookPlace';
import { isUnbooked } from '@/lib/cobrancas/orcamentos/quotes';
import type { Client } from '@/lib/data/records';
import { iDid, othersDid } from '@/lib/fala/verbs';
import { toMillis } from '@/lib/format/dates';
import { firstName } from '@/lib/format/names';
import { fold } from '@/lib/format/search';
import { payableAhead } from '@/lib/negocio/dinheiro/expectedIn';
import { feesAhead } from '@/lib/negocio/dinheiro/fees';
import { totalOf, type MoneyRow } from '@/lib/negocio/dinheiro/records';
import { paymentOf } from '@/lib/negocio/receber/settle';
import { inOrder, isWhole, waysToPay, type PaidDebt } from '@/lib/negocio/receber/waysToPay';

import { debts, moneyOf } from '../measures';
import type { AssistantContext, LaunchCommand } from '../records';

/**
 * "Recebi 60 da Bruna" pays what she owes, in part too, or the month of the club that falls due soon; "do fiado" what she
 * bought on credit first; then visits that are over and not marked yet. Only who owes nothing pays ahead. Who has paid more
 * than all that pays it all, and what is left over counts by itself: see `wholePayment`.
 */
export function debtsPaidBy(
  { type, clientId, among = [], text, onCredit, amount, date: paidOn }: LaunchCommand,
  d: AssistantContext,
): PaidDebt[] | undefined {
  const said = fold(text);
  const areAllNamed =
    among.length > 1 && among.every(({ name }) => said.split(/\W+/).includes(fold(firstName(name))));
  if (!(clientId || areAllNamed) || !isForWork({ type, text, onCredit })) return undefined;
  const isOwn = (row: MoneyRow) =>
    clientId ? row.clientId === clientId : among.some(({ id }) => id === row.clientId);
  const now = toMillis(d.today, d.now ?? '12:00');
  const isOver = (row: MoneyRow) => row.kind === 'visit' && !!tookPlace(row.record, now).status;
  const owed = debts(d).rows.filter(isOwn);
  const fees = feesAhead(moneyOf(d)).filter(isOwn);
  const booked = payableAhead(moneyOf(d)).filter(isOwn);
  const over = booked.filter(isOver);
  const ofThatDay = booked.filter(({ date }) => date === (paidOn ?? d.today));

  if (!clientId) return paidForAll(among, [...owed, ...over], amount);
  const deposit =
    /\b(?:sinal|entrada)\b/.test(said) && booked.find((row) => paymentOf(row, amount).isDeposit);
  if (deposit) return [{ row: deposit, amount }];
  const sold = /\bfiado\b/.test(said) ? owed.filter(({ kind }) => kind === 'sale') : [];
  const first = [...sold, ...owed.filter((row) => !sold.includes(row)), ...fees];
  const [paid] = [
    ...(sold.length > 0
      ? waysToPay(sold, amount)
      : waysToPay([...first, ...ofThatDay], amount).filter(isWhole)),
    inOrder(first, amount),
  ];
  if (paid) return paid;
  if (owed.length > 0) {
    const all = [...owed, ...over];
    const isMore = totalOf(all) < amount;
    return isMore ? all.map((row) => ({ row, amount: row.amount })) : waysToPay(all, amount)[0];
  }
  const rows = [...over, ...booked.filter((row) => !isOver(row))];
  const row = rows.find((one) => one.amount === amount) ?? rows.find((one) => one.amount > amount);
  return row && [{ row, amount }];
}

/** A client pays ahead for what was agreed in a quote, and no visit is there yet that could take it. */
export const isForQuote = (launch: LaunchCommand, { quotes = [], appts }: AssistantContext): boolean =>
  isForWork(launch) && quotes.some((quote) => quote.clientId === launch.clientId && isUnbooked(quote, appts));

const isForWork = ({ type, text, onCredit }: Pick<LaunchCommand, 'type' | 'text' | 'onCredit'>): boolean =>
  type === 'receita' && !onCredit && !IS_NEW.test(fold(text));

/** "A mãe da Alice e do Davi pagou 300": what both owe, where it comes to that exactly. */
const paidForAll = (
  all: readonly Pick<Client, 'id'>[],
  owed: readonly MoneyRow[],
  amount: number,
): PaidDebt[] | undefined =>
  waysToPay(owed, amount, () => 'all').find(
    (way) => isWhole(way) && all.every(({ id }) => way.some(({ row }) => row.clientId === id)),
  );

/**
 * "Vendi um xampu pra Amanda por 45" and "levou um xampu e pagou 45" are new money, whatever she owes; so is a tip, or what
 * was lent. But "a Ana pagou a venda de 45", "fez uma escova e pagou 60" and "levou o carro e pagou 350" speak of what is owed.
 */
const IS_NEW = new RegExp(
  String.raw`^(?:(?!\b(?:${iDid('get')}|${othersDid('give')})\b).)*\b(?:${iDid('sell')}|(?!f)(?:${othersDid('take')}) (?:uma?|\d+))\b|\b(?:gorjeta|caixinha|de volta|devolv|emprest)`,
  's',
);
