/*
 * Turns the chosen counts into label requests, then into HTML that is shared as an A4 document.
 */
import { Button } from '@/components/ui';
import { labelRequests, labelsIn, type LabelCounts } from '@/lib/impressos/labelCounts';
import { labelsHtml } from '@/lib/impressos/labels';
import { shareHtml } from '@/lib/impressos/share';
import { A4 } from '@/lib/impressos/sheet';
import { products } from '@/lib/loja/stores';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useToast } from '@/lib/toast/useToast';

export function PrintLabels({ counts }: { counts: LabelCounts }) {
  const { items } = products.use();
  const { name } = useProfile().profile;
  const { show } = useToast();
  // The button's number is taken from the same requests that are printed, not from the raw counts,
  // so the two can't differ. A total of 0 disables it, 1 gives `1 etiqueta` and 3 gives `3
  // etiquetas`.
  const requests = labelRequests(counts, items);
  const total = labelsIn(requests);
  const print = () =>
    shareHtml(labelsHtml(requests, name), 'etiquetas', A4).catch(() =>
      show('Não foi possível gerar o PDF. Tente de novo.'),
    );
  return (
    <Button
      icon="print-outline"
      label={
        total > 0 ? `Gerar PDF com ${total} etiqueta${total > 1 ? 's' : ''}` : 'Escolha quantas etiquetas'
      }
      disabled={total === 0}
      onPress={print}
    />
  );
}
