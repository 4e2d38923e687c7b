/** Tells of errors that nothing caught. What happens to them otherwise stays as it is. */
export function onFailure(listener: (error: unknown, fatal: boolean) => void): void {
  const earlier = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error: unknown, fatal?: boolean) => {
    listener(error, fatal === true);
    earlier?.(error, fatal);
  });
}
