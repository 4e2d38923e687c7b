import type { SupabaseClient } from '@supabase/supabase-js';

import { answerOf } from '@/lib/data/sync/accountTable';
import type { Tables } from '@/lib/database.types';

import type { Coupon } from './areaSettings';
import { pullProfile, pushProfile } from './profileTables';
import type { Profile } from './records';
import { withRewardsOf } from './rewardCoupons';

/**
 * Brings the profile and the backend together. Gives the one that takes the place of the one here; otherwise null, the
 * one here having been sent if it is newer. `lastSynced` is the time of the profile that this device last sent or had
 * from the backend, 0 as long as there was none.
 */
export async function syncProfile(
  client: SupabaseClient,
  userId: string,
  mine: Profile,
  lastSynced: number,
  notes: {
    /** Notes the time of what is about to be sent: a reply that is lost must not make it look like somebody else's. */
    sending(at: number): Promise<void>;
    /** Notes the stamp of the backend's row. */
    seen(stamp: number): void;
  },
): Promise<Profile | null> {
  const login = { client, userId };
  const send = async (profile: Profile) => {
    await notes.sending(changedAt(profile));
    await pushProfile(login, profile);
    return profile;
  };
  const row = client
    .from('profiles')
    .select('updated_at, synced_at, onboarded, coupons')
    .eq('user_id', userId);
  const theirs = await answerOf(login, row.maybeSingle<Tables<'profiles'>>());
  if (theirs) notes.seen(theirs.synced_at);
  if (theirs && replaces({ ...theirs, updatedAt: theirs.updated_at }, mine, lastSynced)) {
    const pulled = await pullProfile(login, mine);
    const joined = changedAt(mine) === lastSynced ? pulled : withRewardsOf(pulled, mine.coupons);
    return joined === pulled ? pulled : send({ ...joined, updatedAt: changedAt(pulled) + 1 });
  }
  if (changedAt(mine) <= (theirs?.updated_at ?? 0)) return null;
  const isSeen = !theirs || theirs.updated_at === lastSynced;
  const joined = isSeen ? mine : withRewardsOf(mine, theirs.coupons as unknown as Coupon[]);
  await send({ ...joined, onboarded: mine.onboarded || theirs?.onboarded === true });
  return joined === mine ? null : joined;
}

/** Whether the backend's profile takes the place of the one here: the newer change wins. */
export function replaces(
  theirs: Pick<Profile, 'updatedAt' | 'onboarded'>,
  mine: Profile,
  lastSynced: number,
): boolean {
  // A new phone knows nothing yet. What was typed there while it couldn't ask must not wipe a business that exists.
  const knowsNothing = lastSynced === 0 || isNew(mine);
  const [theirTime, myTime] = [changedAt(theirs), changedAt(mine)];
  // After a change by a clock that was ahead, two devices give their next ones the same time: the first one sent wins.
  const isTheirs = theirTime === myTime && myTime !== lastSynced;
  return theirTime > myTime || isTheirs || (theirs.onboarded && knowsNothing);
}

/** Still before its first set-up, as opposed to going through it once more. */
export const isNew = ({ onboarded, redo }: Profile): boolean => !onboarded && !redo;

export const changedAt = ({ updatedAt = 0 }: Pick<Profile, 'updatedAt'>): number => updatedAt;
