import { createContext, useContext, type Ref } from 'react';
import { Platform, StyleSheet, TextInput, type TextInputProps } from 'react-native';

/** Has a say in all fields of a screen: gives what becomes of the properties of each. */
export const InputContext = createContext((input: TextInputProps): TextInputProps => input);

/** What people type into, without a label: see `Field`. */
export function Input({ ref, ...input }: TextInputProps & { ref?: Ref<TextInput> }) {
  const { style, ...props } = useContext(InputContext)(input);
  return <TextInput {...props} style={[style, unzoomed(style)]} ref={ref} />;
}

/** Safari zooms into each field with smaller letters, and stays there. */
const LEAST = 16;

/** In a browser only the example may be small: `public/index.html` draws it by the second size. */
function unzoomed(style: TextInputProps['style']) {
  const { fontSize = LEAST } = StyleSheet.flatten(style) ?? {};
  if (Platform.OS !== 'web' || fontSize >= LEAST) return undefined;
  return { fontSize: LEAST, '--example': `${fontSize}px` };
}
