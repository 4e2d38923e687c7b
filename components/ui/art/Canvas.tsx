import { Platform, StyleSheet } from 'react-native';
import Svg, { type SvgProps } from 'react-native-svg';

type Props = Omit<SvgProps, 'viewBox'> & { grid: readonly [width: number, height: number] };

// The vector canvas is no View, which would put `aria-hidden` into Android's own words.
const HIDDEN: SvgProps =
  Platform.OS === 'web' ? { 'aria-hidden': true } : { importantForAccessibility: 'no-hide-descendants' };

/** A drawing surface that screen readers and touches pass over. */
export function Canvas({ grid: [width, height], style, ...props }: Props) {
  return (
    <Svg
      viewBox={`0 0 ${width} ${height}`}
      pointerEvents="none"
      style={[styles.canvas, style]}
      {...HIDDEN}
      {...props}
    />
  );
}

// A browser would let a long text beside an icon squeeze it.
const styles = StyleSheet.create({ canvas: { flexShrink: 0 } });
