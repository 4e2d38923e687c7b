import type { Appointment } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import type { RotationConfig } from '@/lib/perfil/areaSettings';
import { bookingOf } from '@/lib/perfil/defaults';
import type { Profile, TimeOffPeriod, WorkingHours } from '@/lib/perfil/records';

import { NO_CLASSES, type OwnClasses } from './turmas/ownClasses';

/** The ids of those who work beside the professional. */
export type Team = ReadonlySet<string>;

/** Who attends a visit, null being the professional: also for someone who has left. The backend has the same rule. */
export const attendantOf = (memberId: string | null | undefined, team: Team): string | null =>
  memberId && team.has(memberId) ? memberId : null;

/** The visits that one person attends. In a team, the others' are in nobody's way. */
export function visitsOf(
  appts: readonly Appointment[],
  memberId: string | null | undefined,
  team: Team,
): Appointment[] {
  const person = attendantOf(memberId, team);
  return appts.filter((visit) => attendantOf(visit.memberId, team) === person);
}

/** Whether a person was marked as away for that day. The professional's id is null. */
export const isAway = (
  { away = [], awayDate }: RotationConfig = {},
  person: string | null,
  date: Day,
): boolean => awayDate === date && away.includes(person);

/** What everybody does. */
export interface Booked {
  /** Of any day, in order of time as `useData()` gives them. */
  appts: readonly Appointment[];
  classes: OwnClasses;
  team: Team;
  rotation?: RotationConfig;
}

/** All that tells whether there is room for a visit; `useShop()` gives it. */
export interface Shop extends Booked {
  hours: WorkingHours;
  /** Minutes between the start times offered: 30 when absent. */
  step?: number;
  timeOff?: readonly TimeOffPeriod[];
}

/** When a business takes clients. */
export function openingOf(profile: Pick<Profile, 'booking' | 'timeOff'>) {
  const { hours, step } = bookingOf(profile);
  return { hours, step, timeOff: profile.timeOff };
}

/** The same for one person, with what keeps that one from taking a client. The backend has the same rule. */
export function agendaOf<Given extends Booked>(memberId: string | null | undefined, shop: Given) {
  const { appts, classes, team, rotation } = shop;
  const person = attendantOf(memberId, team);
  return {
    ...shop,
    appts: visitsOf(appts, person, team),
    classes: person === null ? classes : NO_CLASSES,
    isAway: (date: Day) => isAway(rotation, person, date),
  };
}
