import type { Account } from '@/lib/data/account';
import { uid } from '@/lib/data/ids';
import { same } from '@/lib/data/same';
import { fold } from '@/lib/format/search';
import { withDefaults } from '@/lib/perfil/defaults';
import { presetFor } from '@/lib/perfil/kits/presets';
import type { Profile, Service } from '@/lib/perfil/records';
import { isDemoServiceId } from '@/lib/perfil/sample/mark';

import type { BackupFile, RestoreMode } from './backupFile';
import { withPictures } from './restoredPictures';

/** The profile that a backup puts in place, or null when the one here stays. */
export async function restoredProfile(
  account: Pick<Account, 'userId' | 'sql' | 'keys'>,
  mine: Profile,
  { profile: backup }: Pick<BackupFile, 'profile'>,
  mode: RestoreMode,
): Promise<Profile | null> {
  if (!backup || Object.keys(backup).length === 0) return null;
  const isJoined = mode === 'merge' && (await isUnused(account));
  if (mode === 'merge' && mine.name && !isJoined) return null;
  const given = isJoined ? withTyped(backup, mine) : backup;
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

/** Whether the account has no client and no visit but examples. A new phone can't tell before it has them. */
async function isUnused({ sql, keys }: Pick<Account, 'sql' | 'keys'>): Promise<boolean> {
  const own = await sql.all(
    'select id from clients where not sample union all select id from appointments where not sample limit 1',
  );
  return own.length === 0 && keys.get('last_sync_ok') !== null;
}

/** The settings of a backup, with what somebody has typed into a new account before. */
function withTyped(given: Partial<Profile>, mine: Profile): Partial<Profile> {
  const filled = Object.entries(given).filter(([, value]) => value !== null);
  return {
    ...mine,
    ...Object.fromEntries(filled),
    name: mine.name || given.name || '',
    services: joinedServices(given.services ?? [], mine),
    // A page that clients know by now stays open.
    booking: { ...mine.booking, ...given.booking, enabled: mine.booking?.enabled ?? false },
  };
}

/** Each service once, by its name: with the price typed here, but not with one that the app had suggested. */
function joinedServices(given: Service[], { profession, services }: Profile): Service[] {
  const nameOf = ({ name }: Service) => fold(name).trim();
  const suggested = presetFor(profession).services;
  const isTyped = ({ id, name, price, frequencyDays, durationMin }: Service) =>
    !isDemoServiceId(id) && !suggested.some((one) => same(one, { name, price, frequencyDays, durationMin }));

  const here = new Map(services.map((service) => [nameOf(service), service]));
  const joined = given.map((theirs) => {
    const own = here.get(nameOf(theirs));
    if (!own || !isTyped(own)) return theirs;
    const { price, frequencyDays, durationMin } = own;
    return { ...theirs, price, frequencyDays, durationMin };
  });
  const [names, ids] = [new Set(given.map(nameOf)), new Set(given.map(({ id }) => id))];
  const others = services.filter((service) => !names.has(nameOf(service)));
  return [
    ...joined,
    ...others.map(({ position: _, ...own }) => ({ ...own, id: ids.has(own.id) ? uid() : own.id })),
  ];
}
