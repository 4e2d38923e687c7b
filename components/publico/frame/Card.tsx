import { createContext, useContext, type ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import type { PageStyle } from '@/lib/perfil/pageStyle';
import type { ThemeColors } from '@/lib/theme/colors';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The colour of the page's cards; a page without a style of its own has none. */
export const CardColor = createContext<string | null>(null);

/** Over a photo a card lets a little of it through. */
export const cardOver = (c: ThemeColors, style?: PageStyle | null): string =>
  style?.bg ? `${c.surface}EB` : c.surface;

export function Card({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  const { c, sp } = useTheme();
  const backgroundColor = useContext(CardColor) ?? c.surface;
  return (
    <View
      style={[
        {
          backgroundColor,
          borderRadius: 24,
          borderWidth: 1,
          borderColor: c.border,
          padding: sp(18),
          gap: sp(12),
        },
        style,
      ]}
    >
      {children}
    </View>
  );
}
