/** A browser lets the screen go dark again whenever its page was hidden, and has to be asked anew. */
export async function keepAwake(): Promise<{ supported: boolean; release(): void }> {
  let lock = await stayLit();
  const renew = async () => {
    if (document.visibilityState === 'visible') lock = await stayLit();
  };
  document.addEventListener('visibilitychange', renew);
  return {
    supported: lock !== null,
    release() {
      document.removeEventListener('visibilitychange', renew);
      void lock?.release().catch(() => undefined);
    },
  };
}

/** Older browsers have no such thing, and others refuse it on an empty battery. */
const stayLit = async (): Promise<WakeLockSentinel | null> =>
  (await navigator.wakeLock?.request('screen').catch(() => null)) ?? null;

export const canFullscreen = (): boolean => document.fullscreenEnabled === true;

export async function setFullscreen(on: boolean): Promise<boolean> {
  if (on === (document.fullscreenElement !== null)) return true;
  const done = on ? document.documentElement.requestFullscreen() : document.exitFullscreen();
  return done.then(
    () => true,
    () => false,
  );
}

/** The Escape key ends it too. */
export function onFullscreenEnd(listener: () => void): () => void {
  const changed = () => !document.fullscreenElement && listener();
  document.addEventListener('fullscreenchange', changed);
  return () => document.removeEventListener('fullscreenchange', changed);
}

/** A browser shows its own tabs, not the app. */
export const hideInRecents = async (_on: boolean): Promise<void> => undefined;
