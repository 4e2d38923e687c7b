import { compare } from '@/lib/format/compare';
import { addDays, fmtShort, iso, today, type Day } from '@/lib/format/dates';
import { compareNames, firstName } from '@/lib/format/names';

import type { ExpectedClient, ReturnInfo } from './returnInfo';

/** To be called now, within a week, called for this visit, put off, and long gone. */
export type ReturnBucket = 'hoje' | 'semana' | 'chamados' | 'adiados' | 'sumidos';
type ReturnBuckets = Record<ReturnBucket, ExpectedClient[]>;

/** After so many days of delay a client is no longer to be called today, but has gone missing. */
export const LATE_WINDOW = 30;
/** So many days before the due day an invitation makes sense, and counts for this visit. */
const INVITE_DAYS = 3;

/** The list in which a client stands today, if any. */
export function bucketOf(info: ReturnInfo, day: Day = today()): ReturnBucket | null {
  if (info.daysLeft === undefined || info.hasFuture || info.seenToday) return null;
  if (snoozed(info, day)) return 'adiados';
  if (contacted(info)) return 'chamados';
  if (info.daysLeft < -LATE_WINDOW) return 'sumidos';
  if (info.daysLeft <= 0) return 'hoje';
  return info.daysLeft <= 7 ? 'semana' : null;
}

export function returnBuckets(items: readonly ReturnInfo[], day: Day = today()): ReturnBuckets {
  const buckets: ReturnBuckets = { hoje: [], semana: [], chamados: [], adiados: [], sumidos: [] };
  for (const info of items) {
    const bucket = bucketOf(info, day);
    if (bucket && info.daysLeft !== undefined) buckets[bucket].push(info);
  }
  buckets.hoje.sort((a, b) => a.daysLeft - b.daysLeft || compareNames(a.client.name, b.client.name));
  buckets.semana.sort((a, b) => a.daysLeft - b.daysLeft);
  buckets.chamados.sort((a, b) => (b.client.returnContactedAt ?? 0) - (a.client.returnContactedAt ?? 0));
  buckets.adiados.sort((a, b) => compare(snoozeEnd(a), snoozeEnd(b)));
  buckets.sumidos.sort((a, b) => b.daysLeft - a.daysLeft);
  return buckets;
}

export function dueTodayCount(items: readonly ReturnInfo[], day: Day = today()): number {
  return items.filter((info) => bucketOf(info, day) === 'hoje').length;
}

/** Is it time to think of this client? So from shortly before the due day on, however late it gets. */
export function needsFollowUp(info: ReturnInfo, day: Day = today()): boolean {
  const near = info.daysLeft !== undefined && info.daysLeft <= INVITE_DAYS;
  return near && !info.hasFuture && !snoozed(info, day) && !contacted(info);
}

/** Late and not booked, whether called or not. */
export function atRisk(info: ReturnInfo): boolean {
  return info.daysLeft !== undefined && info.daysLeft < 0 && !info.hasFuture;
}

export const snoozed = (info: ReturnInfo, day: Day = today()): boolean => snoozeEnd(info) >= day;

/** Called for this visit; what was said long before the due day counts for the one before. */
export function contacted({ client, due }: ReturnInfo): boolean {
  const at = client.returnContactedAt;
  return !!at && !!due && iso(new Date(at)) >= countsFrom(due);
}

/** What the person reads who has just called a client: so early that it doesn't count yet, why nothing moves. */
export function calledText({ client, due }: ExpectedClient, usual: string): string {
  const from = countsFrom(due);
  if (today() >= from) return usual;
  return `Anotado. ${firstName(client.name)} fica na lista: para esta volta conta a partir de ${fmtShort(from)}.`;
}

const countsFrom = (due: Day): Day => addDays(due, -INVITE_DAYS);

const snoozeEnd = ({ client }: ReturnInfo): Day => client.returnSnoozeUntil ?? '';
