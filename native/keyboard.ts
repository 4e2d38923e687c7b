import { Keyboard } from 'react-native';

/** Whether the phone's keyboard takes a part of the screen. */
export const isKeyboardOpen = (): boolean => Keyboard.isVisible();

/** Tells when it opens or closes; returns a function that stops listening. */
export function onKeyboard(tell: () => void): () => void {
  const listening = [
    Keyboard.addListener('keyboardDidShow', tell),
    Keyboard.addListener('keyboardDidHide', tell),
  ];
  return () => listening.forEach((one) => one.remove());
}
