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

interface Fit {
  size: number;
  smallest: number;
}

/** What a change has drawn anew, until all of it is measured. */
const waiting = new Map<HTMLElement, Fit>();

function fitInBrowser(line: unknown, size: number, smallest: number) {
  if (!(line instanceof HTMLElement)) return;
  if (waiting.size === 0) queueMicrotask(fitAll);
  waiting.set(line, { size, smallest });
}

/** First all that is written, then all that is measured: each turn between them has the browser lay out the page anew. */
function fitAll() {
  // Out of sight a line has no width, and is measured when it comes.
  const lines = [...waiting].filter(([line]) => line.clientWidth > 0);
  waiting.clear();
  for (const [{ style }, { size }] of lines) {
    style.fontSize = `${size}px`;
    style.whiteSpace = '';
  }
  const shares = lines.map(([line]) => shareOf(line));
  const broken = lines.filter(([{ style }, { size, smallest }], place) => {
    const share = shares[place]!;
    if (share < smallest) style.whiteSpace = 'normal';
    else if (share < 1) style.fontSize = `${share * size}px`;
    return share < smallest;
  });
  // A single word may still be too long for the line.
  const tooLong = broken.filter(([line]) => line.scrollWidth > line.clientWidth);
  for (const [{ style }, { size, smallest }] of tooLong) style.fontSize = `${smallest * size}px`;
}

/** The part of its size in which a text fits. */
function shareOf(line: HTMLElement): number {
  if (line.scrollWidth <= line.clientWidth && !lacksTrace(line)) return 1;
  // A trace less than what fits: both widths are rounded, and one pixel too few cuts the text.
  return (0.98 * line.clientWidth) / line.scrollWidth;
}

/** Rounded, both widths are the same when a part of a pixel is missing, which cuts the text too. */
function lacksTrace(line: HTMLElement): boolean {
  const text = document.createRange();
  text.selectNodeContents(line);
  return text.getBoundingClientRect().width > line.getBoundingClientRect().width + 0.1;
}
