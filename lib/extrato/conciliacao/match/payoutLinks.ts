/*
 * Sorts the card sales still without a payout into groups by provider and payout date, once, then
 * returns a finder that holds each incoming line against the groups due around its date. A group
 * whose sum fits is offered whole; otherwise single sales of that net amount are. The finder
 * settles nothing: candidates go to `offer` with a sign and a distance in days.
 */
import { groupBy } from '@/lib/data/groupBy';
import { fmtBR } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';

import type { CardSale } from '../../records';
import type { ImportContext } from '../records';

import { centsOf, dayNumber } from './amountIndex';
import type { Finder, Target } from './finder';

/** The card sales that a machine's provider pays out together, or one by one. */
export function payoutLinks({ cardSales }: ImportContext): Finder {
  const waiting = cardSales.filter(({ payoutTxId }) => !payoutTxId);
  const groups = groupBy(waiting, ({ provider, payoutDate }) => `${provider} ${payoutDate}`);
  // Each group has two sums: all of it at once, and one instalment of each sale. Sales of 300 net
  // in 3 and 50 net in 1 give 35000 and 15000 cents.
  const payouts = [...groups.values()].map((sales) => ({
    day: dayNumber(sales[0].payoutDate),
    cents: PAID_OUT.map((amountOf) => centsOf(sum(sales.map(amountOf)))),
    all: target(sales, `${sales.length} ${sales.length > 1 ? 'vendas' : 'venda'}`),
    one: groupBy(sales, ({ net }) => centsOf(net)),
  }));
  const onDay = groupBy(payouts, ({ day }) => day);

  return ({ row, tag, type }, offer) => {
    // Savings that come back are no payout.
    if (row.amount <= 0 || type === 'transferencia' || payouts.length === 0) return;
    const day = dayNumber(row.date);
    const cents = centsOf(row.amount);
    const isNamed = tag === 'payout';
    for (let due = day - 3; due <= day + 3; due += 1) {
      const days = Math.abs(due - day);
      for (const payout of onDay.get(due) ?? []) {
        if (payout.cents.some((all) => Math.abs(all - cents) <= 5)) {
          offer(payout.all, { sign: isNamed ? BY_NAME : 'payout', days });
          continue;
        }
        // The exact amount comes first, then a cent either way: 9700, 9699, 9701. Groups with a
        // sum within 5 cents never get this far, so a sale that is alone in its group isn't
        // offered twice.
        const alone = [cents, cents - 1, cents + 1].flatMap((net) => payout.one.get(net) ?? []);
        for (const sale of alone)
          offer(target([sale], `venda de ${fmtBR(sale.date)}`), {
            sign: isNamed ? BY_NAME : 'payout of one sale',
            days,
          });
      }
    }
  };
}

/** What may come of a sale at once: some providers pay its instalments one by one. */
export const PAID_OUT = [
  ({ net }: Pick<CardSale, 'net'>): number => net,
  ({ net, installments }: Pick<CardSale, 'net' | 'installments'>): number => net / Math.max(1, installments),
] as const;

const BY_NAME = 'payout, by the name of the machine';

const target = (sales: readonly [CardSale, ...CardSale[]], what: string): Target => ({
  kind: 'payout',
  ids: sales.map(({ id }) => id),
  label: () => `Repasse ${sales[0].provider} · ${what}`,
  becomes: { category: 'Vendas (maquininha)', scope: 'negocio' },
});
