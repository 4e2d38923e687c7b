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
 * bought on credit first. More than that is for visits that are over and not marked yet as well, and what is left after
 * them counts by itself. Only who owes nothing pays ahead.
 */
export function debtsPaidBy(
  { type, clientId, amount, text, onCredit }: LaunchCommand,
  d: AssistantContext,
): PaidDebt[] | undefined {
  // "Vendi um xampu pra Amanda por 45" is new money, whatever she owes.
  if (!clientId || type !== 'receita' || onCredit || sellsFirst(text)) return undefined;
  // A tip comes on top of what is owed.
  if (/\b(gorjeta|caixinha)\b/.test(fold(text))) return undefined;
  const isOwn = (row: MoneyRow) => row.clientId === clientId;
  const owed = debts(d).rows.filter(isOwn);
  const fees = feesAhead(moneyOf(d)).filter(isOwn);
  const paid = settledBy([...owed, ...fees], amount, /\bfiado\b/.test(fold(text)) ? 'sale' : undefined);
  if (paid) return paid;
  const booked = payableAhead(moneyOf(d)).filter(isOwn);
  if (owed.length === 0) {
    const row = booked.find((one) => one.amount === amount) ?? booked.find((one) => one.amount > amount);
    return row && [{ row, amount }];
  }
  const all = [...owed, ...booked.filter((row) => isOver(row, d))];
  if (totalOf(all) >= amount) return settledBy(all, amount);
  return all.map((row) => ({ row, amount: row.amount }));
}

const isOver = (row: MoneyRow, { today, now = '12:00' }: AssistantContext): boolean =>
  row.kind === 'visit' && !!tookPlace(row.record, toMillis(today, now)).status;

/** "A Ana pagou a venda de 45" and "recebi 45 da Ana do xampu que vendi" speak of an old sale. */
const sellsFirst = (text: string): boolean => SELLS_FIRST.test(fold(text));
const SELLS_FIRST = new RegExp(
  String.raw`^(?:(?!\b(?:recebi|${othersDid('give')})\b).)*\b(?:${iDid('sell')})\b`,
  's',
);
