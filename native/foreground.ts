import { AppState } from 'react-native';

/** Is the app before the person's eyes right now? */
export const inForeground = (): boolean => AppState.currentState === 'active';

/** Tells of each change between foreground and background; returns a function that stops listening. */
export function onForeground(listener: (active: boolean) => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => listener(state === 'active'));
  return () => subscription.remove();
}
