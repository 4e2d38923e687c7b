import type { Account } from '@/lib/data/account';
import { withDefaults } from '@/lib/perfil/defaults';
import type { Profile } from '@/lib/perfil/records';
import { DEMO } from '@/lib/perfil/sample/mark';

import type { BackupFile, RestoreMode } from './backupFile';
import { joinedProfile } from './joinedProfile';
import { withPictures } from './restoredPictures';

/** The profile that a backup puts in place, or null when the one here stays. */
export async function restoredProfile(
  account: Pick<Account, 'userId' | 'sql' | 'keys'>,
  mine: Profile,
  { profile: backup }: Pick<BackupFile, 'profile'>,
  mode: RestoreMode,
): Promise<Profile | null> {
  if (!backup || Object.keys(backup).length === 0) return null;
  if (mode === 'merge' && mine.name && !(await isUnused(account))) return null;
  const given = mode === 'merge' ? joinedProfile(backup, mine) : backup;
  const { photo = mine.photo, photoPath } = given;
  const restored = withDefaults({
    ...given,
    photo,
    // Another account's file can't be read from here.
    photoPath: photoPath?.startsWith(`${account.userId}/`) ? photoPath : mine.photoPath,
    onboarded: true,
    // Clients know the addresses of this account; those of another one are taken.
    calendarToken: mine.calendarToken,
  });
  const slug = mine.booking?.slug ?? null;
  // Without an address no page is open: it is made when somebody opens one.
  const closed = slug === null && { enabled: false, queueEnabled: false, checkinEnabled: false };
  if (restored.booking) restored.booking = { ...restored.booking, ...closed, slug };
  if (restored.pageStyle) restored.pageStyle = await withPictures(restored.pageStyle, mine.pageStyle);
  return restored;
}

/** What the first steps write, and settings. */
const FROM_START = [
  ...['profile', 'services', 'message_templates', 'fin_accounts', 'fin_bills'],
  ...['fin_settings', 'auto_settings', 'edu_progress'],
];

/** Whether nothing but examples was noted in the account yet. A new phone can't tell before it has everything. */
async function isUnused({ sql, keys }: Pick<Account, 'sql' | 'keys'>): Promise<boolean> {
  const own = await sql.all(
    `select id from clients where not sample union all select id from appointments where not sample union all
     select id from documents where store not in (select value from json_each(?)) and id not like ? limit 1`,
    [JSON.stringify(FROM_START), `${DEMO}%`],
  );
  return own.length === 0 && keys.get('last_sync_ok') !== null;
}
