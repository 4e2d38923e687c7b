import type { SupabaseClient } from '@supabase/supabase-js';

import type { Account } from '@/lib/data/account';
import { createQueue } from '@/lib/data/queue';
import { base64ToBytes } from '@/lib/format/base64';

import type { ProfileOperations } from '../profileOperations';

/** The larger photo, in base64, until the backend has it. */
export const AVATAR_PENDING = 'avatar_pending';

const inTurn = createQueue();

/**
 * Uploads the photo that waits, if one does; gives the number of photos sent. One upload at a time: all photos of an
 * account go to the same place, where a slow older one must not arrive last.
 */
export const uploadAvatar = (
  client: SupabaseClient,
  { userId, keys }: Pick<Account, 'userId' | 'keys'>,
  derive: ProfileOperations['derive'],
): Promise<number> =>
  inTurn(async () => {
    const waiting = keys.get(AVATAR_PENDING);
    if (!waiting) return 0;
    const photoPath = `${userId}/perfil.jpg`;
    const { error } = await client.storage.from('photos').upload(photoPath, base64ToBytes(waiting), {
      contentType: 'image/jpeg',
      cacheControl: '3600',
      upsert: true,
    });
    if (error) throw error;
    // Meanwhile the person may have chosen another photo, or removed this one.
    if (keys.get(AVATAR_PENDING) !== waiting) return 0;
    // Not the person's change, which may have been long ago.
    await derive(() => ({ photoPath }));
    await keys.remove(AVATAR_PENDING);
    return 1;
  });
