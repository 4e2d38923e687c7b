import { Circle, G, Path, Rect, type PathProps } from 'react-native-svg';

import type { ThemeColors } from '@/lib/theme/colors';

/** The colours an illustration is drawn in: those of its area, its paper and the theme. */
export type Ink = { fg: string; bg: string; paper: string; c: ThemeColors };

export const ROUND = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

/** The surface of the main objects. */
export function paper({ paper: fill, c }: Ink) {
  return { fill, stroke: c.border, strokeWidth: 1.5 };
}

type BarProps = { x: number; y: number; width: number; height?: number; color: string; opacity?: number };

/** A rounded bar: a line of text, or a pill. */
export function Bar({ height = 6, color, ...place }: BarProps) {
  return <Rect height={height} rx={height / 2} fill={color} {...place} />;
}

/** A disc in the area's colour with a sign cut out of it. */
export function Badge({ ink, x, y, sign }: { ink: Ink; x: number; y: number; sign: 'plus' | 'check' }) {
  return (
    <G transform={`translate(${x} ${y})`}>
      <Circle r={12} fill={ink.fg} />
      <Path {...ROUND} d={SIGNS[sign]} stroke={ink.c.bg} strokeWidth={2.5} />
    </G>
  );
}

const SIGNS = { plus: 'M-6 0H6M0-6V6', check: 'M-5 .5-1.5 4 5.5-3.5' };

/** Four curved points that reach `r` from the middle. */
export function Sparkle({ x, y, r, ...look }: { x: number; y: number; r: number } & PathProps) {
  const w = 0.18 * r * Math.SQRT1_2;
  const right = `C${w} ${-w} ${w} ${-w} ${r} 0 ${w} ${w} ${w} ${w} 0 ${r}`;
  const left = `C${-w} ${w} ${-w} ${w} ${-r} 0 ${-w} ${-w} ${-w} ${-w} 0 ${-r}`;
  return <Path d={`M0 ${-r}${right}${left}z`} transform={`translate(${x} ${y})`} {...look} />;
}
