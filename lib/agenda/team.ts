import type { Appointment } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import type { RotationConfig } from '@/lib/perfil/areaSettings';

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

/** What all of them do. */
export interface Shop {
  appts: readonly Appointment[];
  classes: OwnClasses;
  rotation?: RotationConfig;
}

/** What keeps one person from taking a client, as `openTimes` asks for it. The backend has the same rule. */
export function agendaOf(
  memberId: string | null | undefined,
  { appts, classes, rotation }: Shop,
  team: Team,
) {
  const person = attendantOf(memberId, team);
  return {
    appts: visitsOf(appts, person, team),
    classes: person === null ? classes : NO_CLASSES,
    isAway: (date: Day) => isAway(rotation, person, date),
  };
}
