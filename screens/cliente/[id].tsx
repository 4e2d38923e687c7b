/*
 * Shows one client, found by the id in the address, as a column of parts that each get the same
 * record. The client is looked up on each render, so the screen keeps no copy of its own.
 */
import { useLocalSearchParams } from 'expo-router';

import { useActions } from '@/components/agenda/ActionsProvider';
import { ClientFigures } from '@/components/clientes/ClientFigures';
import { ClientIdentity } from '@/components/clientes/ClientIdentity';
import { ClientShortcuts } from '@/components/clientes/ClientShortcuts';
import { DeleteClient } from '@/components/clientes/DeleteClient';
import { CLIENT_PANELS } from '@/components/clientes/panels';
import { EmptyState, IconButton, Screen, SkeletonList } from '@/components/ui';
import { useData } from '@/lib/data/records/DataProvider';

export default function ClienteDetalhe() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const { clientById, ready } = useData();
  const actions = useActions();
  const client = clientById(id);

  // A client that isn't found may just not be loaded yet, so ready decides between the skeleton
  // and the empty state.
  if (!client) {
    return (
      <Screen title="Cliente" back>
        {ready ? <EmptyState icon="person-outline" title="Cliente não encontrado" /> : <SkeletonList />}
      </Screen>
    );
  }
  // The panels are keyed by their place, which holds as long as CLIENT_PANELS keeps its order
  // while the screen is open.
  return (
    <Screen
      title="Cliente"
      back
      bottomPad={40}
      right={
        <IconButton icon="create-outline" label="Editar cliente" onPress={() => actions.editClient(client)} />
      }
    >
      <ClientIdentity client={client} />
      <ClientShortcuts client={client} />
      <ClientFigures client={client} />
      {CLIENT_PANELS.map((Panel, place) => (
        <Panel key={place} client={client} />
      ))}
      <DeleteClient client={client} />
    </Screen>
  );
}
