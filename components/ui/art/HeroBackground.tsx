/*
 * Paints a diagonal gradient over the whole parent, then two glows on top of it, green near the
 * top right and cyan at the bottom left. The order matters, since the gradient is opaque and would
 * cover glows drawn before it.
 */
import { useId } from 'react';
import { LinearGradient, Rect, Stop } from 'react-native-svg';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { Backdrop } from './Backdrop';
import { GLOW_CYAN, GLOW_GREEN, Glow } from './Glow';

/** The ground of the big hero cards, dark in both modes; the card clips its corners. */
export function HeroBackground(_: { radius?: number }) {
  const { isDark } = useTheme();
  const id = useId();
  // Greys in dark mode, deep greens in light mode.
  const [from, to] = isDark ? ['#2A2A2A', '#181818'] : ['#0E1A14', '#0A3A27'];
  return (
    <Backdrop>
      <LinearGradient id={id} x1="0" y1="0" x2="1" y2="1">
        <Stop offset={0} stopColor={from} />
        <Stop offset={1} stopColor={to} />
      </LinearGradient>
      <Rect width={100} height={100} fill={`url(#${id})`} />
      <Glow color={GLOW_GREEN} at={[92, 6]} radius={70} opacity={isDark ? 0.16 : 0.28} />
      <Glow color={GLOW_CYAN} at={[0, 100]} radius={60} opacity={isDark ? 0.08 : 0.14} />
    </Backdrop>
  );
}
