import { same } from '@/lib/data/same';
import type { Month } from '@/lib/format/months';

import type { Payout, Rates, TeamMember } from '../records';

const ratesOf = ({ pctService, pctProduct, servicePct }: Rates): Rates => ({
  pctService,
  pctProduct,
  servicePct,
});

/** The percentages that count in a month. */
export const ratesIn = (member: TeamMember, month: Month): Rates => member.payouts[month]?.rates ?? member;

/** What was paid of the months before this one, which stay as they were when other percentages begin. */
export function payoutsKept(before: TeamMember, now: Rates, thisMonth: Month): TeamMember['payouts'] {
  const rates = ratesOf(before);
  if (same(rates, ratesOf(now))) return before.payouts;
  return Object.fromEntries(
    Object.entries(before.payouts).map(([month, payout]): [Month, Payout] => [
      month,
      month < thisMonth ? { rates, ...payout } : payout,
    ]),
  );
}
