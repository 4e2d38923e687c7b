import type { Coupon } from './areaSettings';
import type { Profile } from './records';

/** How the codes begin that the app itself gives to clients who send their friends. */
export const REWARD = 'INDICA';

/**
 * The profile with the rewards of another phone's. Of two profiles the newer one wins as a whole, but a client who was
 * given a coupon can still use it.
 */
export function withRewardsOf(profile: Profile, others: readonly Coupon[] = []): Profile {
  const { coupons = [] } = profile;
  const known = new Set(coupons.map(({ code }) => code));
  const missing = others.filter(({ code }) => code.startsWith(REWARD) && !known.has(code));
  return missing.length > 0 ? { ...profile, coupons: [...coupons, ...missing] } : profile;
}
