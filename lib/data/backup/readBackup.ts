import { messageOf } from '@/lib/data/sync/netError';

import { parseBackup, type BackupFile } from './backupFile';
import { isEncrypted, type EncryptedBackup } from './envelope';

/** What a text turns out to be. */
export type Found =
  | { kind: 'backup'; backup: BackupFile }
  | { kind: 'locked'; envelope: EncryptedBackup }
  | { kind: 'refused'; why: string };

export function readBackup(text: string): Found {
  try {
    return { kind: 'backup', backup: parseBackup(text) };
  } catch (error) {
    const value = valueOf(text);
    if (value === undefined) {
      return { kind: 'refused', why: 'Não foi possível ler o arquivo (JSON inválido).' };
    }
    return isEncrypted(value)
      ? { kind: 'locked', envelope: value }
      : { kind: 'refused', why: messageOf(error) };
  }
}

/** Undefined for what is no JSON. */
function valueOf(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
