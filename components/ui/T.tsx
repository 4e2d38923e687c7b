import { Children, type ReactNode } from 'react';
import { Text, type AccessibilityRole, type StyleProp, type TextProps, type TextStyle } from 'react-native';

import type { ThemeColors } from '@/lib/theme/colors';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { isAmount, wholeAmounts } from './amounts';
import { OneLine } from './OneLine';
import { BOLD, longestWord } from './textWidth';

export type Tone = 'default' | 'muted' | 'accent' | 'green' | 'warn' | 'danger';
export type Weight = TextStyle['fontWeight'];

type Props = {
  children?: ReactNode;
  size?: number;
  weight?: Weight;
  tone?: Tone;
  /** Makes the text a heading of this level, by which screen readers jump through a screen. */
  heading?: 1 | 2 | 3;
  style?: StyleProp<TextStyle>;
  /** Counted in letters of the usual size: larger ones may take more. */
  numberOfLines?: number;
  /** Becomes smaller until it fits on one line, as every amount does. */
  fit?: boolean;
  selectable?: boolean;
  accessibilityLabel?: string;
  accessibilityRole?: AccessibilityRole;
  /** "assertive" is for errors: they are alerts, which browsers read even when they come together with their text. */
  accessibilityLiveRegion?: TextProps['accessibilityLiveRegion'];
};

/** Text in the size and colours that the person chose. An amount never breaks and is never cut. */
export function T(props: Props) {
  const {
    children,
    size = 16,
    weight = '400',
    tone = 'default',
    heading,
    fit,
    numberOfLines: most,
    style,
    ...rest
  } = props;
  const { c, fs, letters, widestWord } = useTheme();
  const words = typeof children === 'string' ? children : '';
  const isLine = fit || isAmount(words);
  const room = Number(weight) > 500 ? widestWord / BOLD : widestWord;
  const fontSize = isLine ? fs(size) : wholeWords(words, fs(size), room);
  const text = {
    color: toneColor(c, tone),
    fontSize,
    lineHeight: Math.round(1.35 * fontSize),
    fontWeight: weight,
  };
  const Letters = isLine ? OneLine : Text;
  return (
    <Letters
      allowFontScaling={false}
      {...rest}
      numberOfLines={most && most > 1 ? Math.ceil(most * letters) : most}
      {...(rest.accessibilityLiveRegion === 'assertive' && { role: 'alert' })}
      {...(heading && { role: 'heading', 'aria-level': heading })}
      style={[text, style]}
    >
      {Array.isArray(children) ? Children.map(children, whole) : whole(children)}
    </Letters>
  );
}

/** No word and no amount is as wide, in letters: what is longer is a name or a code, which may break. */
const WIDEST_WORD = 11;
/** So may business.google.com. */
const ADDRESS = /\S*[a-z]\.[a-z]\S*/g;

/** The size at which the longest word still fits. */
function wholeWords(text: string, size: number, room: number): number {
  if (text.length * size < room) return size;
  const longest = longestWord(text.replace(ADDRESS, ''));
  return longest > WIDEST_WORD ? size : Math.min(size, room / longest);
}

const whole = (child: ReactNode): ReactNode => (typeof child === 'string' ? wholeAmounts(child) : child);

export function toneColor(c: ThemeColors, tone: Tone): string {
  if (tone === 'default') return c.text;
  return tone === 'accent' ? c.accentInk : c[tone];
}
