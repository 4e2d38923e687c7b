/*
 * Draws a tab's icon in a fixed box, with a pill behind it that marks the open tab. One animated
 * value, 0 for closed and 1 for open, drives both the pill and the growth of the icon, so they
 * move together.
 */
import { useEffect, useState } from 'react';
import { Animated, View } from 'react-native';

import { AppIcon, Ico } from '@/components/ui';
import { isGlyph } from '@/lib/theme/glyphs';
import type { IconName } from '@/lib/theme/icons';
import { ND, reduceMotion } from '@/lib/theme/motion';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { icon: IconName; color: string; focused: boolean };

const BOX = { width: 56, height: 30 };

export function TabIcon({ icon, color, focused }: Props) {
  const { c, fs } = useTheme();
  // Large letters enlarge the icon too, but to 30 - 2 = 28 at most, so that it stays inside the
  // box.
  const size = (wanted: number) => Math.min(fs(wanted), BOX.height - 2);
  // Begins at its resting value, so the tab that is open at the start does not spring in.
  const [shown] = useState(() => new Animated.Value(focused ? 1 : 0));

  useEffect(() => {
    const toValue = focused ? 1 : 0;
    if (reduceMotion()) shown.setValue(toValue);
    else Animated.spring(shown, { toValue, speed: 18, bounciness: 10, useNativeDriver: ND }).start();
  }, [focused, shown]);

  // At 0 the pill is invisible and half as wide. The spring may run a little past 1, and the width
  // goes with it.
  const pill = {
    opacity: shown,
    transform: [{ scaleX: shown.interpolate({ inputRange: [0, 1], outputRange: [0.5, 1] }) }],
  };
  const grow = { transform: [{ scale: shown.interpolate({ inputRange: [0, 1], outputRange: [1, 1.08] }) }] };
  return (
    <View style={{ ...BOX, flexShrink: 0, alignItems: 'center', justifyContent: 'center' }}>
      <Animated.View
        style={[{ ...BOX, position: 'absolute', borderRadius: 15, backgroundColor: c.accentSoft }, pill]}
      />
      <Animated.View style={grow}>
        {isGlyph(icon) ? (
          <AppIcon name={icon} size={size(24)} color={color} strokeWidth={focused ? 2.1 : 1.7} />
        ) : (
          <Ico name={icon} size={size(23)} color={color} />
        )}
      </Animated.View>
    </View>
  );
}
