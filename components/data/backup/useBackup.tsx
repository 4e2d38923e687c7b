import { useReworkData } from '@/components/data/AccountGate';
import { useAccount } from '@/lib/data/account';
import type { BackupFile, RestoreMode } from '@/lib/data/backup/backupFile';
import { keepContents } from '@/lib/data/backup/keepContents';
import { makeFullBackup } from '@/lib/data/backup/makeBackup';
import type { Found } from '@/lib/data/backup/readBackup';
import { restoreBackup } from '@/lib/data/backup/restoreBackup';
import { saveBackupFile } from '@/lib/data/backup/saveBackupFile';
import { useExtras } from '@/lib/data/media/ExtrasProvider';

type Step = (part: number) => void;

interface Backup {
  /**
   * Hands a file with all that the account keeps on this device to the share sheet. Gives what it holds, and how many
   * photos were not to be had.
   */
  save(
    step: Step,
    how?: { password?: string; withPhotos?: boolean },
  ): Promise<{ backup: BackupFile; missing: number }>;
  /**
   * Checks the whole backup and keeps its photos, then closes the account's data, writes everything or nothing, and
   * opens the data again: every provider and the calling screen are built anew, so what the screen has to say must
   * outlive it. Gives the number of other items. Fails with words for the person; a backup that is refused closes nothing.
   */
  restore(found: Found & { kind: 'backup' }, mode: RestoreMode, step: Step): Promise<number>;
}

/** For people who have signed in. */
export function useBackup(): Backup {
  const account = useAccount();
  const rework = useReworkData();
  const { readMedia, contents } = useExtras();
  return {
    async save(step, { password, withPhotos = true } = {}) {
      if (!account) throw new Error('Entre na sua conta primeiro.');
      const backup = await makeFullBackup(account);
      const missing = await saveBackupFile(backup, {
        password,
        step,
        readMedia: withPhotos ? readMedia : undefined,
      });
      return { backup, missing };
    },
    async restore(found, mode, step) {
      const backup = await keepContents(found, contents, step);
      return rework((closed) => restoreBackup(closed, backup, mode));
    },
  };
}
