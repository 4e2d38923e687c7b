import { File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';

/** A file that is too long for memory: it is written piece by piece. */
export interface LongFile {
  write(piece: string): Promise<void>;
  /** Hands it to another app once it is whole. */
  share(type: string): Promise<void>;
  /** For one that nobody will get. */
  drop(): Promise<void>;
}

export async function createLongFile(name: string): Promise<LongFile> {
  const file = new File(Paths.cache, name);
  file.write('');
  return {
    write: async (piece) => file.write(piece, { append: true }),
    share: (type) => shareAsync(file.uri, { mimeType: type, dialogTitle: name }),
    drop: async () => file.delete(),
  };
}
