/*
 * Makes a scrolling area from two plain views: the outer one scrolls by CSS overflow, the inner
 * one carries the content's style and turns into a row when horizontal.
 */
import { View, type ViewStyle } from 'react-native';

import type { ScrollProps } from './Scroll';

export function Scroll({ horizontal, style, inside, children }: ScrollProps) {
  return (
    <View style={[horizontal ? ACROSS : DOWN, style]}>
      <View style={[horizontal && { flexDirection: 'row' }, inside]}>{children}</View>
    </View>
  );
}

const DOWN = { overflowX: 'hidden', overflowY: 'auto' } as ViewStyle;
const ACROSS = { overflowX: 'auto', scrollbarWidth: 'none' } as ViewStyle;
