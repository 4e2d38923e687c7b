import { requireOptionalNativeModule, type NativeModuleType } from 'expo';
import type { ImageRef } from 'expo-image-manipulator';

/** One entry of the menu that a long press on the app's icon opens. */
export interface Shortcut {
  id: string;
  title: string;
  /** A picture of `modules/device`, by its name. */
  icon: string;
  link: string;
}

/** The app's own part in Kotlin, `modules/device`: what no package does well. */
interface Device extends NativeModuleType<{ onShare(): void }> {
  /** 32 bytes of PBKDF2 with HMAC-SHA-256. */
  pbkdf2(password: string, salt: Uint8Array, rounds: number): Promise<Uint8Array>;
  /** Fills what can be seen through in a picture that is about to be saved. */
  whiteGround(image: ImageRef): void;
  /** The text in a picture, by the address of its file. Empty when there is none. */
  imageText(uri: string): Promise<string>;
  /** Of a PDF, by the address of its file. `native/pdf.ts` says what is in the JSON of the other two. */
  pdfPageCount(uri: string): Promise<number>;
  pdfText(uri: string, first: number, last: number): Promise<string>;
  pdfOcrPage(uri: string, page: number): Promise<string>;
  /** Both are true once it was done. */
  keepScreenOn(on: boolean): Promise<boolean>;
  setImmersive(on: boolean): Promise<boolean>;
  /** Keeps the screen out of the list of recent apps. */
  hideInRecents(on: boolean): Promise<boolean>;
  setShortcuts(shortcuts: Shortcut[]): Promise<boolean>;
  /** What another app has shared last, as JSON, given out once. */
  takeShared(): string | null;
}

/** Null where the app runs without it. */
export const device = requireOptionalNativeModule<Device>('VelmoraDevice');
