import type { Appointment, Client } from '@/lib/data/records';
import { iso, type Day } from '@/lib/format/dates';
import { wholePct } from '@/lib/format/words';
import { visitsWorth } from '@/lib/negocio/dinheiro/worthOf';

import { indexVisits } from './visits';

export interface ReturnStats {
  /** Invitations. */
  sent: number;
  /** Those after which the client came or booked. */
  back: number;
  /** Percentage; null when nobody was invited. */
  rate: number | null;
  /** Reais of the visits that followed. */
  value: number;
}

/** What came of the invitations of a period. Each counts by itself: one visit can answer two. */
export function returnStats(
  clients: readonly Client[],
  appointments: readonly Appointment[],
  from: Day,
  to: Day,
  answerDays = 21,
): ReturnStats {
  const visits = indexVisits(appointments);
  const answers = clients
    .filter(({ sample }) => !sample)
    .flatMap(({ id, returnLog = [] }) =>
      returnLog
        .filter(({ at, kind }) => kind !== 'snooze' && isBetween(iso(new Date(at)), from, to))
        .map(({ at }) => visits.get(id)?.find((visit) => answered(visit, at, answerDays))),
    );
  const back = answers.filter((visit) => visit !== undefined);
  return {
    sent: answers.length,
    back: back.length,
    rate: answers.length ? wholePct(back.length / answers.length) : null,
    value: visitsWorth(back),
  };
}

/** Booked within the days of the answer, or done in them. */
function answered(visit: Appointment, invitedAt: number, answerDays: number): boolean {
  if (visit.sample || visit.status === 'Cancelado' || visit.status === 'No-show') return false;
  const end = invitedAt + answerDays * 86_400_000;
  if (isBetween(visit.createdAt, invitedAt, end)) return true;
  const afterInvitation = visit.date > iso(new Date(invitedAt)) && visit.date <= iso(new Date(end));
  return visit.status === 'Realizado' && afterInvitation;
}

const isBetween = <T extends number | string>(value: T, from: T, to: T): boolean =>
  value >= from && value <= to;
