import { device } from './device';

/** What another app has shared into this one last, as JSON. Given out once. */
export const takeShared = (): string | null => device?.takeShared() ?? null;

/** Tells when something is shared into the open app; returns a function that stops listening. */
export function onShared(listener: () => void): () => void {
  const subscription = device?.addListener('onShare', listener);
  return () => subscription?.remove();
}
