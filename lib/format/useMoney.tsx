import { useTheme } from '@/lib/theme/ThemeProvider';

import { brl } from './money';

const HIDDEN = 'R$ ••••';

/** Writes amounts for the screen, or hides them while the person wants that. */
export function useMoney(): (amount: number) => string {
  return useTheme().prefs.hideValues ? hidden : brl;
}

function hidden(): string {
  return HIDDEN;
}
