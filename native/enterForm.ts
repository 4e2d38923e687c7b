import type { View } from 'react-native';

/** On a phone the keyboard would cover the form that has just opened: whoever wants to type taps a field. */
export function enterForm(_form: View): void {}
