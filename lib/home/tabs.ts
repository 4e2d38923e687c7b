import { activeWorkspace, type WorkArea } from '@/lib/theme/areas';
import type { IconName } from '@/lib/theme/icons';
import type { Prefs } from '@/lib/theme/prefs';

import { areaOfPath } from './routes';

export interface TabSpec {
  /** The segment after the tab group. */
  name: string;
  title: string;
  icon: IconName;
  /** Shown in one area, in every one, or never drawn in the bar. */
  area: WorkArea | 'all' | 'hidden';
}

const tab = (name: string, title: string, icon: IconName, everywhere?: 'all'): TabSpec => ({
  name,
  title,
  icon,
  area: everywhere ?? areaOfPath(name === 'index' ? '/' : `/${name}`) ?? 'hidden',
});

export const TAB_SPECS: readonly TabSpec[] = [
  tab('index', 'Início', 'inicio'),
  tab('agenda', 'Agenda', 'agenda'),
  tab('financeiro', 'Financeiro', 'financeiro'),
  tab('clientes', 'Clientes', 'clientes'),
  tab('loja', 'Início', 'storefront-outline'),
  tab('vender', 'Vender', 'cart-outline'),
  tab('produtos', 'Produtos', 'cube-outline'),
  tab('caixa', 'Caixa', 'cash-outline'),
  tab('pessoal', 'Início', 'wallet-outline'),
  tab('lancamentos', 'Extrato', 'swap-vertical-outline'),
  tab('contas', 'Contas', 'calendar-outline'),
  tab('cartoes', 'Cartões', 'card-outline'),
  tab('mais', 'Mais', 'mais', 'all'),
  tab('tudo', 'Tudo', 'grid-outline'),
];

/** The open tab, when the route is one of a tab. */
export function currentTab([group, name = 'index']: readonly string[]): TabSpec | undefined {
  return group === '(tabs)' ? TAB_SPECS.find((spec) => spec.name === name) : undefined;
}

/** The area that the open tab belongs to; tabs of no area have none. */
export function areaOfTab(spec: TabSpec | undefined): WorkArea | undefined {
  return spec && spec.area !== 'all' && spec.area !== 'hidden' ? spec.area : undefined;
}

/** The tabs of the bar: those of one area, and the ones that every area has. */
export function tabsShown(current: TabSpec | undefined, prefs: Prefs): TabSpec[] {
  const area = areaOfTab(current) ?? activeWorkspace(prefs);
  return TAB_SPECS.filter((spec) => spec.area === 'all' || spec.area === area);
}
