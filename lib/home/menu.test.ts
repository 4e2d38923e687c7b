import { existsSync } from 'node:fs';
import { join } from 'node:path';

import { menuHighlights } from '@/lib/perfil/kits/menu';
import { NEW_URL } from '@/lib/perfil/publicLinks';
import type { WorkArea } from '@/lib/theme/areas';

import { filterMenu, menuItemArea, menuOf, withinReach } from './menu';
import { extraEntries, SAFETY_ENTRIES } from './menuExtras';
import { MENU_GROUPS, type MenuGroup } from './menuGroups';

const ALL: WorkArea[] = ['servicos', 'loja', 'pessoal'];
const sizes = (groups: MenuGroup[]) =>
  groups.map(({ title, entries }) => `${title} ${entries.length}`).join(', ');

test.each([
  ['every area', ALL, '', 'Gestão 5, Loja 4, Pessoal 6, Clientes 1, Agenda e serviços 5, Ajustes 6', 33],
  ['one area', ['servicos'], '', 'Gestão 5, Clientes 1, Agenda e serviços 5, Ajustes 6', 29],
  ['a shop, whose owner was a barber', ['loja'], 'Barbeiro(a)', 'Gestão 2, Loja 4, Ajustes 6', 15],
  [
    'a barber',
    ALL,
    'Barbeiro(a)',
    'Para sua barbearia 10, Gestão 5, Loja 4, Pessoal 6, Agenda e serviços 4, Ajustes 6',
    25,
  ],
] as const)('the simple menu of %s', (_, areas, profession, shown, hidden) => {
  const menu = menuOf({ areas: [...areas] }, menuHighlights(profession));
  expect([sizes(menu.shown), menu.hidden]).toEqual([shown, hidden]);
});

test('the full menu folds nothing away', () => {
  const menu = menuOf({ areas: ALL, menuFull: true }, menuHighlights('Barbeiro(a)'));
  expect(sizes(menu.shown)).toBe(
    'Para sua barbearia 10, Gestão 9, Loja 7, Pessoal 7, Clientes 14, Automação 4, Agenda e serviços 11, Ajustes 8',
  );
  expect(menu.rest).toEqual([]);
});

test('a shop keeper finds the products once, under the name that the menu gives them', () => {
  const { shown } = menuOf({ areas: ALL }, menuHighlights('Loja / comércio'));
  const products = shown.flatMap(({ title, entries }) =>
    entries.filter(({ route }) => route.includes('produtos')).map((entry) => `${title}: ${entry.title}`),
  );
  expect(products).toEqual(['Para sua loja: Produtos e estoque']);
});

test('every entry leads to a screen', () => {
  const entries = [...MENU_GROUPS.flatMap((group) => group.entries), ...SAFETY_ENTRIES];
  const routes = [...entries, ...extraEntries({ areas: ['loja'] }, true)].map(({ route }) => route);
  const hasScreen = (route: string) =>
    [route, `(tabs)${route}`, `${route}/index`].some((file) =>
      existsSync(join(__dirname, '../../screens', `${file}.tsx`)),
    );
  // These two lie on the web site.
  expect(routes.filter((route) => !hasScreen(route))).toEqual([
    `${NEW_URL}/privacidade`,
    `${NEW_URL}/seguranca`,
  ]);
});

test.each([
  ['a shop', ['loja'], 60],
  ['a household', ['pessoal'], 27],
] as const)('the search of %s', (_, areas, count) => {
  const found = withinReach(MENU_GROUPS, { areas: [...areas] });
  expect(found.flatMap(({ entries }) => entries)).toHaveLength(count);
});

test('the menu drops the functions of areas that are off', () => {
  const group = (title: string, ...routes: string[]) => ({
    title,
    entries: routes.map((route) => ({ icon: 'agenda' as const, title: route, subtitle: '', route })),
  });
  const menu = [
    group('Gestão', '/despesa/nova', '/cobrancas', '/cobrar'),
    group('Loja', '/loja', '/equipe'),
    group('Clientes', '/turmas'),
  ];
  const without = (...off: WorkArea[]) =>
    filterMenu(menu, {
      areas: (['servicos', 'loja', 'pessoal'] as const).filter((area) => !off.includes(area)),
    });
  expect(without('servicos')).toEqual([group('Gestão', '/despesa/nova', '/cobrar'), menu[1]]);
  expect(without('loja')).toEqual([menu[0], menu[2]]);
  expect(menuItemArea('Loja', '/equipe')).toBe('loja');
});
