import { useEffect, useEffectEvent } from 'react';

import { useData } from '@/lib/data/records/DataProvider';
import { today } from '@/lib/format/dates';
import { firstName } from '@/lib/format/names';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useToast } from '@/lib/toast/useToast';

import { pendingRewards, rewardCode, rewardedReferrers, withRewards } from './rewards';

/** Gives a coupon to whoever has sent a friend, once that friend has come. */
export function useReferralRewards(): void {
  const { ready, clients, appointments, saveDerivedClients } = useData();
  const { profile, known, derive } = useProfile();
  const { show } = useToast();
  const { referral = {} } = profile;
  const isOn = ready && known && referral.enabled === true && (referral.rewardAmount ?? 0) > 0;

  const give = useEffectEvent(async () => {
    const owed = pendingRewards(clients, appointments);
    if (owed.length === 0) return;
    const day = today();
    // First the coupons: a note of one that isn't there would never be made good.
    await derive(({ coupons = [] }) => ({ coupons: withRewards(coupons, owed, referral, day) }));
    // Who was changed meanwhile is passed over, and has their turn with the list that has the change.
    const saved = await saveDerivedClients(rewardedReferrers(owed, day));
    const ids = new Set(saved.map(({ id }) => id));
    for (const { referrer, friend, visit } of owed.filter((pair) => ids.has(pair.referrer.id))) {
      const code = rewardCode(referrer.id, friend.id);
      const text = `${firstName(referrer.name)} ganhou o cupom ${code} pela indicação de ${firstName(friend.name)}.`;
      show(text, { about: visit });
    }
  });
  useEffect(() => {
    if (isOn) give().catch(() => undefined); // the person was told
  }, [isOn, clients, appointments]);
}
