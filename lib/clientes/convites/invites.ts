import type { Appointment, Client, InviteLogEntry } from '@/lib/data/records';
import { compare } from '@/lib/format/compare';
import { addDays, type Day } from '@/lib/format/dates';

import { doneVisits, indexVisits, nextVisit } from '../visits';

import { isSame } from './inviteLog';

/** Numbers of visits that are worth a word of thanks. */
const MILESTONES = [5, 10, 25, 50, 100];
/** So many days after the first visit a welcome still makes sense, and after the latest one a word on their number. */
const WELCOME_WINDOW = 14;
const MILESTONE_WINDOW = 30;

export type InviteKind = InviteLogEntry['kind'];

/** A message of thanks that can be sent now: for the first visit, or for a number of them. */
export interface InviteDue {
  client: Client;
  kind: InviteKind;
  /** Number of visits. */
  n: number;
  /** Of the latest visit. */
  lastService?: string;
  lastDate: Day;
  /** Booked again already. */
  hasFuture: boolean;
  key: string;
}

/** Welcomes first, then whoever was here last. */
export function invitesDue(
  clients: readonly Client[],
  appointments: readonly Appointment[],
  today: Day,
): InviteDue[] {
  const visits = indexVisits(appointments);
  const [welcomeFrom, milestoneFrom] = [addDays(today, -WELCOME_WINDOW), addDays(today, -MILESTONE_WINDOW)];
  const due = clients.flatMap((client) => {
    if (client.sample) return [];
    const done = doneVisits(visits, client.id, today).filter(({ sample }) => !sample);
    const [first, last] = [done[0], done.at(-1)];
    if (!first || !last) return [];

    const { inviteLog = [] } = client;
    const invites: { kind: InviteKind; n: number }[] = [];
    if (first.date >= welcomeFrom) invites.push({ kind: 'boasvindas', n: 1 });
    if (MILESTONES.includes(done.length) && last.date >= milestoneFrom) {
      invites.push({ kind: 'marco', n: done.length });
    }
    return invites
      .filter((invite) => !inviteLog.some((entry) => isSame(entry, invite)))
      .map((invite) => ({
        ...invite,
        client,
        lastService: last.service,
        lastDate: last.date,
        hasFuture: nextVisit(visits, client.id, today) !== undefined,
        key: `${client.id}:${invite.kind}${invite.kind === 'marco' ? `:${invite.n}` : ''}`,
      }));
  });
  return due.sort((a, b) => compare(a.kind, b.kind) || compare(b.lastDate, a.lastDate));
}
