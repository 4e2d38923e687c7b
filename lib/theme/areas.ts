import type { IconName } from './icons';

/** The three kinds of work that the app serves. A person enables one or more and is in one at a time. */
export type WorkArea = 'servicos' | 'loja' | 'pessoal';
/** "tudo" is the home of all areas: a place to start from, not an area. */
export type HomeArea = WorkArea | 'tudo';

export type AreaPrefs = { areas?: WorkArea[]; workspace?: WorkArea; home?: HomeArea };

export const ALL_AREAS: WorkArea[] = ['servicos', 'loja', 'pessoal'];
/** Their records tell who paid how much, and so do the entries of the business. */
export const BUSINESS_AREAS: WorkArea[] = ['servicos', 'loja'];
/** The order of the area switcher, and of the home to fall back to. */
export const HOME_ORDER: WorkArea[] = ['pessoal', 'servicos', 'loja'];

export const AREA_LABEL: Record<HomeArea, string> = {
  servicos: 'Serviços',
  loja: 'Loja',
  pessoal: 'Pessoal',
  tudo: 'Tudo',
};

export const AREA_HINT: Record<HomeArea, string> = {
  pessoal: 'Casa e contas',
  servicos: 'Clientes e agenda',
  loja: 'Vendas e estoque',
  tudo: 'Visão geral',
};

export const AREA_ICON: Record<HomeArea, IconName> = {
  pessoal: 'wallet-outline',
  servicos: 'people-outline',
  loja: 'storefront-outline',
  tudo: 'grid-outline',
};

export const HOME_HREF = { servicos: '/', loja: '/loja', pessoal: '/pessoal', tudo: '/tudo' } as const;

const HOME_SECTIONS = {
  servicos: ['hero_servicos', 'atalhos_servicos', 'setup_servicos', 'hoje', 'velmoras', 'a_receber'],
  loja: ['hero_loja', 'atalhos_loja', 'estoque'],
  pessoal: ['hero_pessoal', 'atalhos_pessoal', 'contas_pessoal'],
} as const;

type HomeSection = 'insights' | (typeof HOME_SECTIONS)[WorkArea][number];

export function normalizeAreas(value: unknown): WorkArea[] {
  return Array.isArray(value) ? [...new Set(value)].filter(isArea) : [];
}

/** The areas in use, in the order they were chosen; all three until a choice is made. */
export function enabledAreas(prefs: AreaPrefs): WorkArea[] {
  const chosen = normalizeAreas(prefs.areas);
  return chosen.length ? chosen : [...ALL_AREAS];
}

/** Whether somebody works for themselves, beside the money of the household. */
export const runsBusiness = (areas: readonly WorkArea[]): boolean => areas.some((area) => area !== 'pessoal');

export function activeWorkspace(prefs: AreaPrefs): WorkArea {
  const areas = enabledAreas(prefs);
  return areas.find((area) => area === prefs.workspace) ?? areas[0] ?? 'servicos';
}

/** Like the active area, but an area that isn't enabled may be in focus too. */
export function focusWorkspace(prefs: AreaPrefs): WorkArea {
  return isArea(prefs.workspace) ? prefs.workspace : activeWorkspace(prefs);
}

export function coercePrefsWorkspace<P extends AreaPrefs>(prefs: P) {
  return { ...prefs, areas: enabledAreas(prefs), workspace: focusWorkspace(prefs) };
}

/** What to store when the person changes the enabled areas: area and home move off one that was removed. */
export function prefsForAreas(prefs: AreaPrefs, chosen: WorkArea[]): Required<AreaPrefs> {
  const areas: WorkArea[] = chosen.some(isArea) ? chosen : ['servicos'];
  const workspace = areas.find((area) => area === prefs.workspace) ?? areas[0] ?? 'servicos';
  return { areas, workspace, home: keptHome(prefs.home, areas) ?? workspace };
}

/** A chosen home stays for as long as its area is in use, and that of all areas while there are several. */
export const keptHome = (home: HomeArea | undefined, areas: WorkArea[]): HomeArea | undefined =>
  switchItems({ areas }).find((item) => item === home);

/** The areas after a tap on one of them; the last one stays on. */
export function toggleArea(areas: WorkArea[], area: WorkArea): WorkArea[] {
  if (!areas.includes(area)) return [...areas, area];
  return areas.length > 1 ? areas.filter((other) => other !== area) : areas;
}

export function homeSections(prefs: AreaPrefs): HomeSection[] {
  return ['insights', ...HOME_SECTIONS[activeWorkspace(prefs)]];
}

export function visibleAreas(prefs: AreaPrefs): WorkArea[] {
  const areas = enabledAreas(prefs);
  return HOME_ORDER.filter((area) => areas.includes(area));
}

/** What the area switcher offers; with one area there is nothing to switch. */
export function switchItems(prefs: AreaPrefs): HomeArea[] {
  return showTudo(prefs) ? [...visibleAreas(prefs), 'tudo'] : [];
}

export const sheetItems = switchItems;

export function showTudo(prefs: AreaPrefs): boolean {
  return enabledAreas(prefs).length > 1;
}

export function switchHrefs() {
  const { tudo: _, ...hrefs } = HOME_HREF;
  return hrefs;
}

/** The route to open at start; null to stay on "/", where the app opens by itself. */
export function startHref(prefs: AreaPrefs) {
  if (prefs.home === 'tudo' && showTudo(prefs)) return HOME_HREF.tudo;
  const areas = visibleAreas(prefs);
  const home =
    areas.find((area) => area === prefs.home) ?? (areas.includes('servicos') ? 'servicos' : areas[0]);
  return home && home !== 'servicos' ? HOME_HREF[home] : null;
}

type MoneyFigures = {
  servicosReceived: number;
  servicosPending: number;
  lojaSalesToday: number;
  lojaProfitToday: number;
  pessoalBalance: number;
  pessoalNetMonth: number;
};

/** Money of the three areas is shown side by side and never added up. */
export function separateMoney(money: MoneyFigures) {
  return {
    servicos: {
      received: money.servicosReceived,
      pending: money.servicosPending,
      label: 'Recebido (serviços)',
    },
    loja: { sales: money.lojaSalesToday, profit: money.lojaProfitToday, label: 'Vendas (loja)' },
    pessoal: { balance: money.pessoalBalance, net: money.pessoalNetMonth, label: 'Saldo (pessoal)' },
  };
}

function isArea(value: unknown): value is WorkArea {
  return ALL_AREAS.some((area) => area === value);
}
