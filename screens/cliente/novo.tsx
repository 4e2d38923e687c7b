import { useLocalSearchParams, useRouter } from 'expo-router';

import { ClientForm, formHeader } from '@/components/clientes/ClientForm';
import { backOr } from '@/components/home/backOr';
import { Screen, SkeletonList } from '@/components/ui';
import { useData } from '@/lib/data/DataProvider';

export default function NovoCliente() {
  const { id = '' } = useLocalSearchParams<{ id?: string }>();
  const { clientById, ready } = useData();
  const router = useRouter();
  const client = clientById(id);

  if (!ready) {
    return (
      <Screen {...formHeader(client)}>
        <SkeletonList />
      </Screen>
    );
  }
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
