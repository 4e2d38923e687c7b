import { joined } from '@/lib/data/bytesOf';
import type { MediaItem } from '@/lib/data/media/records';
import { randomBytes } from '@/native/cipher';
import { createLongFile } from '@/native/longFile';

import type { BackupFile } from './backupFile';
import { encryptText } from './envelope';
import { writeJson } from './jsonText';

/** Gives what is in an attachment, or null when it is not to be had. */
export type ReadMedia = (item: MediaItem) => Promise<string | null>;

interface How {
  /** Without it only the attachments themselves are written. */
  readMedia?: ReadMedia | undefined;
  /** What lies under one has to fit into memory: see `tooLongToSeal`. */
  password?: string | undefined;
  /** Hears which part is done, and may throw to stop. */
  step(part: number): void;
}

const TYPE = 'application/json';
const NO_ROOM = 'o aparelho não guardou o arquivo. Libere espaço e tente de novo.';

/** Hands the backup to the share sheet, one attachment after the other. Gives how many are missing in it. */
export async function saveBackupFile(
  backup: BackupFile,
  { readMedia, password, step }: How,
): Promise<number> {
  let missing = 0;
  const { media = [] } = backup;
  const whole = media.map((item, index) => async () => {
    step(index / media.length);
    if (!readMedia) return item;
    const data = await readMedia(item).catch(() => null);
    if (data === null) missing += 1;
    return data === null ? item : { ...item, data };
  });

  const end = password ? '-protegido.json' : '.json';
  const file = await createLongFile(`velmora-backup-${backup.exportedAt.slice(0, 10)}${end}`);
  const write = (piece: string) =>
    file.write(piece).catch(() => {
      throw new Error(NO_ROOM);
    });
  try {
    if (password) {
      const pieces: Uint8Array[] = [];
      await writeJson({ ...backup, media: whole }, (piece) => pieces.push(new TextEncoder().encode(piece)));
      await encryptText(joined(pieces.splice(0)), password, randomBytes, write);
    } else {
      await writeJson({ ...backup, media: whole }, write);
    }
  } catch (error) {
    await file.drop();
    throw error;
  }
  await file.share(TYPE);
  return missing;
}
