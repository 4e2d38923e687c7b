import { runsBusiness, type WorkArea } from '@/lib/theme/areas';

import type { ProfessionKind } from '../professions';

export type Step = 'voce' | 'dinheiro' | 'negocio' | 'servicos' | 'mensagens' | 'pronto';

/**
 * The steps for the chosen areas. The first run is short, and shorter still for a trade that was picked by its chip;
 * who goes through the set-up again sees all there is.
 */
export function onbFlow(areas: WorkArea[], full: boolean, picked: boolean): Step[] {
  const hasServices = areas.includes('servicos');
  const flow: Step[] = ['voce', 'dinheiro'];
  if (runsBusiness(areas) && (full || !picked)) flow.push('negocio');
  if (hasServices && full) flow.push('servicos', 'mensagens');
  return [...flow, 'pronto'];
}

export const clampStep = (index: number, count: number): number => Math.max(0, Math.min(index, count - 1));

/** The area that comes first after the set-up. */
export function homeArea(areas: WorkArea[]): WorkArea {
  if (areas.includes('servicos')) return 'servicos';
  return areas.includes('loja') ? 'loja' : 'pessoal';
}

/** The areas that suit a trade; `casa` is for who only keeps the household. */
export function areasForKind(kind: ProfessionKind | 'casa'): WorkArea[] {
  if (kind === 'casa') return ['pessoal'];
  if (kind === 'comercio') return ['loja', 'pessoal'];
  return kind === 'alimentacao' ? ['loja', 'servicos', 'pessoal'] : ['servicos', 'pessoal'];
}
