/** The widgets lie among those of other apps: they keep their colours, whatever the person chose for this one. */
export const widgetColors = (dark: boolean) => (dark ? DARK : LIGHT);

const LIGHT = {
  ground: '#FFFFFF',
  text: '#0B1220',
  muted: '#55627A',
  accent: '#0E7A74',
  button: '#E7F4F3',
  warn: '#9A5B00',
} as const;

const DARK = {
  ground: '#121A2B',
  text: '#F1F5F9',
  muted: '#9AA8BC',
  accent: '#22D3C5',
  button: '#1C2A3F',
  warn: '#FBBF24',
} as const;
