/*
 * Asks which card an invoice belongs to, from the cards offered by `target`, and can create a
 * fitting one. The choice is kept by `target`, not here.
 */
import { Button, ChoiceField, Panel, T } from '@/components/ui';
import { invoiceCard } from '@/lib/extrato/invoiceCard';
import type { Day } from '@/lib/format/dates';
import { dayOfMonth } from '@/lib/format/months';
import { cards } from '@/lib/pessoal/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import type { Target } from './useTarget';

type Props = { bank: string | null; due?: Day | null; target: Target };

/** Asks whose invoice it is, where that can't be known. */
export function InvoicePanel({ bank, due, target }: Props) {
  const { save } = cards.use();
  const { show } = useToast();
  const { sp } = useTheme();
  const { options, id, choose } = target;
  // Worked out at each render, as the button shows its name before it exists. An unknown due date
  // is passed as undefined, a known one as its day of the month.
  const card = invoiceCard(bank, due ? dayOfMonth(due) : undefined);
  const create = () => {
    // Saving comes first because `choose` needs the id of the saved card; so the new card is
    // selected at once.
    choose(save(card).id);
    show(`${card.name} criada com o saldo do extrato.`);
  };
  return (
    <Panel title="De qual cartão é esta fatura?">
      {options.length > 0 ? (
        <ChoiceField label="Cartão da fatura" options={options} value={id} onChange={choose} />
      ) : (
        <T style={{ marginBottom: sp(12) }}>As compras entram num cartão, e não na conta.</T>
      )}
      <Button icon="add" variant="secondary" label={`Criar ${card.name}`} onPress={create} />
    </Panel>
  );
}
