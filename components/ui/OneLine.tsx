import { useLayoutEffect, useRef } from 'react';
import { Platform, StyleSheet, Text, useWindowDimensions, type TextProps } from 'react-native';

type Props = TextProps & {
  /** As a part of its size. What would have to be smaller goes on over more lines instead. */
  smallest?: number;
};

/** A text that becomes smaller until it fits where it stands. */
export function OneLine({ smallest = 0, ...text }: Props) {
  const line = useRef<Text>(null);
  const { width } = useWindowDimensions();
  const { fontSize = 16 } = StyleSheet.flatten(text.style);

  // A phone does this by itself.
  const fit = () => {
    if (Platform.OS === 'web') fitInBrowser(line.current, fontSize, smallest);
  };
  useLayoutEffect(fit, [text.children, fontSize, smallest, width]);

  return (
    <Text
      {...text}
      ref={line}
      // The icon beside it may come later than the text, and take some of its room.
      onLayout={fit}
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={smallest}
    />
  );
}

/** Rounded, both widths are the same when a part of a pixel is missing, which cuts the text too. */
function lacksTrace(line: HTMLElement): boolean {
  const text = document.createRange();
  text.selectNodeContents(line);
  return text.getBoundingClientRect().width > line.getBoundingClientRect().width + 0.1;
}

function fitInBrowser(line: unknown, size: number, smallest: number) {
  // Out of sight it has no width, and is measured when it comes.
  if (!(line instanceof HTMLElement) || line.clientWidth === 0) return;
  const { style } = line;
  style.fontSize = `${size}px`;
  style.whiteSpace = '';
  if (line.scrollWidth <= line.clientWidth && !lacksTrace(line)) return;
  // A trace less than what fits: both widths are rounded, and one pixel too few cuts the text.
  const share = (0.98 * line.clientWidth) / line.scrollWidth;
  if (share >= smallest) return void (style.fontSize = `${share * size}px`);
  style.whiteSpace = 'normal';
  // A single word may still be too long for the line.
  if (line.scrollWidth > line.clientWidth) style.fontSize = `${smallest * size}px`;
}
