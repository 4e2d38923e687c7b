import type { Appointment, Client } from '@/lib/data/records';
import { addDays, type Day } from '@/lib/format/dates';
import type { Coupon, ReferralSettings } from '@/lib/perfil/areaSettings';

/** How the codes begin that the app itself gives. */
const REWARD = 'INDICA';

/** Somebody whose friend has come, and who has got nothing for it yet. */
export interface PendingReward {
  referrer: Client;
  friend: Client;
  /** The id of a visit that the friend has had. */
  visit: string;
}

export function pendingRewards(
  clients: readonly Client[],
  appointments: readonly Appointment[],
): PendingReward[] {
  // Few clients were sent by another: without any, nobody has to look through all visits.
  const sent = clients.filter(({ referredBy }) => referredBy);
  if (sent.length === 0) return [];
  const byId = new Map(clients.map((client) => [client.id, client]));
  const owed = sent.flatMap((friend) => {
    const referrer = byId.get(friend.referredBy ?? '');
    const isRewarded = referrer?.referralRewards?.some(({ forClientId }) => forClientId === friend.id);
    return referrer && referrer !== friend && !isRewarded ? [{ referrer, friend }] : [];
  });
  if (owed.length === 0) return [];
  const served = new Map(
    appointments.filter(({ status }) => status === 'Realizado').map(({ clientId, id }) => [clientId, id]),
  );
  return owed.flatMap((pair) => {
    const visit = served.get(pair.friend.id);
    return visit ? [{ ...pair, visit }] : [];
  });
}

/** The code of the coupon for one friend: always the same, so that no device gives it twice. */
export function rewardCode(referrerId: string, friendId: string): string {
  let hash = 0;
  for (const letter of `${referrerId}:${friendId}`) {
    hash = (Math.imul(hash, 31) + letter.charCodeAt(0)) >>> 0;
  }
  return `${REWARD}${hash.toString(36).toUpperCase().slice(-4).padStart(4, '0')}`;
}

/** The coupons of the business with those that are owed. */
export function withRewards(
  coupons: readonly Coupon[],
  owed: readonly PendingReward[],
  { rewardKind = 'percent', rewardAmount = 0, rewardDays = 90 }: ReferralSettings,
  today: Day,
): Coupon[] {
  const codes = owed.map(({ referrer, friend }) => rewardCode(referrer.id, friend.id));
  const missing = [...new Set(codes)].filter((code) => !coupons.some((coupon) => coupon.code === code));
  const until = addDays(today, rewardDays);
  return [...coupons, ...missing.map((code) => ({ code, kind: rewardKind, amount: rewardAmount, until }))];
}

/** The referrers, with a note of what each has got. */
export function rewardedReferrers(owed: readonly PendingReward[], today: Day): Client[] {
  const rewarded = new Map<string, Client>();
  for (const { referrer, friend } of owed) {
    const client = rewarded.get(referrer.id) ?? referrer;
    const reward = { code: rewardCode(client.id, friend.id), forClientId: friend.id, at: today };
    rewarded.set(client.id, { ...client, referralRewards: [...(client.referralRewards ?? []), reward] });
  }
  return [...rewarded.values()];
}
