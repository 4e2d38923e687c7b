import { useEffect, useState, type PropsWithChildren } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

/** Longer than the pause within a double tap. */
const PAUSE = 350;
/** For a bar that comes up over a list, where somebody taps one thing after another. */
export const BAR_PAUSE = 800;

type Props = PropsWithChildren<{
  /** Names what the content shows: with another value the pause begins anew. */
  shown?: string | number | null;
  /** In milliseconds. */
  pause?: number;
  style?: ViewStyle;
}>;

/**
 * The second tap of a double tap falls on whatever the first one has brought under the finger. New content therefore
 * takes no taps for a moment: nobody skips a step by it, or opens what they never saw. Screens and sheets have this;
 * `shown` is for what changes inside them.
 */
export function DoubleTapGuard({ shown = null, pause = PAUSE, style, children }: Props) {
  const [settled, setSettled] = useState<Props['shown']>();
  useEffect(() => {
    const timer = setTimeout(() => setSettled(shown), pause);
    return () => clearTimeout(timer);
  }, [shown, pause]);
  return (
    <View style={style}>
      {children}
      {settled !== shown && <View style={[StyleSheet.absoluteFill, { zIndex: 9, userSelect: 'none' }]} />}
    </View>
  );
}
