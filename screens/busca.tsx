/*
 * Runs one query against two sources: the person's records and the menu of functions. A falsy
 * result from the record search stands for a query that is still too short, and then the hint
 * shows instead of results, while the functions are listed either way.
 */
import { useMemo, useState } from 'react';

import { Functions } from '@/components/home/busca/Functions';
import { Results } from '@/components/home/busca/Results';
import { EmptyState, Screen, SearchField, SkeletonList, T } from '@/components/ui';
import { useData } from '@/lib/data/records/DataProvider';
import { withinReach } from '@/lib/home/menu';
import { SAFETY_ENTRIES, TAB_GROUP } from '@/lib/home/menuExtras';
import { MENU_GROUPS } from '@/lib/home/menuGroups';
import { createSearch, searchMenu } from '@/lib/home/searchRecords';
import { expenses } from '@/lib/negocio/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

const ALL = [...MENU_GROUPS, TAB_GROUP, { title: 'Privacidade e segurança', entries: SAFETY_ENTRIES }];

/** Clients, visits and expenses, by a word of theirs, and the functions of the app. */
export default function Busca() {
  const { clients, appointments, clientById, ready } = useData();
  const { items } = expenses.use();
  const [query, setQuery] = useState('');
  // createSearch is passed, not called, so React runs it once and keeps the same search for as
  // long as the screen lives. A new one on each render would make the memo below useless.
  const [search] = useState(createSearch);
  const found = useMemo(
    () => search(query, { clients, appointments, expenses: items, clientById }),
    [search, query, clients, appointments, items, clientById],
  );

  const { prefs } = useTheme();
  const functions = useMemo(() => searchMenu(query, withinReach(ALL, prefs)), [query, prefs]);
  // Needs found as well, so a query that is too short doesn't count as empty. One matching
  // function is enough to keep the message away.
  const isEmpty = functions.length === 0 && found && Object.values(found).every(({ length }) => length === 0);

  return (
    <Screen title="Buscar" back bottomPad={32}>
      <SearchField
        label="O que você procura?"
        placeholder="Nome, telefone, serviço, status…"
        autoFocus
        returnKeyType="search"
        onSearch={setQuery}
      />
      {!found && <T tone="muted">Digite pelo menos 2 letras.</T>}
      {found && !ready && <SkeletonList />}
      {found && ready && <Results {...found} />}
      <Functions entries={functions} />
      {ready && isEmpty && (
        <EmptyState art="clientes" title="Nada encontrado" text={`Nenhum resultado para “${query}”.`} />
      )}
    </Screen>
  );
}
