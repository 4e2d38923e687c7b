import { norm } from '../leitura/text';
import type { ImportContext } from '../records';

import { centsOf, dayNumber } from './amountIndex';
import type { Finder, Target } from './matchAll';
import { withoutTheirBank } from './theirBank';

/** Bills that are due about then. One whose name is in the description may come to another amount this time. */
export function billLinks({ bills }: ImportContext): Finder {
  const due = bills
    .filter(({ active }) => active)
    .map((bill) => ({
      day: dayNumber(bill.nextDue),
      cents: centsOf(bill.amount),
      words: norm(bill.name)
        .split(/[^a-z0-9]+/)
        .filter((word) => word.length >= 4),
      target: {
        kind: 'bill',
        ids: [bill.id],
        label: () => `Conta: ${bill.name}`,
        becomes: { ...(bill.category && { category: bill.category }), scope: bill.scope },
      } satisfies Target,
    }));

  return ({ row, type }, offer) => {
    if (row.amount > 0) return;
    const day = dayNumber(row.date);
    const near = due.filter((bill) => Math.abs(day - bill.day) <= 10);
    if (near.length === 0) return;
    const text = norm(withoutTheirBank(row.description));
    for (const { words, cents, target, ...bill } of near) {
      const days = Math.abs(day - bill.day);
      const difference = Math.abs(centsOf(-row.amount) - cents);
      const isSame = difference <= 1;
      const isNamed = words.some((word) => text.includes(word));
      // What is put into savings pays no bill that only happens to be as high.
      const isMeant = isNamed
        ? difference / Math.max(100, cents) <= 0.5
        : isSame && days <= 5 && type !== 'transferencia';
      if (isMeant) offer(target, 3 + (isNamed ? 3 : 0) + (isSame ? 2 : 0) - days / 3);
    }
  };
}
