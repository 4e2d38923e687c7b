import type { TextInput } from 'react-native';

/** Puts the cursor into a field. The list that it stands in scrolls it above the keyboard. */
export function showField(input: TextInput): void {
  input.focus();
}
