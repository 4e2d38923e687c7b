/*
 * Shows one import batch as a list row, with its totals on the right and a mark in the title once
 * it was undone.
 */
import { ListItem } from '@/components/ui';
import { aboutBatch } from '@/lib/extrato/batchText';
import type { ImportBatch } from '@/lib/extrato/records';
import { useMoney } from '@/lib/format/useMoney';

type Props = { batch: ImportBatch; account: string | undefined; last: boolean; onPress: () => void };

export function BatchRow({ batch, account, last, onPress }: Props) {
  const money = useMoney();
  const { kind, fileName, totalIn, totalOut, undone } = batch;
  // For sales, `totalOut` holds fees and not money spent: 500 in and 20 out read as 500 with
  // "taxas" 20, elsewhere as +500 and −20.
  const isSales = kind === 'vendas';
  return (
    <ListItem
      icon={isSales ? 'card-outline' : 'document-text-outline'}
      area={undone ? 'sistema' : 'financeiro'}
      title={`${fileName || 'arquivo'}${undone ? ' (desfeita)' : ''}`}
      subtitle={aboutBatch(batch, account)}
      right={isSales ? money(totalIn) : `+${money(totalIn)}`}
      rightSub={isSales ? `taxas ${money(totalOut)}` : `−${money(totalOut)}`}
      wrap
      last={last}
      onPress={onPress}
    />
  );
}
