import { getDocumentAsync } from 'expo-document-picker';

export interface PickedFile {
  uri: string;
  name: string;
  type: string;
  /** In bytes, where the device says it. */
  size?: number;
  /** Only a browser gives it. */
  file?: Blob;
}

/** Lets the person choose a file of one of these types. Null when they give up. */
export async function pickFile(types: string[]): Promise<PickedFile | null> {
  const { assets } = await getDocumentAsync({ type: types, base64: false });
  const file = assets?.[0];
  if (!file) return null;
  return { uri: file.uri, name: file.name, type: file.mimeType ?? '', size: file.size, file: file.file };
}
