import { requireOptionalNativeModule } from 'expo';

/** The app's own part in Kotlin, `modules/device`: what no package does well. */
interface Device {
  /** The text in a picture, by the address of its file. Empty when there is none. */
  imageText(uri: string): Promise<string>;
  /** Both are true once it was done. */
  keepScreenOn(on: boolean): Promise<boolean>;
  setImmersive(on: boolean): Promise<boolean>;
}

/** Null where the app runs without it. */
export const device = requireOptionalNativeModule<Device>('VelmoraDevice');
