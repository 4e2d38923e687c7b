import { BackHandler } from 'react-native';

/** Asks the listener first when the phone's back key is pressed; true means that it went back by itself. */
export function onBackKey(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}
