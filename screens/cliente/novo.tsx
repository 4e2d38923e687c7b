import { useLocalSearchParams, useRouter } from 'expo-router';

import { ClientForm, formTitle } from '@/components/clientes/ClientForm';
import { backOr } from '@/components/home/backOr';
import { Screen, SkeletonList } from '@/components/ui';
import { useData } from '@/lib/data/DataProvider';

export default function NovoCliente() {
  const { id = '' } = useLocalSearchParams<{ id?: string }>();
  const { clientById, ready } = useData();
  const router = useRouter();
  const client = clientById(id);

  return (
    <Screen title={formTitle(client)} subtitle="Só nome e WhatsApp são obrigatórios" back bottomPad={40}>
      {ready ? (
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
      ) : (
        <SkeletonList />
      )}
    </Screen>
  );
}
