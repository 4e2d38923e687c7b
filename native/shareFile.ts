import { Share } from 'react-native';

/** Hands a text to another app, through the share sheet of the phone. */
export async function shareFile(name: string, contents: string, _type: string): Promise<void> {
  await Share.share({ title: name, message: contents });
}
