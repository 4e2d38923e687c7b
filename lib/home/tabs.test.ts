/*
 * Checks which tabs the bar shows for an open route when services and shop are both in use and
 * services is the active one.
 */
import { DEFAULT_PREFS } from '@/lib/theme/prefs';

import { currentTab, tabsShown } from './tabs';

const names = (segments: string[], workspace: 'servicos' | 'loja') =>
  tabsShown(currentTab(segments), { ...DEFAULT_PREFS, areas: ['servicos', 'loja'], workspace }).map(
    (spec) => spec.name,
  );

// `vender` belongs to `loja` and wins over the active `servicos`. `mais` and `tudo` have no single
// area, so there the workspace decides.
test.each([
  ['the tab that is open decides', ['(tabs)', 'vender'], ['loja', 'vender', 'produtos', 'caixa', 'mais']],
  [
    'a tab of every area keeps the active one',
    ['(tabs)', 'mais'],
    ['index', 'agenda', 'financeiro', 'clientes', 'mais'],
  ],
  [
    'so does the tab without a place in the bar',
    ['(tabs)', 'tudo'],
    ['index', 'agenda', 'financeiro', 'clientes', 'mais'],
  ],
  ['the start address is the first tab', ['(tabs)'], ['index', 'agenda', 'financeiro', 'clientes', 'mais']],
])('%s', (_, segments, shown) => expect(names(segments, 'servicos')).toEqual(shown));
