import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  children: ReactNode;
  /** With less room than this its words would break. */
  least?: number;
  style?: StyleProp<ViewStyle>;
};

/** In a `Row`: takes what is left of the line, or the next line where that is too narrow, as in large letters. */
export function Fill({ children, least = 130, style }: Props) {
  const { fs } = useTheme();
  return <View style={[{ flexGrow: 1, flexShrink: 1, flexBasis: fs(least) }, style]}>{children}</View>;
}
