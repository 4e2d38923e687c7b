import type { Appointment } from '@/lib/data/records';
import { roundCents, sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';
import type { Payout, Sale, TeamMember } from '@/lib/loja/records';
import { salesWorth, visitsWorth } from '@/lib/negocio/dinheiro/worthOf';
import { doneIn, salesIn } from '@/lib/negocio/relatorios/periods';

/** What one person earned in a month, in reais. */
export interface MemberCommission {
  member: TeamMember;
  /** What the services and the sales of this person brought in. */
  serviceBase: number;
  productBase: number;
  /** The part of it that is this person's. */
  services: number;
  products: number;
  total: number;
  /** Appointments done. */
  count: number;
  /** Null until the commission of the month was paid. */
  paid: Payout | null;
}

export function commissions(
  members: readonly TeamMember[],
  appointments: readonly Appointment[],
  sales: readonly Sale[],
  month: Month,
): MemberCommission[] {
  const done = doneIn(appointments, month);
  const sold = salesIn(sales, month);

  return members.map((member) => {
    const served = done.filter(({ memberId }) => memberId === member.id);
    const productBase = salesWorth(sold.filter(({ memberId }) => memberId === member.id));
    // Rounded once for the whole month: rounding each visit would add up to cents.
    const services = sum(served.map(({ service, value }) => (value * servicePercent(member, service)) / 100));
    const products = roundCents((productBase * member.pctProduct) / 100);
    return {
      member,
      serviceBase: visitsWorth(served),
      productBase,
      services,
      products,
      total: roundCents(services + products),
      count: served.length,
      paid: member.payouts[month] ?? null,
    };
  });
}

export const commissionsTotal = (earned: readonly MemberCommission[]): number =>
  sum(earned.map(({ total }) => total));

/** The percentage that a person earns on a service. */
export const servicePercent = ({ servicePct, pctService }: TeamMember, service: string): number =>
  servicePct[service] ?? pctService;
