import type { HomeArea, WorkArea } from '@/lib/theme/areas';

import type { LifeItem } from './records';

/** What concerns one area of work, or all of them. */
export const lifeFor = (items: LifeItem[], view: HomeArea): LifeItem[] => items.filter(SHOWS[view]);

/** What concerns any of these areas. */
export const lifeForAreas = (items: LifeItem[], areas: readonly WorkArea[]): LifeItem[] =>
  items.filter((item) => areas.some((area) => SHOWS[area](item)));

const SHOWS: Record<HomeArea, (item: LifeItem) => boolean> = {
  tudo: () => true,
  pessoal: ({ area }) => area === 'casa',
  servicos: ({ area }) => area === 'negocio',
  loja: ({ id }) => id === 'fluxo' || id === 'negocio-alerta',
};
