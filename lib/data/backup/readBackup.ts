import { readJson } from '@/lib/format/json';

import type { BackupFile } from './backupFile';
import { isEncrypted, type EncryptedBackup } from './envelope';

/** What a text turns out to be. */
export type Found =
  | { kind: 'backup'; backup: BackupFile }
  | { kind: 'locked'; envelope: EncryptedBackup }
  | { kind: 'refused'; why: string };

/** Only the outermost layer is looked at. */
export function readBackup(text: string): Found {
  const value = readJson(text);
  if (value === undefined) return { kind: 'refused', why: 'Não foi possível ler o arquivo (JSON inválido).' };
  if (isEncrypted(value)) return { kind: 'locked', envelope: value };
  const backup = value as (Partial<BackupFile> & { enc?: unknown }) | null;
  if (backup?.enc === 'aes-256-gcm') return { kind: 'refused', why: 'Este backup é protegido por senha.' };
  if (backup?.app !== 'velmora' || !Array.isArray(backup.clients) || !Array.isArray(backup.appointments))
    return { kind: 'refused', why: 'Arquivo não é um backup do Velmora.' };
  return { kind: 'backup', backup: backup as BackupFile };
}
