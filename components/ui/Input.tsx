import { createContext, useContext, type Ref } from 'react';
import { TextInput, type TextInputProps } from 'react-native';

/** Has a say in all fields of a screen: gives what becomes of the properties of each. */
export const InputContext = createContext((input: TextInputProps): TextInputProps => input);

/** What people type into, without a label: see `Field`. */
export function Input({ ref, ...input }: TextInputProps & { ref?: Ref<TextInput> }) {
  const propsOf = useContext(InputContext);
  return <TextInput {...propsOf(input)} ref={ref} />;
}
