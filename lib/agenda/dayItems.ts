import type { Appointment, Client } from '@/lib/data/records';
import { compare } from '@/lib/format/compare';
import type { Day } from '@/lib/format/dates';

import { PANEL_STATUSES, panelStatus, type PanelStatus } from './atendimento/status';
import { clientsOf } from './clientsOf';
import { toMin } from './horarios/minutes';
import { onDay } from './onDay';
import { isRequest } from './onlineRequests';

/** A visit as it stands on its day. */
export interface DayItem {
  a: Appointment;
  st: PanelStatus;
  client: Client | undefined;
  /** Minutes until its time; below zero once that has passed. */
  minsTo: number;
  /** Its client is more than 10 minutes late. */
  late: boolean;
}

/**
 * The visits of a day, out of the list as `useData()` gives it. At the same time, the one booked first comes first.
 */
export function dayItems(
  appointments: readonly Appointment[],
  clients: readonly Client[],
  date: Day,
  now = Date.now(),
): DayItem[] {
  const moment = new Date(now);
  const minuteNow = moment.getHours() * 60 + moment.getMinutes();
  const visits = onDay(appointments, date).filter((visit) => !isRequest(visit));
  const byId = clientsOf(visits, clients);
  return visits
    .flatMap((a) => {
      const st = panelStatus(a);
      if (!st) return [];
      const minsTo = toMin(a.time) - minuteNow;
      return { a, st, client: byId.get(a.clientId), minsTo, late: minsTo < -10 && isExpected(st) };
    })
    .sort((x, y) => compare(x.a.time, y.a.time) || x.a.createdAt - y.a.createdAt);
}

/** Whom to serve next: an arrived client, or one whose time is at most an hour ago. */
export function nextUp(items: readonly DayItem[]): DayItem | null {
  const open = items.filter(({ st }) => st === 'chegou' || isExpected(st));
  return open.find(({ st, minsTo }) => st === 'chegou' || minsTo >= -60) ?? open.at(-1) ?? null;
}

/** Who waits behind the next one, in the order in which they came. */
export function arrivalQueue(items: readonly DayItem[], next = nextUp(items)): DayItem[] {
  const arrived = ({ a }: DayItem) => a.checkedInAt ?? '';
  return items
    .filter(({ a, st }) => st === 'chegou' && a.id !== next?.a.id)
    .sort((x, y) => compare(arrived(x), arrived(y)) || compare(x.a.time, y.a.time));
}

export const inService = (items: readonly DayItem[]): DayItem[] =>
  items.filter(({ st }) => st === 'atendimento');

interface DayCounts extends Record<PanelStatus, number> {
  total: number;
  /** Still to be served, or being served. */
  abertos: number;
}

export function dayCounts(items: readonly DayItem[]): DayCounts {
  const counts = Object.fromEntries(PANEL_STATUSES.map((status) => [status, 0])) as Record<
    PanelStatus,
    number
  >;
  for (const { st } of items) counts[st]++;
  const { agendado, confirmado, chegou, atendimento } = counts;
  return { ...counts, total: items.length, abertos: agendado + confirmado + chegou + atendimento };
}

const isExpected = (status: PanelStatus): boolean => status === 'agendado' || status === 'confirmado';
