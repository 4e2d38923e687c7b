import { File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';

/** Writes a file and hands it to another app, through the share sheet of the phone. */
export async function shareFile(
  name: string,
  contents: string | Uint8Array<ArrayBuffer>,
  type: string,
  /** Stands above the apps that the file can go to. */
  title = name,
): Promise<void> {
  const file = new File(Paths.cache, name);
  file.write(contents);
  await shareAsync(file.uri, { mimeType: type, dialogTitle: title });
}
