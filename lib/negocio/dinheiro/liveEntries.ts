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
  const add = (link: string, hasPaid: () => boolean) => links.has(link) && hasPaid() && live.add(link);
  for (const visit of appointments) {
    add(`appt:${visit.id}`, () => {
      const { received, ahead } = visitMoney(visit);
      return received + ahead > 0;
    });
  }
  for (const { id, paid, canceled } of sales) add(`sale:${id}`, () => paid && !canceled);
  for (const { id, paid } of packages) add(`package:${id}`, () => paid);
  for (const { id, paid } of gifts) add(`gift:${id}`, () => paid);
  for (const member of club) {
    for (const { month } of member.payments) {
      add(`club:${member.id}:${month}`, () => isPaid(member, month));
    }
  }
  return live;
}
