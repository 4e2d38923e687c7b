import { isDeviceKey } from '@/lib/data/account/accountSwitch';

/** Kept by the device for itself, or standing in the backup under a name of their own. */
const LEFT_OUT = new Set([
  'velmora.db',
  'profile',
  'profile_owner',
  'packages',
  'expenses',
  'media',
  'media_synced',
  'last_sync_ok',
  'clock_ahead',
  'widget_snapshot',
  'auto_backup_last',
  'auto_backup_refused',
  'demo_ids',
  'serverPush',
  'consumo_since',
]);
const BEGINNINGS = ['xs_', 'onb_progress', 'pending'];
const ENDINGS = ['_tomb', '_q', '_queue', '_pending'];

/** Whether a list or setting goes into a backup, and comes out of it. */
export const isBackupKey = (key: string): boolean =>
  !isDeviceKey(key) &&
  !LEFT_OUT.has(key) &&
  !BEGINNINGS.some((beginning) => key.startsWith(beginning)) &&
  !ENDINGS.some((ending) => key.endsWith(ending));
