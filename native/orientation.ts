/*
 * Locks the screen upright or lets it turn, by its size.
 */
import * as ScreenOrientation from 'expo-screen-orientation';
import { Dimensions } from 'react-native';

/** Phones stay upright; tablets turn as they like. */
export async function keepPhonesUpright(): Promise<void> {
  const { width, height } = Dimensions.get('screen');
  // The shorter side decides, however the device is held: 844 by 390 gives 390 and locks; 600
  // turns.
  if (Math.min(width, height) < 600)
    await ScreenOrientation.lockAsync(ScreenOrientation.OrientationLock.PORTRAIT_UP);
  else await ScreenOrientation.unlockAsync();
}
