import { columnOf } from '@/lib/data/documents/kindOf';

import type { ReferralSettings } from './areaSettings';

const USUAL: Required<ReferralSettings> = {
  enabled: false,
  friendKind: 'percent',
  friendAmount: 0,
  rewardKind: 'percent',
  rewardAmount: 0,
  rewardDays: 90,
};
const NAMES = Object.keys(USUAL) as (keyof ReferralSettings)[];

/**
 * The referral settings as the backend reads them when a friend books. A business that never had any sends none, so
 * that the settings screen still offers its own.
 */
export const toReferral = (settings: ReferralSettings = {}): object =>
  Object.keys(settings).length > 0
    ? Object.fromEntries(NAMES.map((name) => [columnOf(name), settings[name] ?? USUAL[name]]))
    : {};

export const fromReferral = (column: unknown): ReferralSettings =>
  Object.keys(column ?? {}).length > 0
    ? Object.fromEntries(
        NAMES.map((name) => [name, (column as Record<string, unknown>)[columnOf(name)] ?? USUAL[name]]),
      )
    : {};
