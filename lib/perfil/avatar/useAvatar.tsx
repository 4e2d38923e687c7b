import { useAccount } from '@/lib/data/account';
import { backend } from '@/lib/data/sync/backend';
import { isOnline } from '@/lib/data/sync/online';
import type { PictureSource } from '@/native/image';

import { useProfile } from '../ProfileProvider';

import { pickAvatar } from './picture';
import { AVATAR_PENDING, uploadAvatar } from './upload';

/** The person gave up, forbade the camera, or chose a picture that has been uploaded or waits on the device. */
export type PictureChoice = 'none' | 'denied' | 'uploaded' | 'waiting';

/** What changes the photo of the business. */
export function useAvatar() {
  const account = useAccount();
  const { update, derive } = useProfile();
  return {
    /** Fails when the picture can't be used; the photo then stays as it was. */
    async choose(source: PictureSource): Promise<PictureChoice> {
      const picked = await pickAvatar(source);
      if (!account || !picked) return 'none';
      if (picked === 'denied') return 'denied';
      // Kept before anything else: an app closed during the upload goes on with it at the next sync.
      await account.keys.set(AVATAR_PENDING, picked.upload);
      update({ photo: picked.thumb });
      if (!isOnline()) return 'waiting';
      return uploadAvatar(backend, account, derive).then(
        () => 'uploaded',
        () => 'waiting',
      );
    },
    async remove(): Promise<void> {
      update({ photo: null, photoPath: null });
      await account?.keys.remove(AVATAR_PENDING);
    },
  };
}
