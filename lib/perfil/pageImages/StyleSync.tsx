import { useEffect } from 'react';

import { useAccount } from '@/lib/data/account';
import { registerSyncer } from '@/lib/data/sync/syncers';

import { normalizeStyle } from '../pageStyle';
import { useProfile } from '../ProfileProvider';

import { uploadWaiting } from './upload';

/** Uploads the pictures of the client pages that were chosen offline, with the next sync. */
export function StyleSync() {
  const account = useAccount();
  const { profile, update } = useProfile();
  const { pageStyle } = profile;
  useEffect(() => {
    if (!account || !pageStyle) return;
    return registerSyncer('page_style_img', async (client, userId) =>
      userId === account.userId ? uploadWaiting(client, userId, normalizeStyle(pageStyle), update) : 0,
    );
  }, [account, pageStyle, update]);
  return null;
}
