import type { TextInput } from 'react-native';

/** Puts the cursor into a field, in the middle: a browser by itself stops below the save bar or a toast. */
export function showField(input: TextInput): void {
  const element = input as unknown as HTMLElement;
  element.focus({ preventScroll: true });
  element.scrollIntoView?.({ block: 'center' });
}
