/*
 * Draws a named icon as one stroked path on a grid of 24, scaled by the theme's fs. Unless filled,
 * the path takes Drawing's fill of "none".
 */
import { ICONS, type PageIcon } from '@/lib/publico/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Drawing } from './Drawing';

type Props = { name: PageIcon; color: string; size?: number; filled?: boolean };

export function Icon({ name, color, size = 20, filled }: Props) {
  const { fs } = useTheme();
  const path = { d: ICONS[name], stroke: color, strokeWidth: 1.9, fill: filled ? color : undefined };
  return <Drawing grid={24} size={fs(size)} paths={[path]} />;
}
