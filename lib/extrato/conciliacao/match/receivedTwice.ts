import type { Rule } from '@/lib/consequences/records';
import { groupBy } from '@/lib/data/groupBy';
import { addDays, diffDays, fmtShort } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { liveEntries } from '@/lib/negocio/dinheiro/liveEntries';

import { saysWhat } from '../words/reconStatus';

import { centsOf } from './amountIndex';
import { payablesOf } from './payables';
import { DAYS, DAYS_BY_NAME } from './whenPaid';

/**
 * A firm pays after weeks, under a name that nobody knows: its line is an income until somebody marks the visit as received,
 * and then there are two. Only the person can tell, who hears of it once. What was marked at once may have been cash.
 */
export const receivedTwice: Rule = (known, news) => {
  const marked = new Set(
    news.appointments.flatMap(({ now, was }) => {
      const before = new Set(was?.parts?.map(({ id }) => id));
      const isLate = now?.parts?.some(({ id, on }) => !before.has(id) && diffDays(on, now.date) > DAYS);
      return now && isLate ? now.id : [];
    }),
  );
  if (marked.size === 0) return {};

  const since = addDays(known.today, -DAYS_BY_NAME);
  const lines = known.txs.filter(
    ({ importId, type, date }) => importId && type === 'receita' && date >= since,
  );
  const open = liveEntries(lines, { ...known, expenses: [] }).filter(
    ({ matchRef, category }) => !matchRef && !saysWhat(category),
  );
  const noted = payablesOf({ ...known, cardSales: [] }, since).filter(
    ({ isReceived, isDeposit }) => isReceived && !isDeposit,
  );
  const linesOf = groupBy(open, ({ amount }) => centsOf(amount));
  const twice = [...groupBy(noted, ({ amount }) => centsOf(amount))].flatMap(([cents, paid]) => {
    const asHigh = (linesOf.get(cents) ?? []).filter((line) =>
      paid.some(({ date, notedOn = date }) => line.date >= date && line.date <= addDays(notedOn, DAYS)),
    );
    // Where more came than was marked, it is the usual price.
    return asHigh.length <= paid.length && paid.some(({ id }) => marked.has(id)) ? asHigh : [];
  });
  return {
    told: twice.map(({ amount, date }) => ({
      text: `${brl(amount)} de ${fmtShort(date)} pode estar duas vezes: do extrato e como recebido. Se for o mesmo dinheiro, ligue em Extrato › Pendências.`,
    })),
  };
};
