import { useState } from 'react';

import type { PickedFile } from '@/lib/extrato/files';
import { ImportError } from '@/lib/extrato/leitura/ImportError';

type Open = () => Promise<PickedFile | null>;

/** Opens a file and hands it to `understand`; what goes wrong is told in words for the person. */
export function useReading(understand: (file: PickedFile) => Promise<void>, unreadable: string) {
  const [error, setError] = useState('');
  const [reading, setReading] = useState(false);
  const read = async (open: Open, unopened = 'Não consegui abrir o arquivo.') => {
    setReading(true);
    try {
      const picked = await open().catch(() => {
        throw new ImportError(unopened);
      });
      if (!picked) return;
      setError('');
      await drawn();
      await understand(picked);
    } catch (reason) {
      setError(reason instanceof ImportError ? reason.message : unreadable);
    } finally {
      setReading(false);
    }
  };
  return { error, setError, reading, read };
}

/** "Lendo o arquivo…" has to be on the screen before a long file takes all the time there is. */
const drawn = () => new Promise((done) => setTimeout(done, 30));
