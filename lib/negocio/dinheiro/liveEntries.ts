import { isPaid } from '@/lib/cobrancas/clube/dues';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { MoneyRecords } from './records';
import { visitMoney } from './visitMoney';

type Counted = Pick<MoneyRecords, 'appointments' | 'packages' | 'gifts' | 'club' | 'sales'>;

/**
 * The entries as they count now. A line of a bank statement that was linked to something stands for itself once that is
 * gone, cancelled or brings nothing: nobody has said yet what it was. When it comes back, so does the link.
 */
export function liveEntries(entries: readonly FinTransaction[], records: Counted): readonly FinTransaction[] {
  const linked = new Set(entries.flatMap(({ matchRef }) => (isLink(matchRef) ? matchRef : [])));
  if (linked.size === 0) return entries;
  const live = linkedTo(records, linked);
  return entries.map((entry) =>
    isLink(entry.matchRef) && !live.has(entry.matchRef)
      ? { ...entry, matchRef: null, category: null }
      : entry,
  );
}

const isLink = (matchRef?: string | null): matchRef is string =>
  /^(appt|sale|package|gift|club):/.test(matchRef ?? '');

/** Those of the links whose record has brought money. */
function linkedTo(records: Counted, links: ReadonlySet<string>): ReadonlySet<string> {
  const { appointments, packages, gifts, club, sales } = records;
  const live = new Set<string>();
  const visits = new Set(Array.from(links, (link) => link.startsWith('appt:') && link.slice('appt:'.length)));
  for (const visit of appointments) {
    if (!visits.has(visit.id)) continue;
    const { received, ahead } = visitMoney(visit);
    if (received + ahead > 0) live.add(`appt:${visit.id}`);
  }
  for (const { id, paid, canceled } of sales) if (paid && !canceled) live.add(`sale:${id}`);
  for (const { id, paid } of packages) if (paid) live.add(`package:${id}`);
  for (const { id, paid } of gifts) if (paid) live.add(`gift:${id}`);
  for (const member of club) {
    for (const { month } of member.payments)
      if (isPaid(member, month)) live.add(`club:${member.id}:${month}`);
  }
  return live;
}
