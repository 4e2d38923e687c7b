import { createContext, useContext, useMemo, useState, type PropsWithChildren } from 'react';
import { Platform, StatusBar, useWindowDimensions } from 'react-native';

import { isHex, themeColors, type ThemeColors } from './colors';
import { paletteById } from './palettes';
import { COMPACT_SCALE, FONT_SCALE, type Prefs } from './prefs';
import { useIsDark, useStoredPrefs } from './useStoredPrefs';

export type Theme = {
  c: ThemeColors;
  isDark: boolean;
  /** The chosen colour that the accent was made from; null with the app's own accent. */
  accentFrom: string | null;
  prefs: Prefs;
  /** False until the stored preferences have been read. */
  ready: boolean;
  setPrefs: (change: Partial<Prefs>) => void;
  /** A colour that goes before the person's palette; null takes it away. */
  setBrand: (color: string | null) => void;
  /**
   * Scales a font size by the person's choice, here and in the settings of phone or browser. Boxes around letters take
   * it too; the letters themselves have `allowFontScaling={false}`, or the phone would scale them once more.
   */
  fs: (size: number) => number;
  /** How much larger the person wants letters to be. */
  letters: number;
  /** In larger letters than usual: how wide a word may be, for a card to hold it whole. */
  widestWord: number;
  /** Scales a spacing by the person's choice. */
  sp: (size: number) => number;
};

const ThemeContext = createContext<Theme | null>(null);

export function useTheme(): Theme {
  const theme = useContext(ThemeContext);
  if (!theme) throw new Error('useTheme needs a ThemeProvider around it');
  return theme;
}

export function ThemeProvider({ children }: PropsWithChildren) {
  const { prefs, ready, setPrefs } = useStoredPrefs();
  const [brand, setBrand] = useState<string | null>(null);
  const isDark = useIsDark(prefs);
  const { fontScale, width } = useWindowDimensions();
  const [browserScale] = useState(scaleOfBrowser);
  const spacing = prefs.compact ? COMPACT_SCALE : 1;
  const letters = FONT_SCALE[prefs.font] * spacing * fontScale * browserScale;
  const widestWord = letters > 1 ? width - besideWords(letters) : Infinity;

  const theme = useMemo<Theme>(() => {
    const accentFrom = [brand, paletteById(prefs.palette)?.accent].find(isHex) ?? null;
    return {
      c: themeColors(isDark, accentFrom),
      isDark,
      accentFrom,
      prefs,
      ready,
      setPrefs,
      setBrand,
      fs: (size) => Math.round(size * letters),
      letters,
      widestWord,
      sp: (size) => Math.round(size * spacing),
    };
  }, [prefs, ready, setPrefs, brand, isDark, letters, widestWord, spacing]);

  return (
    <ThemeContext value={theme}>
      <StatusBar barStyle={isDark ? 'light-content' : 'dark-content'} />
      {children}
    </ThemeContext>
  );
}

/** Who chose larger letters in a browser's settings has them in the page's own size, which is 16 pixels for others. */
const scaleOfBrowser = (): number =>
  Platform.OS === 'web'
    ? Math.max(1, parseFloat(getComputedStyle(document.documentElement).fontSize) / 16 || 1)
    : 1;

/** So much of a phone's width do a card and what stands beside its words take: no picture in the largest letters. */
const besideWords = (letters: number): number => (letters > MOST_LETTERS ? 145 : 180);

/** Where headers, hours and names would break, however large the person's letters are. */
export const MOST_LETTERS = 1.5;

type ThemeOverrideProps = PropsWithChildren<{
  /** Forces the dark or the light colours. */
  dark?: boolean;
  brand?: string | null;
  /** Makes texts and spaces larger or smaller. */
  scale?: number;
  /** Room is short here: letters grow no further than `MOST_LETTERS`. */
  tight?: boolean;
}>;

/** Draws a part of the screen in another look: a client page, a preview, the front-desk panel. */
export function ThemeOverride({ dark, brand, scale = 1, tight, children }: ThemeOverrideProps) {
  const outer = useTheme();

  const theme = useMemo<Theme>(() => {
    const isDark = dark ?? outer.isDark;
    const accentFrom = isHex(brand) ? brand : outer.accentFrom;
    const share = tight ? Math.min(1, MOST_LETTERS / outer.letters) : 1;
    return {
      ...outer,
      c: themeColors(isDark, accentFrom),
      isDark,
      accentFrom,
      fs: (size) => outer.fs(size * scale * share),
      letters: outer.letters * share,
      sp: (size) => outer.sp(size * scale),
    };
  }, [outer, dark, brand, scale, tight]);

  return <ThemeContext value={theme}>{children}</ThemeContext>;
}
