import { randomBytes } from '@/native/cipher';
import { shareFile } from '@/native/shareFile';

import type { BackupFile } from './backupFile';
import { encryptText } from './envelope';
import { jsonText } from './jsonText';

/** Hands the backup to the share sheet, under a password if there is one. */
export async function saveBackupFile(backup: BackupFile, password?: string): Promise<void> {
  const name = `velmora-backup-${backup.exportedAt.slice(0, 10)}`;
  const text = await jsonText(backup);
  if (!password) return shareFile(`${name}.json`, text, 'application/json');
  const envelope = JSON.stringify(await encryptText(text, password, randomBytes));
  return shareFile(`${name}-protegido.json`, envelope, 'application/json');
}
