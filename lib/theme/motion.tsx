import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { AccessibilityInfo, Animated, Platform } from 'react-native';

import { createListeners } from '@/lib/data/listeners';

/** Animations run on the native driver; a browser has none and would warn at each one. */
export const ND = Platform.OS !== 'web';

let reduced = false;
const { listen, tell } = createListeners();

function setReduced(value: boolean) {
  reduced = value;
  tell();
}

try {
  AccessibilityInfo.addEventListener('reduceMotionChanged', setReduced);
  AccessibilityInfo.isReduceMotionEnabled().then(setReduced, () => {});
} catch {
  // Without an answer of the system the app moves.
}

/** Whether the person asked the system for less motion. */
export function reduceMotion(): boolean {
  return reduced;
}

export function useReducedMotion(): boolean {
  return useSyncExternalStore(listen, reduceMotion, reduceMotion);
}

/** Shrinks a control a little while it is pressed. */
export function usePressScale(toValue = 0.97) {
  const [scale] = useState(() => new Animated.Value(1));
  const spring = (to: number, speed: number, bounciness: number) =>
    Animated.spring(scale, { toValue: to, speed, bounciness, useNativeDriver: ND }).start();
  return {
    scale,
    onPressIn: () => {
      if (!reduced) spring(toValue, 50, 0);
    },
    onPressOut: () => spring(1, 24, 7),
  };
}

/** A style with which content fades in and rises into place when it appears. */
export function useEnter(duration = 260) {
  const [shown] = useState(() => new Animated.Value(reduced ? 1 : 0));
  useEffect(() => {
    if (reduced) shown.setValue(1);
    else Animated.timing(shown, { toValue: 1, duration, useNativeDriver: ND }).start();
  }, [shown, duration]);
  return {
    opacity: shown,
    transform: [{ translateY: shown.interpolate({ inputRange: [0, 1], outputRange: [10, 0] }) }],
  };
}

/** A number that runs to its value, first from 0 and then from the value before. */
export function useCountUp(value: number, duration = 700): number {
  const still = useReducedMotion() || !Number.isFinite(value);
  const from = useRef(0);
  const [shown, show] = useState(0);

  useEffect(() => {
    const settle = () => {
      if (Number.isFinite(value)) from.current = value;
    };
    if (still) return settle();
    const start = performance.now();
    let frame = requestAnimationFrame(function step() {
      const progress = (performance.now() - start) / duration;
      show(tween(from.current, value, progress));
      if (progress < 1) frame = requestAnimationFrame(step);
    });
    return () => {
      cancelAnimationFrame(frame);
      settle();
    };
  }, [value, duration, still]);

  return still ? value : shown;
}

/** The number on the way between two others; exactly the second at the end of the way. */
export function tween(from: number, to: number, progress: number): number {
  return progress >= 1 ? to : from + (to - from) * easeOutCubic(Math.max(0, progress));
}

export function easeOutCubic(t: number): number {
  return 1 - (1 - t) ** 3;
}
