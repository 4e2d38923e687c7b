/*
 * Plays a short celebration: a tick that pops in, with confetti flying out from the centre.
 * `useCelebration` listens for the signal and drives one animated value from 0 to 1;
 * `CelebrationLayer` derives every movement and fade from that value. When the run ends, the state
 * returns to null.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { Circle, Path } from 'react-native-svg';

import { ND, reduceMotion } from '@/lib/theme/motion';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { confettiPieces, onCelebrate, type ConfettiPiece } from '@/lib/toast/celebrate';

import { Canvas } from './art/Canvas';

/**
 * Made once when the module loads, so each celebration throws the same pieces.
 */
const PIECES = confettiPieces();

type Celebration = {
  progress: Animated.Value;
  /** For people who want less motion: no confetti, and a tick that doesn't jump. */
  still: boolean;
};

/** What is being celebrated now: each `celebrate()` starts it anew, for a second. */
export function useCelebration(): Celebration | null {
  // The initializer function creates the value once; all runs of this component share it.
  const [progress] = useState(() => new Animated.Value(0));
  const [celebration, setCelebration] = useState<Celebration | null>(null);

  // Whatever `onCelebrate` returns becomes the cleanup of the effect, so it has to be the function
  // that ends the subscription.
  useEffect(
    () =>
      onCelebrate(() => {
        // Asked at each celebration, so a changed setting counts from the next one on.
        const still = reduceMotion();
        setCelebration({ progress, still });
        // Setting the value stops a run still in progress. Its callback then gets `finished` as
        // false and doesn't clear the celebration that has just begun.
        progress.setValue(0);
        Animated.timing(progress, {
          toValue: 1,
          duration: still ? 700 : 950,
          easing: Easing.out(Easing.quad),
          useNativeDriver: ND,
        }).start(({ finished }) => finished && setCelebration(null));
      }),
    [progress],
  );

  return celebration;
}

/** A tick with a burst of confetti over the whole screen. */
export function CelebrationLayer({ progress, still }: Celebration) {
  // The stops are shares of the progress, not of the time. With the quadratic ease-out, half the
  // time already gives 1 - 0.5² = 0.75, so of 950 ms the fade-out starts at about 475.
  const opacity = progress.interpolate({ inputRange: [0, 0.12, 0.75, 1], outputRange: [0, 1, 1, 0] });
  return (
    <View aria-hidden style={styles.screen}>
      {!still &&
        PIECES.map((piece, i) => <Confetti key={i} {...piece} progress={progress} opacity={opacity} />)}
      <Tick scale={still ? 1 : popIn(progress)} opacity={opacity} />
    </View>
  );
}

/**
 * `pointerEvents: 'none'` lets touches through to the screen below while the layer covers it.
 */
const styles = StyleSheet.create({
  screen: {
    ...StyleSheet.absoluteFill,
    zIndex: 3,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});

type Moving = Animated.AnimatedInterpolation<number>;

/**
 * Grows from 0.4 to slightly too large at 1.12, then settles at 1 and stays there.
 */
function popIn(progress: Animated.Value): Moving {
  return progress.interpolate({ inputRange: [0, 0.28, 0.42, 1], outputRange: [0.4, 1.12, 1, 1] });
}

type ConfettiProps = ConfettiPiece & { progress: Animated.Value; opacity: Moving };

/** Thrown up from the centre, then falling. */
function Confetti({ dx, dy, color, w, h, rot, progress, opacity }: ConfettiProps) {
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [0, 1.4 * dx] });
  // A piece with a `dy` of -100 is at -120 halfway through the progress and sinks to -30 at the
  // end.
  const translateY = progress.interpolate({
    inputRange: [0, 0.5, 1],
    outputRange: [0, 1.2 * dy, 1.2 * dy + 90],
  });
  // Each piece starts at its own angle and turns 220 degrees from there.
  const rotate = progress.interpolate({ inputRange: [0, 1], outputRange: [`${rot}deg`, `${rot + 220}deg`] });
  return (
    <Animated.View
      style={{
        position: 'absolute',
        width: w,
        height: h,
        borderRadius: 2,
        backgroundColor: color,
        opacity,
        transform: [{ translateX }, { translateY }, { rotate }],
      }}
    />
  );
}

/**
 * `scale` is a plain 1 when motion is reduced, otherwise the animated pop; the fade applies in
 * both cases.
 */
function Tick({ scale, opacity }: { scale: number | Moving; opacity: Moving }) {
  const { c } = useTheme();
  // The radius of 48 is half the canvas width, which makes the shadow round like the disc.
  return (
    <Animated.View
      style={{
        borderRadius: 48,
        boxShadow: '0px 4px 10px rgba(0, 0, 0, 0.18)',
        opacity,
        transform: [{ scale }],
      }}
    >
      <Canvas grid={[96, 96]} width={96} height={96}>
        <Circle cx={48} cy={48} r={46} fill={c.accent} />
        <Circle cx={48} cy={48} r={46} fill="none" stroke="#FFFFFF" strokeOpacity={0.25} strokeWidth={2} />
        <Path
          d="M29 49.5 41.5 62 67 35.5"
          fill="none"
          stroke={c.onAccent}
          strokeWidth={8}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      </Canvas>
    </Animated.View>
  );
}
