/*
 * Works out what follows from records that have just come in. Both rules compare what is `now`
 * with what `was` and return the records to change, along with a sentence for the person: one
 * moves bills on, the other marks goals as done.
 */
import type { Rule } from '@/lib/consequences/records';
import { stableUuid } from '@/lib/data/stableUuid';
import { fmtShort } from '@/lib/format/dates';

import { payBill, paymentText } from './bills';
import { goalSaved } from './goals';
import type { FinBill } from './records';

/** A bill moves past every due day whose payment has come from another phone. */
export const billsPaid: Rule = ({ bills }, news) => {
  const paid = new Set(news.txs.flatMap(({ now, was }) => (now && !was ? now.id : [])));
  if (paid.size === 0) return {};
  const isPaid = (bill: FinBill) => bill.active && paid.has(stableUuid(paymentText(bill)));
  const moved = bills.filter(isPaid).map((bill) => {
    let next = bill;
    // Each step brings another due day and so another payment id to look for: a bill with two
    // payments among the news moves twice.
    while (isPaid(next)) ({ next } = payBill(next, next.nextDue));
    return next;
  });
  return {
    changes: { bills: moved },
    told: moved.map(({ name, active, nextDue }) => ({
      area: 'pessoal',
      text: `A conta ${name} já estava paga${active ? `: vence de novo em ${fmtShort(nextDue)}` : ''}.`,
    })),
  };
};

/** Deposits of two phones may reach together what neither reached alone. */
export const goalsReached: Rule = (_known, news) => {
  const reached = news.goals.flatMap(({ now, was }) => {
    // A goal without an earlier state is left out. From 60 to 110 with a target of 100 counts.
    const isMore = now && was && goalSaved(now) > goalSaved(was);
    return isMore && !now.done && goalSaved(now) >= now.target ? now : [];
  });
  return {
    changes: { goals: reached.map((goal) => ({ ...goal, done: true })) },
    told: reached.map(({ name }) => ({
      area: 'pessoal',
      text: `Com os depósitos dos dois aparelhos, a meta ${name} foi alcançada.`,
    })),
  };
};
