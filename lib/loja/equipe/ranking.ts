import type { Appointment } from '@/lib/data/records';
import { roundCents } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';
import type { TeamMember } from '@/lib/loja/records';
import { visitsWorth } from '@/lib/negocio/dinheiro/worthOf';
import { doneIn } from '@/lib/negocio/relatorios/periods';

export interface MemberRanking {
  member: TeamMember;
  /** Visits done in the month, and what they brought in. */
  count: number;
  revenue: number;
  /** What a visit brought in on average. */
  ticket: number;
  /** How many people came. */
  clients: number;
}

/** Who works in the business now, by what their visits of the month brought in. */
export function ranking(
  members: readonly TeamMember[],
  appointments: readonly Appointment[],
  month: Month,
): MemberRanking[] {
  const done = doneIn(appointments, month);
  return members
    .filter(({ active }) => active)
    .map((member) => {
      const own = done.filter(({ memberId }) => memberId === member.id);
      const revenue = visitsWorth(own);
      return {
        member,
        count: own.length,
        revenue,
        ticket: own.length > 0 ? roundCents(revenue / own.length) : 0,
        clients: new Set(own.map(({ clientId }) => clientId)).size,
      };
    })
    .sort((a, b) => b.revenue - a.revenue);
}
