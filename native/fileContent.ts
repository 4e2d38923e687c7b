import { File } from 'expo-file-system';

export interface FileContent {
  base64: string;
  /** Only a browser says it. */
  type?: string;
}

/** Reads a file that a picker or recorder left on the device. */
export const readFile = async (uri: string): Promise<FileContent> => ({
  base64: await new File(uri).base64(),
});

export const readBytes = (uri: string): Promise<Uint8Array> => new File(uri).bytes();
