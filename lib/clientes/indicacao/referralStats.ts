/*
 * Walks through the clients once and adds each one sent by a known client to the entry of that
 * referrer, then sorts the entries and sums them up. Clients without a referrer in the list are
 * passed over, and a referrer enters the result with the first friend found.
 */
import type { Appointment, Client } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { visitsWorth } from '@/lib/negocio/dinheiro/worthOf';

import { indexVisits } from '../visits';

/** What one client's recommendations have brought. */
export interface ReferrerStats {
  referrer: Client;
  invited: number;
  /** Those who have come. */
  converted: number;
  /** In reais. */
  revenue: number;
  rewards: number;
}

/** The best referrers first, with the sums of all. The revenue is that of the given days. */
export function referralStats(
  clients: readonly Client[],
  appointments: readonly Appointment[],
  from: Day = '',
  to: Day = '9999',
) {
  const byId = new Map(clients.map((client) => [client.id, client]));
  const visits = indexVisits(appointments);
  const entries = new Map<string, ReferrerStats>();
  for (const friend of clients) {
    const referrer = byId.get(friend.referredBy ?? '');
    if (!referrer) continue;
    // Done visits of any day make a friend converted; the given days narrow just the revenue. A
    // friend whose one done visit lies outside them adds 1 to `converted` and nothing to
    // `revenue`.
    const done = (visits.get(friend.id) ?? []).filter(({ status }) => status === 'Realizado');
    const counted = done.filter(({ date }) => date >= from && date <= to);
    // The rewards are read once from the referrer's own notes, not counted per friend.
    const entry = entries.get(referrer.id) ?? {
      referrer,
      invited: 0,
      converted: 0,
      revenue: 0,
      rewards: referrer.referralRewards?.length ?? 0,
    };
    entries.set(referrer.id, {
      ...entry,
      invited: entry.invited + 1,
      converted: entry.converted + (done.length > 0 ? 1 : 0),
      revenue: sum([entry.revenue, visitsWorth(counted)]),
    });
  }
  // Ties on converted go by invited, then by revenue.
  const referrers = [...entries.values()].sort(
    (a, b) => b.converted - a.converted || b.invited - a.invited || b.revenue - a.revenue,
  );
  return {
    referrers,
    invited: sum(referrers.map(({ invited }) => invited)),
    converted: sum(referrers.map(({ converted }) => converted)),
    revenue: sum(referrers.map(({ revenue }) => revenue)),
  };
}
