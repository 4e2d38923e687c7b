import { useTheme } from '@/lib/theme/ThemeProvider';

import { brl } from './money';

const HIDDEN = 'R$ ••••';

/** Writes amounts for the screen, or hides them while the person wants that. */
export function useMoney(): (amount: number) => string {
  return useTheme().prefs.hideValues ? hidden : brl;
}

/** The same for amounts that a rule has written into a sentence. */
export function useMoneyText(): (text: string) => string {
  return useTheme().prefs.hideValues ? withoutAmounts : asItIs;
}

const asItIs = (text: string): string => text;

const withoutAmounts = (text: string): string => text.replace(/-?R\$\s?\d+(\.\d{3})*(,\d\d)?/g, HIDDEN);

function hidden(): string {
  return HIDDEN;
}
