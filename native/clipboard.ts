import { setStringAsync } from 'expo-clipboard';

/** Puts a text on the clipboard; true once it is there. */
export function copyText(text: string): Promise<boolean> {
  return setStringAsync(text);
}
