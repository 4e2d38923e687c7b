import { backend } from '@/lib/data/sync/backend';
import { useOwnSyncer } from '@/lib/data/sync/useOwnSyncer';

import { useProfile } from '../ProfileProvider';

import { uploadAvatar } from './upload';

/** Sends a profile photo that was chosen offline with the next sync. */
export function AvatarSync() {
  const { derive } = useProfile();
  useOwnSyncer('avatar', (account) => uploadAvatar(backend, account, derive));
  return null;
}
