import { getStringAsync, setStringAsync } from 'expo-clipboard';

/** Puts a text on the clipboard; true once it is there. */
export function copyText(text: string): Promise<boolean> {
  return setStringAsync(text);
}

/** The text on the clipboard; empty when there is none. Fails where the person keeps it closed to the app. */
export function pasteText(): Promise<string> {
  return getStringAsync();
}
