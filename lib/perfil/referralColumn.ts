import type { ReferralSettings } from './areaSettings';

/** The referral settings as the backend reads them when a friend books. */
interface ReferralColumn {
  enabled: boolean;
  friend_kind: ReferralSettings['friendKind'];
  friend_amount: number;
  reward_kind: ReferralSettings['rewardKind'];
  reward_amount: number;
  reward_days: number;
}

/** A business that never had any settings sends none, so that the settings screen still offers its own. */
export function toReferral(settings?: ReferralSettings): ReferralColumn | object {
  if (!settings || Object.keys(settings).length === 0) return {};
  return {
    enabled: Boolean(settings.enabled),
    friend_kind: settings.friendKind ?? 'percent',
    friend_amount: Math.max(0, settings.friendAmount ?? 0),
    reward_kind: settings.rewardKind ?? 'percent',
    reward_amount: Math.max(0, settings.rewardAmount ?? 0),
    reward_days: settings.rewardDays ?? 90,
  };
}

export function fromReferral(column: unknown): ReferralSettings {
  const sent = (column ?? {}) as Partial<ReferralColumn>;
  if (Object.keys(sent).length === 0) return {};
  return {
    enabled: Boolean(sent.enabled),
    friendKind: sent.friend_kind ?? 'percent',
    friendAmount: sent.friend_amount ?? 0,
    rewardKind: sent.reward_kind ?? 'percent',
    rewardAmount: sent.reward_amount ?? 0,
    rewardDays: sent.reward_days ?? 90,
  };
}
