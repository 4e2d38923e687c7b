import { useMemo, useState } from 'react';

import { Results } from '@/components/home/busca/Results';
import { EmptyState, Screen, SearchField, SkeletonList, T } from '@/components/ui';
import { useData } from '@/lib/data/records/DataProvider';
import { createSearch } from '@/lib/home/searchRecords';
import { expenses } from '@/lib/negocio/stores';

/** Clients, visits and expenses, by a word of theirs. All of them belong to the services. */
export default function Busca() {
  const { clients, appointments, clientById, ready } = useData();
  const { items } = expenses.use();
  const [query, setQuery] = useState('');
  const [search] = useState(createSearch);
  const found = useMemo(
    () => search(query, { clients, appointments, expenses: items, clientById }),
    [search, query, clients, appointments, items, clientById],
  );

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
      {found && ready && Object.values(found).every(({ length }) => length === 0) && (
        <EmptyState art="clientes" title="Nada encontrado" text={`Nenhum resultado para “${query}”.`} />
      )}
    </Screen>
  );
}
