import { isHex } from '@/lib/theme/colors';

import { DEFAULT_PAINEL, type PageStyle, type PanelOptions } from './pageStyle';

/** Whether the style shows in any way; veil, blur and preset alone don't. */
export function isCustomized(style: PageStyle | null): boolean {
  if (!style) return false;
  const { bg, logo, accent, mode, headline, welcome, painel } = style;
  if (bg || logo || accent || headline || welcome || mode !== 'auto') return true;
  return JSON.stringify(painel) !== JSON.stringify(DEFAULT_PAINEL);
}

/** The style's own colour, where it has one that can be shown. */
export function accentOf(style: PageStyle | null | undefined): string | null {
  const accent = style?.accent;
  return isHex(accent) ? accent : null;
}

/** Under a dark photo the page is dark as well; a bright one leaves it as the device has it. */
export function resolveDark({ mode, bg, overlay }: PageStyle, fallback: boolean): boolean {
  if (mode !== 'auto') return mode === 'dark';
  const luma = bg?.luma ?? null;
  return (luma !== null && luma * (1 - overlay) < 0.18) || fallback;
}

export const fillText = (text: string | null, business: string): string =>
  (text ?? '').replaceAll('{negocio}', () => business || 'nós');

/** A client's name as everyone in the room may read it. */
export const publicName = (
  name: string | null | undefined,
  privacy: boolean,
  shorten: (name?: string | null) => string,
): string => (privacy ? shorten(name) : name?.trim() || 'Cliente');

/** Factor for the letters of the panel. */
export const densityScale = (density: PanelOptions['density']): number =>
  ({ compacto: 0.88, normal: 1, grande: 1.18 })[density];
