import { channels, legible, luminance, toHex } from './light';

const light = {
  bg: '#F6F8F5',
  surface: '#FFFFFF',
  surface2: '#E4ECE7',
  border: '#C8D3CC',
  text: '#08130D',
  muted: '#3A4740',
  /** Of examples in empty fields: nobody takes them for something typed. */
  example: '#5C6A62',
  accent: '#00724A',
  onAccent: '#FFFFFF',
  accentSoft: 'rgba(0,114,74,0.12)',
  /** The accent for texts, icons and lines: a brand's own colour can be too pale or too dark to read. */
  accentInk: '#00724A',
  green: '#00724A',
  greenSoft: 'rgba(0,114,74,0.12)',
  warn: '#8A4B00',
  warnSoft: 'rgba(138,75,0,0.12)',
  danger: '#B8141A',
  dangerSoft: 'rgba(184,20,26,0.10)',
  /** Behind sheets and dialogs. */
  overlay: 'rgba(8,19,13,0.5)',
  /** The hero cards are dark in both modes; the card colours are for what stands on them. */
  isDarkCard: '#0B1410',
  cardText: '#F2F8F4',
  cardMuted: '#AFC2B7',
  cardWarn: '#FFC23D',
  cardDanger: '#FF7A7A',
  cardAccent: '#2EE59D',
  /** One colour for each kind of function: icon circles, illustrations, some status marks. */
  area: {
    agenda: { fg: '#006A8A', bg: 'rgba(0,106,138,0.12)' },
    financeiro: { fg: '#00724A', bg: 'rgba(0,114,74,0.12)' },
    clientes: { fg: '#2F4BE0', bg: 'rgba(47,75,224,0.12)' },
    velmoras: { fg: '#8A4B00', bg: 'rgba(138,75,0,0.12)' },
    cobrancas: { fg: '#B3360B', bg: 'rgba(179,54,11,0.11)' },
    mensagens: { fg: '#00724A', bg: 'rgba(46,229,157,0.16)' },
    relatorio: { fg: '#1D5FD1', bg: 'rgba(29,95,209,0.11)' },
    sistema: { fg: '#3A4740', bg: 'rgba(58,71,64,0.11)' },
  },
};

/** A star that a client has given, in both modes. */
export const STAR_COLOR = '#F5B301';

export type ThemeColors = typeof light;
export type AreaKey = keyof ThemeColors['area'];
type Accent = Pick<ThemeColors, 'accent' | 'onAccent' | 'accentSoft'>;

const onDark = (fg: string) => ({ fg, bg: 'rgba(64,64,64,0.6)' });

const dark: ThemeColors = {
  bg: '#121212',
  surface: '#1E1E1E',
  surface2: '#2A2A2A',
  border: '#404040',
  text: '#FAFAFA',
  muted: '#C2C2C2',
  example: '#949494',
  accent: '#2EE59D',
  onAccent: '#00261A',
  accentSoft: 'rgba(46,229,157,0.16)',
  accentInk: '#2EE59D',
  green: '#2EE59D',
  greenSoft: 'rgba(46,229,157,0.16)',
  warn: '#FFC23D',
  warnSoft: 'rgba(255,194,61,0.16)',
  danger: '#FF7A7A',
  dangerSoft: 'rgba(255,122,122,0.16)',
  overlay: 'rgba(0,0,0,0.65)',
  isDarkCard: '#1E1E1E',
  cardText: '#FAFAFA',
  cardMuted: '#C2C2C2',
  cardWarn: '#FFC23D',
  cardDanger: '#FF7A7A',
  cardAccent: '#2EE59D',
  area: {
    agenda: onDark('#4FE3D0'),
    financeiro: onDark('#2EE59D'),
    clientes: onDark('#9DB2FF'),
    velmoras: onDark('#FFC23D'),
    cobrancas: onDark('#FF9C87'),
    mensagens: onDark('#4AE884'),
    relatorio: onDark('#6CC0FF'),
    sistema: onDark('#C2C2C2'),
  },
};

export const PALETTE = { light, dark };

/** Texts need a contrast of 4.5. This is a little more, for those that stand on a tint of their own colour. */
const READABLE = 5;

/** The colours of a mode, with the accent made from a colour when one is chosen. */
export function themeColors(isDark: boolean, accentFrom: string | null): ThemeColors {
  const base = isDark ? dark : light;
  if (!accentFrom) return base;
  const accent = brandAccent(accentFrom, isDark);
  return { ...base, ...accent, accentInk: legible(accent.accent, base.surface2, base.text, READABLE) };
}

/** The colours that the brand pickers offer. */
export const BRAND_PRESETS = [
  '#0A0A0B',
  '#10B981',
  '#0B7480',
  '#2563EB',
  '#7C3AED',
  '#DB2777',
  '#E11D48',
  '#EA580C',
  '#CA8A04',
];

const PRINTED_ACCENT = '#0B7480';

/** A colour as the functions below want it: "#" and six hexadecimal digits. */
export function isHex(value: unknown): value is string {
  return typeof value === 'string' && /^#[0-9a-f]{6}$/i.test(value);
}

/** The text colour that reads best on a background. */
export function onColor(background: string): string {
  return luminance(background) > 0.179 ? '#0A0A0B' : '#FFFFFF';
}

/** The accent colours that follow from one colour; a very dark one is lightened to show on dark screens. */
export function brandAccent(color: string, isDark: boolean): Accent {
  const accent = isDark && luminance(color) < 0.12 ? whitened(color) : color;
  return { accent, onAccent: onColor(accent), accentSoft: `rgba(${channels(accent).join(',')},0.12)` };
}

/** Prints a document in the brand's colour, unless that is too bright to read on paper. */
export function applyBrandToHtml(html: string, brand?: string | null): string {
  return isHex(brand) && luminance(brand) <= 0.5 ? html.replaceAll(PRINTED_ACCENT, brand) : html;
}

/** Mixed 65 % towards white. */
const whitened = (color: string): string => toHex(channels(color).map((channel) => channel * 0.35 + 165.75));
