/*
 * Fades its whole content with one shared opacity, or holds it steady at 0.8 when motion is
 * reduced.
 */
import { useEffect, useState } from 'react';
import { Animated, type ViewProps } from 'react-native';

import { ND, useReducedMotion } from '@/lib/theme/motion';

/** A group of placeholders that breathes until the content is there. */
export function Pulse({ style, ...rest }: ViewProps) {
  const still = useReducedMotion();
  const [opacity] = useState(() => new Animated.Value(0.55));

  useEffect(() => {
    if (still) return opacity.setValue(0.8);
    opacity.setValue(0.55);
    const to = (toValue: number) => Animated.timing(opacity, { toValue, duration: 700, useNativeDriver: ND });
    // Ends at 0.55 where it began, so the loop repeats without a jump; one breath takes 2 × 700 =
    // 1400 ms.
    const breathing = Animated.loop(Animated.sequence([to(1), to(0.55)]));
    breathing.start();
    return () => breathing.stop();
  }, [still, opacity]);

  // The opacity comes last and wins over one in the caller's style.
  return <Animated.View {...rest} style={[style, { opacity }]} />;
}
