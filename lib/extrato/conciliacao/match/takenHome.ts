import { isBetweenPeople } from '@/lib/pessoal/automacoes/hasWords';
import { PROLABORE } from '@/lib/pessoal/categories';

import { norm } from '../../leitura/text';
import { OWN } from '../words/guess';
import { isOneMove } from '../words/isOneMove';

import { dayNumber, indexByAmount } from './amountIndex';
import type { Matching } from './matching';

/**
 * What the person took home of the business, and typed where it arrived: it has left this account, and nothing was spent.
 * Banks cut names, so the line alone doesn't tell.
 */
export function markTakenHome({ lines, context, admits }: Matching): void {
  const { txs, accountId, holder, ownNames } = context;
  if (!admits({ kind: 'transfer', ids: [] })) return;
  const near = indexByAmount(
    txs.filter(
      (entry) =>
        entry.type === 'receita' &&
        entry.category === PROLABORE &&
        (entry.accountId ?? accountId) !== accountId,
    ),
    ({ amount }) => -amount,
    ({ date }) => date,
  );
  // Who has no Pix name here is known by the amount and the day alone.
  const isOwn = (description: string) =>
    !holder ||
    ['', holder, ...ownNames].some((name) => isOneMove({ description }, { description: name }, new Set()));
  const left = new Set<string>();
  for (const [place, line] of lines.entries()) {
    const { row, type, match, dup } = line;
    if (dup || match || type !== 'despesa' || !isBetweenPeople(norm(row.description))) continue;
    const day = dayNumber(row.date);
    const typed = near(row.amount, day, day).find(({ item }) => !left.has(item.id));
    if (!typed || !isOwn(row.description)) continue;
    left.add(typed.item.id);
    const { category, tag } = OWN;
    lines[place] = { ...line, type: OWN.type, category, tag };
  }
}
