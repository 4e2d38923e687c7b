/*
 * Paints a strip in the background colour, as high as the top inset, that lets touches through and
 * is hidden from screen readers. Without an inset it draws nothing.
 */
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTheme } from '@/lib/theme/ThemeProvider';

/** Keeps what scrolls from showing through behind the clock. */
export function StatusBarCover() {
  const { c } = useTheme();
  const { top } = useSafeAreaInsets();
  if (top === 0) return null;
  return (
    <View
      aria-hidden
      style={{
        position: 'absolute',
        top: 0,
        left: 0,
        right: 0,
        height: top,
        zIndex: 40,
        pointerEvents: 'none',
        backgroundColor: c.bg,
      }}
    />
  );
}
