/*
 * Lists the clients, narrowed by what is typed in the search field. The records come from useData
 * and are filtered in memory, and each row is given its return info and today's date. The skeleton
 * goes by ready, while the count in the subtitle waits for isKnown.
 */
import { useRouter } from 'expo-router';
import { useMemo, useState } from 'react';

import { useActions } from '@/components/agenda/ActionsProvider';
import { ClientRow } from '@/components/clientes/ClientRow';
import { NoClients } from '@/components/clientes/NoClients';
import { Button, EmptyState, Fab, Screen, ScreenTip, SearchField, SkeletonList } from '@/components/ui';
import { indexClients } from '@/lib/clientes/clientSearch';
import { useReturnOf } from '@/lib/clientes/useClientReturn';
import { useData } from '@/lib/data/records/DataProvider';
import { useIsWhole } from '@/lib/data/sync/syncState';
import { searchIndex } from '@/lib/format/searchIndex';
import { useToday } from '@/lib/format/useNow';
import { counted } from '@/lib/format/words';

/**
 * The two messages about emptiness can't meet: NoClients needs an empty list, "Nada encontrado" a
 * filled one without a match. With 40 clients and no hit, only the second appears.
 */
export default function Clientes() {
  const router = useRouter();
  const actions = useActions();
  const { clients, ready, refresh } = useData();
  const isKnown = useIsWhole(ready);
  const returnOf = useReturnOf();
  const [query, setQuery] = useState('');
  // An empty query gives back the clients array itself, in its own order and without a search.
  const found = useMemo(
    () => (query ? searchIndex(clients, indexClients(clients), query) : clients),
    [clients, query],
  );
  const day = useToday();

  return (
    <Screen
      title="Clientes"
      subtitle={isKnown ? `${counted(clients.length, 'cadastrado')}` : ' '}
      right={
        <Button
          small
          stacked
          variant="secondary"
          icon="people-outline"
          label="Importar do celular"
          onPress={() => router.push('/contatos')}
        />
      }
      onRefresh={refresh}
      fab={
        clients.length > 0 && <Fab icon="person-add" label="Cliente" onPress={() => actions.newClient()} />
      }
      list={{
        data: found,
        // While someone types, other names in the same rows are drawn much faster than new rows.
        keyOf: (_, place) => String(place),
        // As rows are keyed by place, a row passes from one client to another when the results
        // change. State kept inside ClientRow would pass along with it, so what it shows has to
        // come from its props.
        render: (client) => <ClientRow info={returnOf(client)} today={day} />,
      }}
    >
      <ScreenTip id="clientes" />
      <SearchField placeholder="Nome, telefone ou serviço" onSearch={setQuery} />
      {!ready && <SkeletonList n={6} />}
      {ready && clients.length === 0 && <NoClients />}
      {clients.length > 0 && found.length === 0 && (
        <EmptyState art="clientes" title="Nada encontrado" text={`Nenhum cliente com “${query}”.`} />
      )}
    </Screen>
  );
}
