import type { Appointment, Client } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import { hasAreaCode } from '@/lib/format/phone';

import { isConfirmed } from './atendimento/status';
import { onDay } from './onDay';
import { isAgreed } from './onlineRequests';

/** A client to be reminded of a visit. */
export interface TomorrowQueueItem {
  appt: Appointment;
  client: Client;
  sent: boolean;
}

/**
 * Whom to remind of their visit on a day, out of the list as `useData()` gives it. `sent` has the visits that were
 * already written to.
 */
export function tomorrowQueue(
  appointments: readonly Appointment[],
  clientById: (id: string) => Client | undefined,
  date: Day,
  sent: readonly string[] = [],
): TomorrowQueueItem[] {
  return onDay(appointments, date)
    .filter(isAgreed)
    .flatMap((appt) => {
      const client = clientById(appt.clientId);
      return client && hasPhone(client) ? [{ appt, client, sent: sent.includes(appt.id) }] : [];
    });
}

/** The key under which the device keeps what was sent for a day. */
export const queueKey = (userId: string | null | undefined, date: Day): string =>
  `lembretes-amanha:${userId ?? 'local'}:${date}`;

export function queueProgress(queue: readonly TomorrowQueueItem[]): {
  sent: number;
  total: number;
  pct: number;
} {
  const [sent, total] = [queue.filter((item) => item.sent).length, queue.length];
  return { sent, total, pct: total > 0 ? Math.round((sent * 100) / total) : 0 };
}

export const nextInQueue = (
  queue: readonly TomorrowQueueItem[],
  skipConfirmed = false,
): TomorrowQueueItem | undefined =>
  queue.find(({ sent, appt }) => !sent && !(skipConfirmed && isConfirmed(appt)));

const hasPhone = ({ phone }: Client): boolean => hasAreaCode(phone);
