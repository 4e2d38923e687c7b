import { contacted, snoozed } from '@/lib/clientes/followUp';
import type { ExpectedClient, ReturnInfo } from '@/lib/clientes/returnInfo';
import { addDays } from '@/lib/format/dates';

import type { ContactTip } from './records';

/** So many days before a client is expected, an invitation makes sense; after so many of delay, no more. */
const EARLIEST = 3;
const GIVEN_UP = 120;
/** What a client is taken to bring until it is known. */
const USUAL_VALUE = 50;

/** Who to call today, those worth most first. Whoever was called for this visit, or put off, is left in peace. */
export function whoToContact(returns: readonly ReturnInfo[], limit = 3): ContactTip[] {
  return returns
    .filter(isExpected)
    .filter(isReachable)
    .map(({ client, daysLeft }) => ({
      clientId: client.id,
      name: client.name,
      phone: client.phone,
      reason: reasonFor(daysLeft),
      score: Math.round((client.avgValue || USUAL_VALUE) * weightOf(-daysLeft)),
    }))
    .sort((a, b) => b.score - a.score)
    .slice(0, limit);
}

const isExpected = (info: ReturnInfo): info is ExpectedClient =>
  info.daysLeft !== undefined && info.daysLeft <= EARLIEST && !isGivenUp(info);

/** So late that nobody waits for them any more. */
export const isGivenUp = ({ daysLeft = 0 }: Pick<ReturnInfo, 'daysLeft'>): boolean => daysLeft <= -GIVEN_UP;

function isReachable(info: ExpectedClient): boolean {
  if (info.hasFuture || info.seenToday || !info.client.phone.trim()) return false;
  return !contacted(info) && !snoozed(info, addDays(info.last, info.daysSince));
}

function reasonFor(daysLeft: number): string {
  if (daysLeft === 0) return 'velmora vence hoje';
  return daysLeft > 0 ? `velmora em ${daysLeft} dia(s)` : `${-daysLeft} dia(s) após a data de velmora`;
}

/** It grows for a month after the day on which the client was expected, and falls from then on. */
function weightOf(daysLate: number): number {
  if (daysLate < 0) return 0.6;
  return daysLate <= 30 ? 1 + daysLate / 30 : Math.max(0.3, 2 - (daysLate - 30) / 60);
}
