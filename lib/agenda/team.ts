import type { Appointment } from '@/lib/data/records';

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
