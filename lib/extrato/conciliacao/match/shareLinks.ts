/*
 * Builds a finder that ties incoming money to typed entries for which `sharedWith` gives a name.
 * The shares are indexed by amount once; each line is then held against those of its amount within
 * a span of days, and a name found in its description both widens the days allowed and changes the
 * sign of the offer.
 */
import { hasWords } from '@/lib/pessoal/automacoes/hasWords';
import { sharedWith } from '@/lib/pessoal/contas/payment';

import { norm } from '../../leitura/text';
import type { ImportContext } from '../records';
import { withoutTheirBank } from '../words/theirBank';

import { dayNumber, indexByAmount } from './amountIndex';
import type { Finds } from './finder';
import { DAYS, DAYS_BY_NAME } from './whenPaid';

/** The parts of bills that others were to pay, and those that were ticked before their line came. */
export function shareLinks({ txs }: Pick<ImportContext, 'txs'>): Finds {
  const shares = txs.flatMap((entry) => {
    const name = entry.importId ? undefined : sharedWith(entry);
    return name ? { entry, name, words: norm(name) } : [];
  });
  const near = indexByAmount(
    shares,
    ({ entry }) => entry.amount,
    ({ entry }) => entry.date,
  );
  return ({ row }, offer) => {
    if (row.amount <= 0 || shares.length === 0) return;
    const day = dayNumber(row.date);
    const text = norm(withoutTheirBank(row.description));
    // The span is uneven: DAYS_BY_NAME back from the line, but only DAYS ahead of it.
    for (const { item, ...found } of near(row.amount, day - DAYS_BY_NAME, day + DAYS)) {
      const { entry, name, words } = item;
      const days = Math.abs(day - found.day);
      // "Meu irmão" is in no line of a bank.
      const isNamed = hasWords(text, words);
      if (!isNamed && days > DAYS) continue;
      const target = {
        kind: 'paid' as const,
        ids: [entry.id],
        label: () => `Parte de ${name}${entry.paid ? ' · já recebida' : ''}`,
        becomes: { type: entry.type, category: entry.category ?? '', scope: entry.scope },
      };
      // `sharesPaid` compares the first of these signs word for word, so a change of wording here
      // has to be made there too.
      offer(target, {
        sign: isNamed ? 'part of a bill, by the name of who owes it' : 'part of a bill',
        days,
      });
    }
  };
}
