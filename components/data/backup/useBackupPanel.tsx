import { useEffect, useState } from 'react';

import type { RestoreMode } from '@/lib/data/backup/backupFile';
import { decryptText, passwordProblem } from '@/lib/data/backup/envelope';
import { leaveOutcome, onOutcome } from '@/lib/data/backup/outcome';
import { readBackup, type Found } from '@/lib/data/backup/readBackup';
import { saveBackupFile } from '@/lib/data/backup/saveBackupFile';
import { restoredText, savedText } from '@/lib/data/backup/texts';
import { messageOf } from '@/lib/data/sync/netError';
import { pickFile } from '@/lib/extrato/files';
import { useToast } from '@/lib/toast/useToast';

import { useBackup } from './useBackup';

/** Saves a backup to a file, and restores one. `run` keeps the screen busy meanwhile. */
export function useBackupPanel(run: (work: () => Promise<unknown>) => Promise<void>) {
  const { makeFullBackup, restore } = useBackup();
  const { show } = useToast();
  const [message, setMessage] = useState('');
  /** Read, and waiting for a password or for the word to restore it. */
  const [found, setFound] = useState<Exclude<Found, { kind: 'refused' }> | null>(null);

  useEffect(
    () =>
      onOutcome((text) => {
        setMessage(text);
        // The new screen begins at its top, far from where the message stands.
        show(text);
      }),
    [show],
  );

  const read = (text: string) => {
    const next = readBackup(text);
    if (next.kind === 'refused') return setMessage(next.why);
    setFound(next);
    setMessage(next.kind === 'locked' ? 'Backup protegido: digite a senha para abrir.' : '');
  };

  return {
    message,
    found,
    read,
    drop() {
      setFound(null);
      setMessage('');
    },
    async pick() {
      const file = await pickFile().catch(() => null);
      // Its writer is known, and ten years of records are long: no time for guessing how they were written.
      const text = file && new TextDecoder().decode(file.bytes);
      if (text) read(text);
    },
    /** Without a password for an empty one. Says whether it was saved. */
    async save(password: string, repeat: string): Promise<boolean> {
      if (password && passwordProblem(password, repeat)) return false;
      let saved = false;
      await run(async () => {
        try {
          const backup = await makeFullBackup();
          await saveBackupFile(backup, password || undefined);
          setMessage(savedText(backup));
          saved = true;
        } catch (error) {
          setMessage(`Falha ao exportar: ${messageOf(error)}`);
        }
      });
      return saved;
    },
    unlock: (password: string) =>
      run(async () => {
        if (found?.kind !== 'locked') return;
        try {
          const text = await decryptText(found.envelope, password);
          setFound(null);
          read(text);
        } catch (error) {
          setMessage(messageOf(error));
        }
      }),
    restore: (mode: RestoreMode) =>
      run(async () => {
        if (found?.kind !== 'backup') return;
        const { backup } = found;
        try {
          leaveOutcome(restoredText(backup, mode, await restore(backup, mode)));
          setFound(null);
        } catch (error) {
          leaveOutcome(`Falha ao restaurar: ${messageOf(error)}`);
        }
      }),
  };
}
