interface Engine {
  enablePromiseRejectionTracker?(options: {
    allRejections: boolean;
    onUnhandled(id: number, error: unknown): void;
  }): void;
}

/** Tells of errors that nothing caught. What happens to them otherwise stays as it is. */
export function onFailure(listener: (error: unknown, fatal: boolean) => void): void {
  const earlier = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error: unknown, fatal?: boolean) => {
    listener(error, fatal === true);
    earlier?.(error, fatal);
  });
  // Of asynchronous functions the engine tells whoever asks. In development the framework does, and shows them.
  const engine = (globalThis as { HermesInternal?: Engine }).HermesInternal;
  const onUnhandled = (_id: number, error: unknown) => listener(error, false);
  if (!__DEV__) engine?.enablePromiseRejectionTracker?.({ allRejections: true, onUnhandled });
}
