import { device } from './device';

/** Keeps the screen lit until it is released. */
export async function keepAwake(): Promise<{ supported: boolean; release(): void }> {
  const supported = (await device?.keepScreenOn(true).catch(() => false)) === true;
  return { supported, release: () => void device?.keepScreenOn(false).catch(() => undefined) };
}

/** Keeps what the screen shows out of the list of recent apps, or lets it in again. */
export const hideInRecents = async (on: boolean): Promise<void> =>
  void (await device?.hideInRecents(on).catch(() => undefined));

export const canFullscreen = (): boolean => device !== null;

/** Hides the bars of the system, or shows them again; true when it did. */
export const setFullscreen = async (on: boolean): Promise<boolean> =>
  (await device?.setImmersive(on).catch(() => false)) === true;

/** On a phone nothing but `setFullscreen` ends it for good. */
export const onFullscreenEnd =
  (_listener: () => void): (() => void) =>
  () =>
    undefined;
