import { backOr } from '@/components/home/backOr';
import { confirm, DeleteButton } from '@/components/ui';
import type { Client } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';

export function DeleteClient({ client }: { client: Client }) {
  const { deleteClient } = useOperations();
  const remove = async () => {
    const sure = await confirm({
      title: 'Excluir cliente?',
      message: 'Os atendimentos dele também serão apagados.',
      confirmLabel: 'Confirmar',
      danger: true,
    });
    if (!sure) return;
    await deleteClient(client.id);
    backOr('/clientes');
  };
  // A failure has been told, and the client is still here.
  return <DeleteButton label="Excluir cliente" onPress={() => void remove().catch(() => undefined)} />;
}
