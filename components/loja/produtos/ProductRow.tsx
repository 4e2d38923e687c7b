/*
 * Draws one product as a row with its stock, margin and price, and opens its page on a tap. Stock
 * comes from the shop's provider and the supplier from its own store, while `isLow` decides
 * whether the row is drawn as a warning.
 */
import { useRouter } from 'expo-router';

import { ListItem } from '@/components/ui';
import { numStr } from '@/lib/format/numbers';
import { useMoney } from '@/lib/format/useMoney';
import { useLoja } from '@/lib/loja/LojaProvider';
import { margin } from '@/lib/loja/prices';
import type { Product } from '@/lib/loja/records';
import { isLow } from '@/lib/loja/stock';
import { suppliers } from '@/lib/loja/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function ProductRow({ product, last }: { product: Product; last: boolean }) {
  const { push } = useRouter();
  const { stock } = useLoja();
  const { items } = suppliers.use();
  const { c } = useTheme();
  const money = useMoney();
  const { id, name, unit, price, cost, category, supplierId } = product;
  const quantity = stock.get(id) ?? 0;
  const low = isLow(product, stock);
  // Stays undefined when the product has no supplier or the supplier is not found; the filter on
  // `about` then drops that part.
  const supplier = items.find((other) => other.id === supplierId);
  const about = [
    `${numStr(quantity)} ${unit} em estoque`,
    `margem ${numStr(margin(price, cost).pct)}%`,
    supplier?.name,
  ];
  // Low stock takes the place of the category under the price, and is put into the spoken label
  // too, as colour and icon say nothing to a screen reader.
  return (
    <ListItem
      icon={low ? 'alert-circle-outline' : 'cube-outline'}
      iconColor={low ? c.warn : undefined}
      title={name}
      subtitle={about.filter(Boolean).join(' · ')}
      right={money(price)}
      rightSub={low ? 'repor' : (category ?? undefined)}
      rightTone={low ? 'warn' : undefined}
      wrap
      accessibilityLabel={low ? `${name}, estoque baixo` : undefined}
      last={last}
      onPress={() => push({ pathname: '/produto/[id]', params: { id } })}
    />
  );
}
