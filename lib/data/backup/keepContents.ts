import { typeOf } from '@/lib/data/media/dataUri';
import type { MediaStore } from '@/lib/data/media/mediaStore';
import type { FileParts } from '@/native/fileParts';

import type { BackupFile, WholeMedia } from './backupFile';
import { checkBackup } from './checkBackup';
import { readText } from './outline';

/** A sync clears away what has no record. With thousands of photos the records come much later. */
const PATIENCE = 24 * 3_600_000;

/**
 * The first half of a restore: checks the backup, and keeps what is in its attachments, one after the other. When that is
 * stopped, nothing has changed. Gives the backup with the types of all attachments, which the first versions of the app
 * did not name.
 */
export async function keepContents(
  { backup: given, file }: { backup: BackupFile; file: FileParts },
  contents: MediaStore,
  step: (part: number) => void,
): Promise<BackupFile> {
  const backup = checkBackup(given);
  const { media = [] } = backup;
  const here = new Set((await contents.listMedia()).map(({ id }) => id));
  const whole: WholeMedia[] = [];
  const added: string[] = [];
  try {
    for (const item of media) {
      step(whole.length / media.length);
      const { id, mime, data } = item;
      if (!data || (mime && here.has(id))) {
        whole.push(item);
        continue;
      }
      const content = typeof data === 'string' ? data : await readText(file, data);
      if (!here.has(id)) added.push(id);
      await contents.putMedia(id, content, Date.now() + PATIENCE);
      whole.push({ ...item, mime: mime || typeOf(content) });
    }
    return { ...backup, media: whole };
  } catch (error) {
    await contents.deleteMedia(added);
    throw error;
  }
}
