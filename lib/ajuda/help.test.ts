/*
 * Tests the help search with the real texts and a small sample, then holds the help texts against
 * the app itself: their links against the screen files, and their menu paths against the menu
 * titles.
 */
import { existsSync } from 'node:fs';
import { join } from 'node:path';

import { extraEntries } from '@/lib/home/menuExtras';
import { MENU_GROUPS } from '@/lib/home/menuGroups';

import { HELP, searchHelp } from './help';

const items = HELP.flatMap((section) => section.items);

test('accents and capitals make no difference', () => {
  const found = searchHelp('pix');
  expect(found.length).toBeGreaterThan(1);
  expect(searchHelp('PÍX')).toEqual(found);
  expect(searchHelp('orcamento')).toEqual(searchHelp('orçamento'));
});

test('a question stays when it holds every word; the title of its section counts', () => {
  const sections = [
    {
      id: 'loja',
      title: 'Loja',
      items: [
        { q: 'Caixa', a: 'abrir' },
        { q: 'Estoque', a: 'contar' },
      ],
    },
    { id: 'casa', title: 'Casa', items: [{ q: 'Contas', a: 'pagar' }] },
  ];
  const find = (query: string) => searchHelp(query, sections).flatMap((one) => one.items.map(({ q }) => q));
  expect(find('loja')).toEqual(['Caixa', 'Estoque']);
  // One word is in the answer and the other in the question; neither their order nor the field
  // matters.
  expect(find('abrir caixa')).toEqual(['Caixa']);
  expect(find('abrir contar')).toEqual([]);
  // Both words are single letters and are dropped, which leaves an empty query, and that returns
  // all three questions.
  expect(find('a b')).toHaveLength(3);
});

test('every button leads to a screen', () => {
  const screens = join(__dirname, '../../screens');
  // Tries four paths for each link: directly or under the tabs folder, as a file or as the index
  // of a folder.
  const isThere = (href: string) =>
    ['', '/(tabs)'].some((folder) =>
      ['.tsx', '/index.tsx'].some((end) => existsSync(join(screens, folder, href + end))),
    );
  expect(items.filter(({ href }) => href && !isThere(href))).toEqual([]);
});

test('every way through the menu has the names that the menu has', () => {
  const titles = [...MENU_GROUPS.flatMap(({ entries }) => entries), ...extraEntries({}, false)].map(
    ({ title }) => title,
  );
  // The piece before the first marker is no menu path, so it is cut off; each later piece has to
  // begin with a title.
  const ways = items.flatMap(({ a }) => a.split(/Mais › |busque por “/).slice(1));
  // Without this, a new wording of the markers would leave no paths and the next check would pass
  // on an empty list.
  expect(ways.length).toBeGreaterThan(20);
  expect(ways.filter((way) => !titles.some((title) => way.startsWith(title)))).toEqual([]);
});
