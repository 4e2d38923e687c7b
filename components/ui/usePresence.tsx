import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';

import { ND, reduceMotion } from '@/lib/theme/motion';

const COMING = { duration: 280, easing: Easing.out(Easing.cubic) };
const GOING = { duration: 180, easing: Easing.in(Easing.quad) };
/** The second tap of a double tap comes after it has moved out, and would fall on what lies behind. */
const TAPPED_TWICE = 200;

/** Keeps something drawn until it has moved out. `shown` runs from 0 (away) to 1 (in place). */
export function usePresence(visible: boolean) {
  const [present, setPresent] = useState(visible);
  const [shown] = useState(() => new Animated.Value(0));
  if (visible && !present) setPresent(true);

  useEffect(() => {
    if (!present) return;
    const way = visible ? COMING : GOING;
    const duration = reduceMotion() ? 0 : way.duration;
    const move = Animated.timing(shown, { ...way, duration, toValue: visible ? 1 : 0, useNativeDriver: ND });
    move.start();
    // By its own time: the movement halts with the clock, and what is closed would go on taking taps.
    const gone = visible ? undefined : setTimeout(() => setPresent(false), duration + TAPPED_TWICE);
    return () => {
      move.stop();
      clearTimeout(gone);
    };
  }, [visible, present, shown]);

  return { present, shown };
}
