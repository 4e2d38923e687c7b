/** A page goes on after an error, so none is fatal. */
export function onFailure(listener: (error: unknown, fatal: boolean) => void): void {
  window.addEventListener('error', ({ error, message }) => listener(error ?? message, false));
  window.addEventListener('unhandledrejection', ({ reason }) => listener(reason, false));
}
