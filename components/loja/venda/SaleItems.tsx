/*
 * Lists the lines of a sale with quantity, unit price and line total, or draws nothing when there
 * are none.
 */
import { ListItem, Panel } from '@/components/ui';
import { roundCents } from '@/lib/format/money';
import { numStr } from '@/lib/format/numbers';
import { useMoney } from '@/lib/format/useMoney';
import type { SaleItem } from '@/lib/loja/records';

/** A Pix that was asked for by its amount alone has none. */
export function SaleItems({ items }: { items: SaleItem[] }) {
  const money = useMoney();
  if (items.length === 0) return null;
  // The place serves as key, since two lines may share a name. The product is rounded because 3 ×
  // 0.1 gives 0.30000000000000004 in floating point.
  return (
    <Panel title="Itens">
      {items.map(({ name, qty, price }, place) => (
        <ListItem
          key={place}
          title={name}
          subtitle={`${numStr(qty)} × ${money(price)}`}
          right={money(roundCents(qty * price))}
        />
      ))}
    </Panel>
  );
}
