import type { Appointment } from '@/lib/data/records';
import { roundCents, sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';
import type { Payout, Rates, Sale, TeamMember } from '@/lib/loja/records';
import { saleWorth, visitsWorth } from '@/lib/negocio/dinheiro/worthOf';
import { sharesOf } from '@/lib/negocio/meta/sharesOf';
import { doneIn, salesIn } from '@/lib/negocio/relatorios/periods';
import type { Service } from '@/lib/perfil/records';

import { ratesIn } from './rates';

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
  services: readonly Service[] = [],
): MemberCommission[] {
  const worth = soldWorth(appointments);
  const done = doneIn(appointments, month);
  const sold = salesIn(sales, month);

  return members.map((member) => {
    const rates = ratesIn(member, month);
    const served = done.filter(({ memberId }) => memberId === member.id);
    const productBase = sum(sold.filter(({ memberId }) => memberId === member.id).map(worth));
    // Rounded once for the whole month: rounding each visit would add up to cents.
    const ofServices = sum(
      served
        .flatMap((visit) => earnedShares(rates, visit, services))
        .map(({ base, pct }) => (base * pct) / 100),
    );
    const products = roundCents((productBase * rates.pctProduct) / 100);
    return {
      member,
      serviceBase: visitsWorth(served),
      productBase,
      services: ofServices,
      products,
      total: roundCents(ofServices + products),
      count: served.length,
      paid: member.payouts[month] ?? null,
    };
  });
}

export const commissionsTotal = (earned: readonly MemberCommission[]): number =>
  sum(earned.map(({ total }) => total));

/** What a sale is worth to who sold it: without the visits in it that pay somebody themselves, which the owner's don't. */
export const soldWorth = (appointments: readonly Appointment[]): ((sale: Sale) => number) =>
  saleWorth(appointments.filter(({ memberId }) => memberId));

/** What a person earns a percentage on: each service of a visit has its own, as has one that goes by all its text. */
export function earnedShares(
  { servicePct, pctService }: Rates,
  visit: Appointment,
  services: readonly Service[],
): { service: string; base: number; pct: number }[] {
  const isOne = visit.service in servicePct;
  const shares = isOne ? [[visit.service, visit.value] as const] : sharesOf(visit, services);
  return shares.map(([service, base]) => ({ service, base, pct: servicePct[service] ?? pctService }));
}
