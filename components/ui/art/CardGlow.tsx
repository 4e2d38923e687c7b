import { useTheme } from '@/lib/theme/ThemeProvider';

import { Backdrop } from './Backdrop';
import { GLOW_CYAN, GLOW_GREEN, Glow } from './Glow';

/** The light of a card that has its own dark fill. */
export function CardGlow() {
  const { isDark } = useTheme();
  return (
    <Backdrop>
      <Glow color={GLOW_GREEN} at={[95, 0]} radius={75} opacity={isDark ? 0.14 : 0.24} />
      <Glow color={GLOW_CYAN} at={[0, 100]} radius={65} opacity={isDark ? 0.07 : 0.14} />
    </Backdrop>
  );
}
