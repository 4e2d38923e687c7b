import type { menuHighlights } from '@/lib/perfil/kits/menu';
import { enabledAreas, runsBusiness, type AreaPrefs, type WorkArea } from '@/lib/theme/areas';

import type { Address } from './address';
import { MENU_GROUPS, type MenuEntry, type MenuGroup } from './menuGroups';
import { areaOfPath } from './routes';

export interface Menu {
  shown: MenuGroup[];
  /** Folded away until asked for. */
  rest: MenuGroup[];
  /** How many functions `rest` holds. */
  hidden: number;
}

/** What most people need, in every area. */
const CORE_ALWAYS: Address[] = [
  '/despesa/nova',
  '/ajustes/aparencia',
  '/ajustes/acessibilidade',
  '/ajustes/dados',
  '/ajuda',
  '/feedback',
  '/ajustes/conta',
  '/lembretes',
  '/notificacoes',
];

const CORE_BY_AREA: Record<WorkArea, Address[]> = {
  servicos: [
    '/relatorio',
    '/cobrancas',
    '/velmoras',
    '/ajustes/servicos',
    '/ajustes/agenda-online',
    '/ajustes/mensagens',
    '/ajustes/pix',
    '/divulgar',
    '/cobrar',
  ],
  loja: ['/loja', '/produtos', '/caixa', '/ajustes/catalogo'],
  pessoal: [
    '/pessoal',
    '/pessoal/contas-bancarias',
    '/pessoal/orcamento',
    '/pessoal/metas',
    '/pessoal/mei',
    '/extrato',
  ],
};

/** Menu groups that belong to an area whole; the entries of the others go by their routes. */
const GROUP_AREA = new Map<string, WorkArea>([
  ['Loja', 'loja'],
  ['Pessoal', 'pessoal'],
  ['Clientes', 'servicos'],
  ['Agenda e serviços', 'servicos'],
]);

type Highlights = ReturnType<typeof menuHighlights>;

/** The menu of a person: the functions for the profession first, then those of the areas in use. */
export function menuOf(prefs: AreaPrefs & { menuFull?: boolean }, highlights: Highlights): Menu {
  const areas = enabledAreas(prefs);
  const profession = highlights && areas.includes('servicos') ? professionGroup(highlights) : null;
  const groups = filterMenu(profession ? [profession, ...MENU_GROUPS] : MENU_GROUPS, prefs);
  return simplifyMenu(groups, areas, profession?.title ?? null, prefs.menuFull === true);
}

/** The menu without the functions of areas that aren't in use. */
export function filterMenu(groups: MenuGroup[], prefs: AreaPrefs): MenuGroup[] {
  const areas = enabledAreas(prefs);
  const stays = (group: MenuGroup) => (entry: MenuEntry) => {
    const area = menuItemArea(group.title, entry.route);
    return area === null || areas.includes(area);
  };
  return groups
    .map((group) => ({ ...group, entries: group.entries.filter(stays(group)) }))
    .filter((group) => group.entries.length > 0);
}

/** What the search goes over: whoever has a business finds every function, also those of areas that aren't in use. */
export const withinReach = (groups: MenuGroup[], prefs: AreaPrefs): MenuGroup[] =>
  runsBusiness(enabledAreas(prefs)) ? groups : filterMenu(groups, prefs);

export const menuItemArea = (groupTitle: string, route: string): WorkArea | null =>
  GROUP_AREA.get(groupTitle) ?? areaOfPath(route);

/** Keeps the essential functions in sight. Those for the profession show in their own group only. */
export function simplifyMenu(
  groups: MenuGroup[],
  areas: WorkArea[],
  kitTitle: string | null,
  full: boolean,
): Menu {
  if (full) return { shown: groups, rest: [], hidden: 0 };
  const core = new Set<string>([...CORE_ALWAYS, ...areas.flatMap((area) => CORE_BY_AREA[area])]);
  const kit = groups.find(({ title }) => title === kitTitle);
  const inKit = new Set(kit?.entries.map(({ route }) => route));
  const part = (belongs: (entry: MenuEntry) => boolean) =>
    groups
      .filter((group) => group !== kit)
      .map(({ title, entries }) => ({
        title,
        entries: entries.filter((entry) => !inKit.has(entry.route) && belongs(entry)),
      }))
      .filter(({ entries }) => entries.length > 0);

  const essential = part(({ route }) => core.has(route));
  const rest = part(({ route }) => !core.has(route));
  return {
    shown: kit ? [kit, ...essential] : essential,
    rest,
    hidden: rest.reduce((count, { entries }) => count + entries.length, 0),
  };
}

/** The menu's own words for a function go before those of the shortcut. */
function professionGroup({ title, items }: NonNullable<Highlights>): MenuGroup {
  const known = MENU_GROUPS.flatMap(({ entries }) => entries);
  const entries = items.map(({ icon, label, sub, href }) => {
    // Shortcuts name a tab by its file, the menu by its address.
    const route = href.replace('/(tabs)', '');
    return known.find((entry) => entry.route === route) ?? { icon, title: label, subtitle: sub, route };
  });
  return { title, entries };
}
