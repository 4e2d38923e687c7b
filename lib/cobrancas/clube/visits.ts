import { coverChanges } from '@/lib/agenda/cover';
import type { Appointment } from '@/lib/data/records';
import { monthOf, type Month } from '@/lib/format/months';

import type { ClubMember } from './records';

/** The visits of a month that the club has paid for. */
export const usedIn = (member: ClubMember, appointments: readonly Appointment[], month: Month): number =>
  appointments.filter(
    ({ clubMemberId, status, date }) =>
      clubMemberId === member.id && status === 'Realizado' && monthOf(date) === month,
  ).length;

/** How many more visits the month includes; without a limit, Infinity. */
export const remainingIn = (
  member: ClubMember,
  appointments: readonly Appointment[],
  month: Month,
): number =>
  member.sessions ? Math.max(0, member.sessions - usedIn(member, appointments, month)) : Infinity;

export const activeFor = (clientId: string, members: readonly ClubMember[]): ClubMember | undefined =>
  members.find((member) => member.clientId === clientId && member.status === 'ativo');

/**
 * The visits that the club pays for, or no longer does. The earliest of a month take what it includes; the others are
 * charged.
 */
export const clubChanges = (
  members: readonly ClubMember[],
  appointments: readonly Appointment[],
): Appointment[] =>
  coverChanges(appointments, {
    link: 'clubMemberId',
    bought: members,
    isPaid: () => true,
    payerOf({ clientId, date, payment }, own, covered) {
      const member = activeFor(clientId, own);
      const isIncluded =
        member &&
        payment === 'Pendente' &&
        date >= member.startDate &&
        remainingIn(member, covered, monthOf(date)) > 0;
      return isIncluded ? member : undefined;
    },
  });
