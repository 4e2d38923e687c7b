/*
 * Turns a share into a bar whose fill glides to its new width, while screen readers get the
 * rounded percentage at once. The drawn width follows an animated value that starts at 0, so a bar
 * fills up from empty when it first appears.
 */
import { useEffect, useId, useState } from 'react';
import { Animated, View } from 'react-native';
import { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';

import { reduceMotion } from '@/lib/theme/motion';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Canvas } from './art/Canvas';

type Props = {
  /** From 0 to 1. */
  value: number;
  color?: string;
  /**
   * Replaces the spoken "Progresso: 40%"; the number still reaches screen readers through
   * aria-valuenow.
   */
  label?: string;
};

export function ProgressBar({ value, color, label }: Props) {
  const { c } = useTheme();
  // Held within the ends: 1.2 would be 120 and becomes 100, -0.1 becomes 0. The fill uses the
  // unrounded figure.
  const percent = Math.min(100, Math.max(0, value * 100));
  const rounded = Math.round(percent);
  // Kept in state so that each render goes on with the same value instead of starting at 0 again.
  const [filled] = useState(() => new Animated.Value(0));

  useEffect(() => {
    // A width is laid out anew at each step, which the native driver can't do.
    const move = { toValue: percent, duration: reduceMotion() ? 0 : 700, useNativeDriver: false };
    // Starting anew stops a run on the same value that is still going, so a change halfway
    // continues from the width reached.
    Animated.timing(filled, move).start();
  }, [filled, percent]);

  return (
    <View
      role="progressbar"
      aria-label={label ?? `Progresso: ${rounded}%`}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={rounded}
      style={{ height: 8, borderRadius: 4, overflow: 'hidden', backgroundColor: c.surface2 }}
    >
      <Animated.View
        style={{
          height: 8,
          borderRadius: 4,
          overflow: 'hidden',
          backgroundColor: color ?? c.accentInk,
          width: filled.interpolate({ inputRange: [0, 100], outputRange: ['0%', '100%'] }),
        }}
      >
        <Sheen />
      </Animated.View>
    </View>
  );
}

function Sheen() {
  // In a browser ids count for the whole page: with a shared one, several bars would all refer to
  // the first bar's gradient.
  const id = useId();
  return (
    <Canvas grid={[1, 1]} width="100%" height={8} preserveAspectRatio="none">
      <Defs>
        <LinearGradient id={id} x1="0" y1="0" x2="1" y2="0">
          <Stop offset="0" stopColor="#FFFFFF" stopOpacity={0} />
          <Stop offset="1" stopColor="#FFFFFF" stopOpacity={0.28} />
        </LinearGradient>
      </Defs>
      <Rect width={1} height={1} fill={`url(#${id})`} />
    </Canvas>
  );
}
