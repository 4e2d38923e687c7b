import type { Tone } from '@/lib/life/records';
import type { ThemeColors } from '@/lib/theme/colors';
import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** For news without an icon of its own. */
export const TONE_ICON: Record<Tone, IconName> = {
  good: 'trending-up-outline',
  warn: 'alert-circle-outline',
  bad: 'warning-outline',
  info: 'bulb-outline',
};

/** Gives the colours of good, bad and other news. */
export function useToneColors(): (tone: Tone) => { fg: string; bg: string } {
  const { c } = useTheme();
  const colors = {
    good: { fg: c.green, bg: c.greenSoft },
    warn: { fg: c.warn, bg: c.warnSoft },
    bad: { fg: c.danger, bg: c.dangerSoft },
    info: { fg: c.accentInk, bg: c.accentSoft },
  };
  return (tone) => colors[tone];
}

/** The colour of a score from 0 to 100. */
export function healthColor(c: ThemeColors, score: number): string {
  if (score >= 80) return c.green;
  if (score >= 60) return c.accentInk;
  return score >= 40 ? c.warn : c.danger;
}
