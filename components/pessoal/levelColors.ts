import type { MeiLimitStatus } from '@/lib/pessoal/mei/revenue';
import type { ThemeColors } from '@/lib/theme/colors';

/** Of a budget that is used to so many percent. */
export function budgetColor(c: ThemeColors, pct: number): string {
  if (pct > 100) return c.danger;
  return pct >= 80 ? c.warn : c.green;
}

/** Of the way to the yearly limit of a MEI. */
export function limitColor(c: ThemeColors, level: MeiLimitStatus['level']): string {
  if (level === 'ok') return c.green;
  return level === 'atencao' ? c.warn : c.danger;
}
