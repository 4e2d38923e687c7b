import type { ReactNode } from 'react';
import { Animated, Pressable, type StyleProp, type ViewStyle } from 'react-native';

import { usePressScale } from '@/lib/theme/motion';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { focusRing } from './focusRing';

type Props = {
  children?: ReactNode;
  label: string;
  onPress?: () => void;
  /** Size while pressed; 1 stands still. */
  shrinkTo: number;
  disabled?: boolean;
  busy?: boolean;
  hitSlop?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

/** What the kit's larger buttons share: they shrink a little under the finger. */
export function Press({ label, shrinkTo, busy, style, ...rest }: Props) {
  const { c } = useTheme();
  const { scale, ...feedback } = usePressScale(shrinkTo);
  return (
    <AnimatedPressable
      {...rest}
      {...feedback}
      role="button"
      aria-label={label}
      aria-busy={busy}
      style={[focusRing(c.text), style, { transform: [{ scale }] }]}
    />
  );
}
