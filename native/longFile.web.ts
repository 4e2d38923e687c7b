import type { LongFile } from './longFile';
import { shareFile } from './shareFile.web';

/** Where it lies until the browser has copied it to the person's own files, of which it tells nothing. */
const PLACE = 'shared';
const TO_COPY = 10 * 60_000;

/** Little pieces take a browser as long as this. */
const PIECE = 2 ** 22;

// The app may have been closed before that.
void clear();

async function clear(): Promise<void> {
  try {
    await (await navigator.storage.getDirectory()).removeEntry(PLACE);
  } catch {
    // There is none.
  }
}

export async function createLongFile(name: string): Promise<LongFile> {
  const file = await (await navigator.storage.getDirectory()).getFileHandle(PLACE, { create: true });
  if (!('createWritable' in file)) return inMemory(name);
  const writer = await file.createWritable();
  let waiting = '';
  return {
    async write(piece) {
      waiting += piece;
      if (waiting.length < PIECE) return;
      await writer.write(waiting);
      waiting = '';
    },
    async share(type) {
      await writer.write(waiting);
      await writer.close();
      await shareFile(name, await file.getFile(), type);
      setTimeout(() => void clear(), TO_COPY);
    },
    drop: () => writer.abort(),
  };
}

/** Some browsers write their own files only elsewhere. They keep what they are given piece by piece outside the page. */
function inMemory(name: string): LongFile {
  const pieces: Blob[] = [];
  return {
    write: async (piece) => void pieces.push(new Blob([piece])),
    share: (type) => shareFile(name, new Blob(pieces), type),
    drop: async () => undefined,
  };
}
