import type { ProfessionKind } from '../professions';

import { presetFor } from './presets';
import { DEFAULT_SHORTCUTS, SHORTCUTS, type HomeShortcut } from './shortcuts';

const TITLES: Record<Exclude<ProfessionKind, 'outro'>, string> = {
  barbearia: 'Para sua barbearia',
  salao: 'Para seu salão',
  estetica: 'Para sua estética',
  unhas: 'Para suas unhas',
  sobrancelha: 'Para seu estúdio',
  comercio: 'Para sua loja',
  alimentacao: 'Para seu negócio de comida',
  aulas: 'Para suas aulas',
  autonomo: 'Para seus serviços',
  saude: 'Para seu consultório',
  pets: 'Para seu pet shop',
  automotivo: 'Para sua oficina',
};

/** The shortcuts of the home screen: those of the trade, then the usual ones that it leaves out. */
export function homeShortcuts(profession?: string | null): HomeShortcut[] {
  const ids = new Set([...presetFor(profession).shortcuts, ...DEFAULT_SHORTCUTS]);
  return [...ids].map((id) => SHORTCUTS[id]);
}

/** The menu's block of functions for the trade. */
export function menuHighlights(profession?: string | null): { title: string; items: HomeShortcut[] } | null {
  const { kind, highlights } = presetFor(profession);
  return kind === 'outro' ? null : { title: TITLES[kind], items: highlights.map((id) => SHORTCUTS[id]) };
}
