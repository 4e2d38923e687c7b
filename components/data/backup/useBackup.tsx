import { useReworkData } from '@/components/data/AccountGate';
import { useAccount } from '@/lib/data/account';
import { dbNameFor } from '@/lib/data/account/accountSwitch';
import type { BackupFile, RestoreMode } from '@/lib/data/backup/backupFile';
import { checkBackup } from '@/lib/data/backup/checkBackup';
import { makeFullBackup } from '@/lib/data/backup/makeBackup';
import { restoreBackup } from '@/lib/data/backup/restoreBackup';
import { useExtras } from '@/lib/data/media/ExtrasProvider';
import { createMediaStore } from '@/lib/data/media/mediaStore';
import { openSql } from '@/native/sql';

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

/** For people who have signed in. */
export function useBackup(): Backup {
  const account = useAccount();
  const rework = useReworkData();
  const { readMedia } = useExtras();
  return {
    async makeFullBackup() {
      if (!account) throw new Error('Entre na sua conta primeiro.');
      return makeFullBackup(account, readMedia);
    },
    async restore(backup, mode) {
      checkBackup(backup);
      return rework(async (closed) => {
        const contents = createMediaStore(() => openSql(dbNameFor('velmora-media.db')));
        return restoreBackup(closed, backup, mode, contents).finally(contents.close);
      });
    },
  };
}
