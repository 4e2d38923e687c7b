/*
 * Confirms the sale just made, with its number and total, and gives a way to open it.
 */
import { View } from 'react-native';

import { Button, T } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import type { Sale } from '@/lib/loja/records';
import { sales } from '@/lib/loja/stores';

import { useOpenSale } from '../useOpenSale';

/** The last sale, until the next customer's first product: a toast would lie over the products. */
export function SoldBar({ sale: { id, number, total } }: { sale: Sale }) {
  const money = useMoney();
  const openSale = useOpenSale();
  // The sale handed in is a copy from the moment of selling, so cancelling is looked up by id in
  // the store, and the text follows it. A sale not found there reads "registrada".
  const isCanceled = sales.use().items.some((sale) => sale.id === id && sale.canceled);
  return (
    <View role="alert" style={{ flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 52 }}>
      <T size={15} weight="600" style={{ flex: 1 }}>
        {`Venda nº ${number} ${isCanceled ? 'cancelada' : 'registrada'} · ${money(total)}`}
      </T>
      <Button small variant="secondary" label="Comprovante" onPress={() => openSale(id)} />
    </View>
  );
}
