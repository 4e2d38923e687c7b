import { BackHandler } from 'react-native';

/** While somebody waits for it, the phone's back key leads to them instead of leaving the screen; the last one first. */
export function onBackKey(press: () => void): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    press();
    return true;
  });
  return () => subscription.remove();
}
