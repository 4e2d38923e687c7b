import type { BackupFile, RestoreMode } from '@/lib/data/backup/backupFile';

interface Backup {
  /** All that the account keeps on this device, attachments included. */
  makeFullBackup(): Promise<BackupFile>;
  /**
   * Checks the whole backup, then closes the account's data, writes everything or nothing, and opens the data again:
   * every provider and the calling screen are built anew, so what the screen has to say must outlive it. Gives the
   * number of other items. Fails with words for the person; a backup that is refused closes nothing.
   */
  restore(backup: BackupFile, mode: RestoreMode): Promise<number>;
}

export function useBackup(): Backup {
  const notYet = async () => {
    throw new Error('Not there yet');
  };
  return { makeFullBackup: notYet, restore: notYet };
}
