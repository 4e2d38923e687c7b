/*
 * Wraps its children in a padded, bordered box, either a plain view or a pressable one. Both get
 * the same styles, so a card looks alike whether or not it can be pressed.
 */
import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { Press } from './Press';

/**
 * The union lets the compiler reject a card that has `onPress` but no `accessibilityLabel`.
 */
type Props = {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** A colour for the left edge. */
  accent?: string;
  testID?: string;
} & (
  { onPress: () => void; accessibilityLabel: string } | { onPress?: undefined; accessibilityLabel?: string }
);

/** A bordered surface; with `onPress` it is a button, which needs a spoken label. */
export function Card({ children, style, accent, onPress, accessibilityLabel, testID }: Props) {
  const { c, sp } = useTheme();
  // Order matters: the accent replaces the thin left border with one 4 wide, and the caller's
  // `style` can override both.
  const box: StyleProp<ViewStyle> = [
    {
      backgroundColor: c.surface,
      borderRadius: 16,
      borderWidth: 1,
      borderColor: c.border,
      padding: sp(16),
      marginBottom: sp(12),
    },
    accent ? { borderLeftWidth: 4, borderLeftColor: accent } : null,
    style,
  ];
  if (!onPress) {
    return (
      <View style={box} aria-label={accessibilityLabel} testID={testID}>
        {children}
      </View>
    );
  }
  return (
    <Press label={accessibilityLabel} onPress={onPress} shrinkTo={0.985} style={box} testID={testID}>
      {children}
    </Press>
  );
}
