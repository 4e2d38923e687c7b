import { readJson } from '@/lib/format/json';
import type { FileParts } from '@/native/fileParts';

import type { BackupFile } from './backupFile';
import { isEncrypted, type EncryptedBackup } from './envelope';
import { readOutline } from './outline';

/** What a file turns out to be. */
export type Found =
  | { kind: 'backup'; backup: BackupFile; file: FileParts }
  | { kind: 'locked'; envelope: EncryptedBackup; file: FileParts }
  | { kind: 'refused'; why: string };

/** Only the outermost layer is looked at. What is in the attachments stays in the file. */
export async function readBackup(file: FileParts, step: (part: number) => void): Promise<Found> {
  const value = readJson(await readOutline(file, step));
  if (value === undefined) return { kind: 'refused', why: 'Não foi possível ler o arquivo (JSON inválido).' };
  if (isEncrypted(value)) return { kind: 'locked', envelope: value, file };
  const backup = value as (Partial<BackupFile> & { enc?: unknown }) | null;
  if (backup?.enc === 'aes-256-gcm') return { kind: 'refused', why: 'Este backup é protegido por senha.' };
  if (backup?.app !== 'velmora' || !Array.isArray(backup.clients) || !Array.isArray(backup.appointments))
    return { kind: 'refused', why: 'Arquivo não é um backup do Velmora.' };
  return { kind: 'backup', backup: backup as BackupFile, file };
}

/** What is in memory, as a file. */
export function fileOf(content: string | Uint8Array): FileParts {
  const bytes = typeof content === 'string' ? new TextEncoder().encode(content) : content;
  return { size: bytes.length, read: async (from, to) => bytes.subarray(from, to) };
}
