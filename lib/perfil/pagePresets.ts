/*
 * Offers ready-made looks for the client pages and puts them on a style. A profession's text is
 * mapped to its kind, the kind to at most one preset, and the preset is then merged into the style
 * that the person has. Pictures survive that merge, while colour, mode, texts and panel options
 * are replaced. The veil is the one value that is worked out, from the preset and the brightness
 * of the photo.
 */
import { minOverlay } from './pageContrast';
import { DEFAULT_PAINEL, type PageStyle, type PanelOptions } from './pageStyle';
import { profKind, type ProfessionKind } from './professions';

/**
 * Six digits in capitals, the form in which normalizeStyle keeps an accent, so a stored colour can
 * be compared with these as text.
 */
export const ACCENT_PRESETS = [
  '#2EE59D',
  '#00724A',
  '#0B7480',
  '#2563EB',
  '#7C3AED',
  '#DB2777',
  '#E11D48',
  '#EA580C',
  '#CA8A04',
  '#B08D57',
  '#0A0A0B',
];

interface StylePreset extends Pick<PageStyle, 'accent' | 'mode' | 'overlay' | 'headline' | 'welcome'> {
  /**
   * Also what a style stores as its preset, and what presetOf searches by; of two entries with the
   * same kind, only the first would be found.
   */
  kind: ProfessionKind;
  label: string;
  /** What it leaves out keeps its default. */
  painel: Partial<PanelOptions>;
}

/**
 * In the texts, {negocio} is filled in by fillText, with "nós" where the business has no name. The
 * overlay is a share from 0 to 1, and only the least that applyPreset will use.
 */
export const STYLE_PRESETS: StylePreset[] = [
  {
    kind: 'barbearia',
    label: 'Barbearia',
    accent: '#B08D57',
    mode: 'dark',
    overlay: 0.6,
    headline: 'Bem-vindo à {negocio}',
    welcome: 'Escolha o serviço e o horário. Chegou? Avise na recepção.',
    painel: { fila: true, columns: true, density: 'grande' },
  },
  {
    kind: 'salao',
    label: 'Salão',
    accent: '#DB2777',
    mode: 'auto',
    overlay: 0.5,
    headline: '{negocio}',
    welcome: 'Reserve seu horário em poucos toques.',
    painel: { fila: true, columns: true },
  },
  {
    kind: 'estetica',
    label: 'Estética / spa',
    accent: '#0B7480',
    mode: 'light',
    overlay: 0.45,
    headline: 'Seu momento de cuidado',
    welcome: 'Agende sua sessão com calma. Chegue 10 min antes.',
    painel: { fila: false, density: 'normal' },
  },
  {
    kind: 'unhas',
    label: 'Unhas',
    accent: '#E11D48',
    mode: 'auto',
    overlay: 0.5,
    headline: '{negocio}',
    welcome: 'Escolha o serviço e o melhor horário para você.',
    painel: { fila: true },
  },
  {
    kind: 'sobrancelha',
    label: 'Sobrancelha e cílios',
    accent: '#7C3AED',
    mode: 'auto',
    overlay: 0.5,
    headline: '{negocio}',
    welcome: 'Agende seu design em poucos toques.',
    painel: { fila: false },
  },
  {
    kind: 'saude',
    label: 'Clínica / saúde',
    accent: '#2563EB',
    mode: 'light',
    overlay: 0.4,
    headline: 'Agende sua consulta',
    welcome: 'Escolha o dia e o horário. Seus dados ficam só com a clínica.',
    painel: { services: false, privacy: true, fila: true, density: 'grande' },
  },
  {
    kind: 'pets',
    label: 'Pets',
    accent: '#EA580C',
    mode: 'auto',
    overlay: 0.5,
    headline: '{negocio}',
    welcome: 'Banho, tosa e cuidado: escolha o horário do seu pet.',
    painel: { fila: true },
  },
  {
    kind: 'automotivo',
    label: 'Automotivo',
    accent: '#CA8A04',
    mode: 'dark',
    overlay: 0.6,
    headline: '{negocio}',
    welcome: 'Agende o serviço do seu veículo.',
    painel: { fila: true, density: 'grande' },
  },
  {
    kind: 'aulas',
    label: 'Aulas / consultoria',
    accent: '#2563EB',
    mode: 'auto',
    overlay: 0.5,
    headline: 'Agende sua aula',
    welcome: 'Escolha o horário que funciona para você.',
    painel: { fila: false, columns: false },
  },
];

/**
 * Null when the profession's kind has no entry above, as for "Loja"; callers have to expect that.
 */
export function presetOf(profession: string): StylePreset | null {
  const kind = profKind(profession);
  return STYLE_PRESETS.find((preset) => preset.kind === kind) ?? null;
}

/** Dresses a style in a preset. Photo and logo stay, under a veil that lets the text be read. */
export function applyPreset(style: PageStyle, preset: StylePreset): PageStyle {
  const { kind, accent, mode, headline, welcome } = preset;
  const luma = style.bg?.luma ?? null;
  // With no photo, or one not measured yet, nothing is demanded and the preset's own veil stands.
  // Mode "auto" is reckoned as a dark page with white text: a photo of luminance 0.5 needs 0.65
  // there, which beats the 0.5 of "salao".
  const needed = luma === null ? 0 : minOverlay(luma, undefined, mode !== 'light');
  const overlay = Math.max(preset.overlay, needed);
  // Built on the defaults and not on the style's present panel, so options left from an earlier
  // preset or set by hand are reset.
  const painel = { ...DEFAULT_PAINEL, ...preset.painel };
  return { ...style, accent, mode, headline, welcome, painel, preset: kind, overlay };
}
