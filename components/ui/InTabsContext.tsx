import { createContext, useContext } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** True inside the tabs, whose bar already covers the bottom edge of the phone. */
export const InTabsContext = createContext(false);

/** The space to leave free at the bottom edge. */
export function useBottomInset(): number {
  const { bottom } = useSafeAreaInsets();
  return useContext(InTabsContext) ? 0 : bottom;
}
