/*
 * Makes the PDF receipt of a sale and shares it, after turning the ids kept in the sale into the
 * names to print.
 */
import { Button } from '@/components/ui';
import { useData } from '@/lib/data/records/DataProvider';
import { shareSaleReceipt } from '@/lib/impressos/shareReceipts';
import type { Sale } from '@/lib/loja/records';
import { team } from '@/lib/loja/stores';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useToast } from '@/lib/toast/useToast';

export function SaleReceiptButton({ sale, pix }: { sale: Sale; pix: string | null }) {
  const { clientById } = useData();
  const { profile } = useProfile();
  const { items: members } = team.use();
  const { show } = useToast();

  // An id that finds no client or seller gives undefined, and the receipt is still asked for. A
  // failure ends in a toast instead of an unhandled rejection.
  const print = () =>
    shareSaleReceipt(sale, {
      store: profile.name,
      client: sale.clientId && clientById(sale.clientId)?.name,
      seller: members.find(({ id }) => id === sale.memberId)?.name,
      pix,
    }).catch(() => show('Não foi possível gerar o comprovante.'));
  return (
    <Button variant="secondary" icon="document-text-outline" label="Comprovante (PDF)" onPress={print} />
  );
}
