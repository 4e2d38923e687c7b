import { isPaid } from '@/lib/cobrancas/clube/dues';
import { roundCents, sum } from '@/lib/format/money';
import type { LiveEntry } from '@/lib/pessoal/entries';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { Part } from './parts';
import { paymentsOf, type PaidInParts } from './paymentsOf';
import type { MoneyRecords } from './records';
import { soldMoney } from './soldMoney';
import { visitMoney } from './visitMoney';

type Counted = Pick<MoneyRecords, 'appointments' | 'packages' | 'gifts' | 'club' | 'sales' | 'expenses'>;

/**
 * The entries as they count now. A line of a bank statement counts by itself for what no record shows as a part of its
 * payment. Where none shows it, its link decides: the line stands for itself once that record is gone, cancelled or brings
 * nothing, for nobody has said yet what it was. When the record comes back, so does the link.
 */
export function liveEntries(entries: readonly FinTransaction[], records: Counted): readonly LiveEntry[] {
  const linked = new Set(entries.flatMap(linksOf));
  const shown = shownIn(records);
  if (linked.size === 0 && shown.size === 0) return entries;
  const lines = new Set(entries.map(({ id }) => id));
  const live = linkedTo(records, linked, lines);
  // A gift card keeps no payments: one that was paid along with other things is known by the link.
  const gifts = new Map(records.gifts.map(({ id, paid, amount }) => [`gift:${id}`, paid ? amount : 0]));
  return entries.map((entry) => {
    const elsewhere = shown.get(entry.id);
    if (elsewhere !== undefined) {
      const all = roundCents(elsewhere + (gifts.get(entry.matchRef ?? '') ?? 0));
      return { ...entry, elsewhere: Math.min(entry.amount, all) };
    }
    const links = linksOf(entry);
    if (links.every((link) => live.has(link))) return entry;
    const left = sum(links.map((link) => live.get(link) ?? 0));
    return left > 0
      ? { ...entry, elsewhere: Math.min(entry.amount, left) }
      : { ...entry, matchRef: null, category: entry.type === 'despesa' ? entry.category : null };
  });
}

/** A line may show several things that were noted as received. */
const linksOf = ({ matchRef }: FinTransaction): string[] =>
  matchRef && /^(appt|sale|package|gift|club|expense):/.test(matchRef) ? matchRef.split(',') : [];

/** What living records show of each entry, by its id. */
function shownIn({ appointments, sales, packages, club }: Counted): ReadonlyMap<string, number> {
  const shown = new Map<string, number>();
  const show = ({ id, amount }: Pick<Part, 'id' | 'amount'>) =>
    shown.set(id, roundCents((shown.get(id) ?? 0) + amount));
  const add = (sold: PaidInParts) => {
    // Of thousands of visits hardly any has some.
    if (sold.record.parts?.length) paymentsOf(sold).forEach(show);
  };
  for (const record of appointments) add({ kind: 'visit', record });
  for (const record of sales) add({ kind: 'sale', record });
  for (const record of packages) add({ kind: 'package', record });
  for (const { payments } of club) for (const { id, amount } of payments) if (id) show({ id, amount });
  return shown;
}

/** Those of the links whose record has brought money that no other of the `lines` shows, and how much. */
function linkedTo(
  records: Counted,
  links: ReadonlySet<string>,
  lines: ReadonlySet<string>,
): ReadonlyMap<string, number> {
  const { appointments, packages, gifts, club, sales, expenses } = records;
  const live = new Map<string, number>();
  const add = (link: string, sold: PaidInParts, received: number) => {
    const shown = paymentsOf(sold).filter(({ id }) => lines.has(id));
    const left = sum([received, ...shown.map(({ amount }) => -amount)]);
    if (left > 0) live.set(link, left);
  };
  const visits = new Set(Array.from(links, (link) => link.startsWith('appt:') && link.slice('appt:'.length)));
  for (const record of appointments) {
    if (!visits.has(record.id)) continue;
    const { received, ahead } = visitMoney(record);
    add(`appt:${record.id}`, { kind: 'visit', record }, received + ahead);
  }
  for (const record of sales) add(`sale:${record.id}`, { kind: 'sale', record }, soldMoney(record).received);
  for (const record of packages)
    add(`package:${record.id}`, { kind: 'package', record }, soldMoney(record).received);
  for (const { id, value } of expenses) live.set(`expense:${id}`, value);
  for (const { id, paid, amount } of gifts) if (paid) live.set(`gift:${id}`, amount);
  for (const member of club) {
    for (const { month, amount } of member.payments)
      if (isPaid(member, month)) live.set(`club:${member.id}:${month}`, amount);
  }
  return live;
}
