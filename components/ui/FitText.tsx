import { useLayoutEffect, useRef } from 'react';
import { Platform, Text, useWindowDimensions, type StyleProp, type TextStyle } from 'react-native';

import { wholeAmounts } from './T';

type Props = { children: string; size: number; color: string; style?: StyleProp<TextStyle> };

/** As a part of the size asked for. */
export const SMALLEST = 0.75;

/** A bold line that shrinks until it fits where it stands. */
export function FitText({ children, size, color, style }: Props) {
  const line = useRef<Text>(null);
  const { width } = useWindowDimensions();

  // A phone does this by itself.
  const fit = () => {
    if (Platform.OS === 'web') fitInBrowser(line.current, size);
  };
  useLayoutEffect(fit, [children, size, width]);

  return (
    <Text
      allowFontScaling={false}
      ref={line}
      // The icon beside it may come later than the text, and take some of its room.
      onLayout={fit}
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={SMALLEST}
      style={[{ flexShrink: 1, color, fontSize: size, fontWeight: '800' }, style]}
    >
      {wholeAmounts(children)}
    </Text>
  );
}

/** What would have to be too small to read goes on two lines instead. */
function fitInBrowser(line: unknown, size: number) {
  if (!(line instanceof HTMLElement)) return;
  const { style } = line;
  style.fontSize = `${size}px`;
  style.whiteSpace = '';
  if (line.scrollWidth <= line.clientWidth) return;
  // A trace less than what fits: both widths are rounded, and one pixel too few cuts the text.
  const share = (0.98 * line.clientWidth) / line.scrollWidth;
  style.fontSize = `${Math.max(SMALLEST, share) * size}px`;
  if (share < SMALLEST) style.whiteSpace = 'normal';
}
