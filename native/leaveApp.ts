import { BackHandler } from 'react-native';

/** As the back key does on an app's first screen. */
export const leaveApp = (): void => BackHandler.exitApp();
