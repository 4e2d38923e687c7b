import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';

import { ClientForm, formHeader } from '@/components/clientes/ClientForm';
import { backOr } from '@/components/home/backOr';
import { Screen, SkeletonList } from '@/components/ui';
import { useData } from '@/lib/data/records/DataProvider';

export default function NovoCliente() {
  if (useData().ready) return <Opened />;
  return (
    <Screen {...formHeader()}>
      <SkeletonList />
    </Screen>
  );
}

function Opened() {
  const { id = '' } = useLocalSearchParams<{ id?: string }>();
  const { clientById } = useData();
  const router = useRouter();
  // Another device may delete the client while the form is open.
  const [client] = useState(() => clientById(id));
  return (
    <ClientForm
      inline
      visible
      client={client}
      onClose={() => backOr('/clientes')}
      onSaved={(saved) => {
        // Going back from a new client's page leads to where the form was opened.
        if (!client) router.replace(`/cliente/${saved.id}`);
        return !client;
      }}
    />
  );
}
