import { useSyncExternalStore } from 'react';

import { isKeyboardOpen, onKeyboard } from '@/native/keyboard';

/** While somebody types on a phone there is room for little else. */
export const useKeyboardOpen = (): boolean =>
  useSyncExternalStore(onKeyboard, isKeyboardOpen, isKeyboardOpen);
