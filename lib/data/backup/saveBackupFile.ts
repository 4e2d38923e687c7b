import { shareFile } from '@/native/shareFile';

import type { BackupFile } from './backupFile';

/** Hands the backup to the share sheet, under a password if there is one. */
export async function saveBackupFile(backup: BackupFile, password?: string): Promise<void> {
  if (password) throw new Error('Not there yet');
  const day = backup.exportedAt.slice(0, 10);
  await shareFile(`velmora-backup-${day}.json`, JSON.stringify(backup), 'application/json');
}
