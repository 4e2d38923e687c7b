/*
 * Deletes a client after a question and then leaves the screen. The screen is left only once the
 * deletion has succeeded, because a failure skips the last step.
 */
import { backOr } from '@/components/home/backOr';
import { confirm, DeleteButton } from '@/components/ui';
import { useVisits } from '@/lib/clientes/useVisits';
import { useGiftPayment } from '@/lib/cobrancas/vales/useGiftPayment';
import type { Client } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';

export function DeleteClient({ client }: { client: Client }) {
  const { deleteClient } = useOperations();
  const { giveBackWith } = useGiftPayment();
  // Read while drawing, so the callback given to `deleteClient` still has these visits, whatever
  // is already deleted when it is called.
  const visits = useVisits().get(client.id) ?? [];
  const remove = async () => {
    const sure = await confirm({
      title: 'Excluir cliente?',
      message: 'Os atendimentos dele também serão apagados.',
      confirmLabel: 'Confirmar',
      danger: true,
    });
    if (!sure) return;
    await deleteClient(client.id, () => giveBackWith(visits));
    backOr('/clientes');
  };
  // A failure has been told, and the client is still here.
  return <DeleteButton label="Excluir cliente" onPress={() => void remove().catch(() => undefined)} />;
}
