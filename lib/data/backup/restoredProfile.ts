import type { Account } from '@/lib/data/account';
import { withDefaults } from '@/lib/perfil/defaults';
import type { Profile } from '@/lib/perfil/records';

import type { BackupFile, RestoreMode } from './backupFile';
import { withPictures } from './restoredPictures';

/** The profile that a backup puts in place, or null when the one here stays. */
export async function restoredProfile(
  { userId }: Pick<Account, 'userId'>,
  mine: Profile,
  { profile: given }: Pick<BackupFile, 'profile'>,
  mode: RestoreMode,
): Promise<Profile | null> {
  if (!given || Object.keys(given).length === 0 || (mode === 'merge' && mine.name)) return null;
  const { photo = mine.photo, photoPath } = given;
  const restored = withDefaults({
    ...given,
    photo,
    // Another account's file can't be read from here.
    photoPath: photoPath?.startsWith(`${userId}/`) ? photoPath : mine.photoPath,
    onboarded: true,
    // Clients know the addresses of this account; those of another one are taken.
    calendarToken: mine.calendarToken,
  });
  if (restored.booking) restored.booking = { ...restored.booking, slug: mine.booking?.slug ?? null };
  if (restored.pageStyle) restored.pageStyle = await withPictures(restored.pageStyle, mine.pageStyle);
  return restored;
}
