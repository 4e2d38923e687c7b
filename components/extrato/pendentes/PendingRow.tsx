/*
 * Draws one pending entry as a row, with its direction told by icon, sign and colour. It is
 * memoised for use in lists, so it renders again only when a prop or something its hook reads
 * changes.
 */
import { memo } from 'react';

import { ListItem } from '@/components/ui';
import { withoutTheirBank } from '@/lib/extrato/conciliacao/words/theirBank';
import { fmtShort } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import type { FinTransaction } from '@/lib/pessoal/records';

type Props = {
  entry: FinTransaction;
  /** The name of its account or card. */
  source: string | undefined;
  last: boolean;
  /**
   * Takes the id, so that a list can give the same function to each row. A new function at each
   * render would make the memo useless.
   */
  onPress: (id: string) => void;
};

export const PendingRow = memo(function PendingRow({ entry, source, last, onPress }: Props) {
  const money = useMoney();
  const { id, type, date, description, category, amount } = entry;
  // Only 'receita' counts as income; any other type gets the minus. The sign is put before the
  // amount, so `amount` is expected without one.
  const isIncome = type === 'receita';
  return (
    <ListItem
      icon={isIncome ? 'arrow-down-outline' : 'arrow-up-outline'}
      area={isIncome ? 'financeiro' : 'cobrancas'}
      title={withoutTheirBank(description)}
      wrap
      subtitle={[fmtShort(date), category || 'Sem categoria', source].filter(Boolean).join(' · ')}
      right={`${isIncome ? '+' : '−'} ${money(amount)}`}
      rightTone={isIncome ? 'green' : 'default'}
      chevron={false}
      last={last}
      onPress={() => onPress(id)}
    />
  );
});
