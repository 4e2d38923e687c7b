import { isPaidAhead } from '@/lib/agenda/byItself';
import type { Appointment, Client } from '@/lib/data/records';
import { cut } from '@/lib/format/cut';
import { sum } from '@/lib/format/money';
import type { LoyaltySettings, PointsReward } from '@/lib/perfil/areaSettings';

/** Where a client stands on the loyalty card. */
export interface LoyaltyStatus {
  /** Paid visits that count. */
  points: number;
  /** Rewards so far, and those not handed over yet. */
  earned: number;
  available: number;
  /** Visits since the last reward, and until the next. */
  progress: number;
  toNext: number;
  everyN: number;
  reward: string;
}

/** Null while the card is off. */
export function loyaltyStatus(
  client: Pick<Client, 'id' | 'loyaltyRedeemed'>,
  appointments: readonly Appointment[],
  settings: LoyaltySettings | undefined,
): LoyaltyStatus | null {
  const { enabled, everyN = 0, reward = '' } = settings ?? {};
  if (!enabled || everyN < 1) return null;
  const points = paidVisits(client, appointments).length;
  const earned = Math.floor(points / everyN);
  const progress = points % everyN;
  return {
    points,
    earned,
    progress,
    everyN,
    reward,
    available: Math.max(0, earned - (client.loyaltyRedeemed ?? 0)),
    toNext: everyN - progress,
  };
}

/** A reward that a client asked for with points. */
export interface LoyaltyRedemption {
  id: string;
  clientId: string;
  reward: string;
  points: number;
  status: 'pendente' | 'entregue' | 'cancelado';
  createdAt: string;
}

export interface PointsBalance {
  earned: number;
  used: number;
  balance: number;
}

export function pointsBalance(
  client: Pick<Client, 'id'>,
  appointments: readonly Appointment[],
  perReal = 1,
  redemptions: readonly LoyaltyRedemption[] = [],
): PointsBalance {
  const spent = sum(paidVisits(client, appointments).map(({ value }) => value));
  // 4.35 × 100 and 30 × 0.7 come out a trace below 435 and 21.
  const earned = Math.floor(Number((spent * (perReal > 0 ? perReal : 1)).toFixed(6)));
  const used = redemptions
    .filter(({ clientId, status }) => clientId === client.id && status !== 'cancelado')
    .reduce((total, { points }) => total + points, 0);
  return { earned, used, balance: Math.max(0, earned - used) };
}

export const MOST_REWARDS = 10;

/** Only what can be bought, out of what a profile may hold. */
export function cleanRewards(rewards?: readonly Partial<PointsReward>[] | null): PointsReward[] {
  return (rewards ?? [])
    .map(({ name, cost }) => ({ name: cut(String(name ?? '').trim(), 80), cost: Math.round(Number(cost)) }))
    .filter(({ name, cost }) => name && cost > 0)
    .slice(0, MOST_REWARDS);
}

/** Sessions of a package were paid with it, and examples by nobody. */
const paidVisits = ({ id }: Pick<Client, 'id'>, appointments: readonly Appointment[]): Appointment[] =>
  appointments.filter(
    (visit) =>
      visit.clientId === id &&
      visit.status === 'Realizado' &&
      visit.payment === 'Pago' &&
      !isPaidAhead({ packageId: visit.packageId }) &&
      !visit.sample,
  );
