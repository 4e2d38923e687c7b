import { File, FileMode } from 'expo-file-system';

import type { PickedFile } from './pickFile';

/** A file of which parts are read, because it may be too long for memory. */
export interface FileParts {
  /** In bytes. */
  size: number;
  read(from: number, to: number): Promise<Uint8Array>;
}

export function partsOf({ uri }: PickedFile): FileParts {
  const file = new File(uri);
  return {
    size: file.size,
    async read(from, to) {
      const handle = file.open(FileMode.ReadOnly);
      try {
        handle.offset = from;
        return handle.readBytes(to - from);
      } finally {
        handle.close();
      }
    },
  };
}
