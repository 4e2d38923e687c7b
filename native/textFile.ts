import { File } from 'expo-file-system';

export interface TextFile {
  name: string;
  text: string;
}

/** Lets the person choose a file and reads it as text. Null when they give up. */
export async function pickText(): Promise<TextFile | null> {
  const { result } = await File.pickFileAsync();
  return result && { name: result.name, text: await result.text() };
}
