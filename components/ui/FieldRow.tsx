import { Children, type ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

/** Short fields side by side, each with its equal part of the line; in large letters one below the other. */
export function FieldRow({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  const { fs } = useTheme();
  // Ten digits of a date have no room in half a line of the largest letters.
  if (fs(10) >= 14) return <View style={[style, { alignItems: 'stretch' }]}>{children}</View>;
  return (
    // A label on two lines leaves the inputs at one height.
    <View style={[{ flexDirection: 'row', alignItems: 'flex-end', gap: 10 }, style]}>
      {Children.toArray(children).map((field, place) => (
        <View key={place} style={{ flex: 1 }}>
          {field}
        </View>
      ))}
    </View>
  );
}
