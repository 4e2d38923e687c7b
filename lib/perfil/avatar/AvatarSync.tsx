import { useEffect } from 'react';

import { useAccount } from '@/lib/data/account';
import { registerSyncer } from '@/lib/data/sync/syncers';

import { useProfile } from '../ProfileProvider';

import { uploadAvatar } from './upload';

/** Sends a profile photo that was chosen offline with the next sync. */
export function AvatarSync() {
  const account = useAccount();
  const { update } = useProfile();
  useEffect(() => {
    if (!account) return;
    return registerSyncer('avatar', async (client, userId) =>
      // Someone else may have signed in a moment ago, while this account is still open.
      userId === account.userId ? uploadAvatar(client, account, update) : 0,
    );
  }, [account, update]);
  return null;
}
