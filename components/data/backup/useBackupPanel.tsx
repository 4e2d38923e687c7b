/*
 * Holds the state of the backup screen and leads a file from being read to being restored. A file
 * that is read is refused with a message or kept as found, either locked or ready; unlocking
 * decrypts it and reads the text again, and restoring needs one that is ready. Long steps go
 * through useLongWork, which reports progress and can stop them. The outcome of a restore is left
 * outside the component, because the restore builds the screen anew.
 */
import { useEffect, useState } from 'react';

import type { RestoreMode } from '@/lib/data/backup/backupFile';
import { decryptText, passwordProblem } from '@/lib/data/backup/envelope';
import { leaveOutcome, onOutcome } from '@/lib/data/backup/outcome';
import { fileOf, readBackup, type Found } from '@/lib/data/backup/readBackup';
import { missingText, restoredText, savedText } from '@/lib/data/backup/texts';
import { messageOf } from '@/lib/data/sync/netError';
import { useToast } from '@/lib/toast/useToast';
import { partsOf, type FileParts } from '@/native/fileParts';
import { pickFile } from '@/native/pickFile';

import { useBackup } from './useBackup';
import { failureOf, useLongWork } from './useLongWork';

/** Saves a backup to a file, and restores one. `run` keeps the screen busy meanwhile. */
export function useBackupPanel(run: (work: () => Promise<unknown>) => Promise<void>) {
  const backups = useBackup();
  const long = useLongWork();
  const { show } = useToast();
  const [message, setMessage] = useState('');
  /** Read, and waiting for a password or for the word to restore it. */
  const [found, setFound] = useState<Exclude<Found, { kind: 'refused' }> | null>(null);

  // The new screen picks up here what the old one left before it went. Whatever onOutcome returns
  // becomes the effect's clean-up.
  useEffect(
    () =>
      onOutcome((text) => {
        setMessage(text);
        // The new screen begins at its top, far from where the message stands.
        show(text);
      }),
    [show],
  );

  const read = async (file: FileParts) => {
    const next = await long.work((step) => readBackup(file, step));
    // A refused file leaves what was found before in place.
    if (next.kind === 'refused') return setMessage(next.why);
    setFound(next);
    setMessage(next.kind === 'locked' ? 'Backup protegido: digite a senha para abrir.' : '');
  };

  return {
    message,
    found,
    long,
    read: (text: string) => run(() => read(fileOf(text))),
    drop() {
      setFound(null);
      setMessage('');
    },
    async pick() {
      // A picker that fails counts as no file chosen.
      const file = await pickFile(['*/*']).catch(() => null);
      if (file) await run(() => read(partsOf(file)));
    },
    /** Without a password for an empty one. Says whether it was saved. */
    async save(password: string, repeat: string, withPhotos: boolean): Promise<boolean> {
      // An empty password skips the check and means a file without protection.
      if (password && passwordProblem(password, repeat)) return false;
      // run passes no result on, so the work notes its success here.
      let saved = false;
      await run(async () => {
        try {
          const { backup, missing } = await long.work((step) => backups.save(step, { password, withPhotos }));
          setMessage(savedText(backup) + (withPhotos ? missingText(missing) : ' Sem as fotos.'));
          saved = true;
        } catch (error) {
          setMessage(failureOf('Falha ao exportar', error));
        }
      });
      return saved;
    },
    unlock: (password: string) =>
      run(async () => {
        if (found?.kind !== 'locked') return;
        try {
          const text = await decryptText(found.envelope, found.file, password);
          // Reached only once the password has opened the file; after a failure the locked file
          // stays for another try. Cleared before reading, so that a refused text leaves nothing
          // found.
          setFound(null);
          await read(fileOf(text));
        } catch (error) {
          setMessage(messageOf(error));
        }
      }),
    restore: (mode: RestoreMode) =>
      run(async () => {
        if (found?.kind !== 'backup') return;
        try {
          const others = await long.work((step) => backups.restore(found, mode, step));
          leaveOutcome(restoredText(found.backup, mode, others));
          setFound(null);
        } catch (error) {
          // Left in the same way as a success, since the screen may already have been rebuilt.
          // What was found is not cleared here.
          leaveOutcome(failureOf('Falha ao restaurar', error));
        }
      }),
  };
}
