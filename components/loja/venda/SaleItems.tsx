import { ListItem, Panel } from '@/components/ui';
import { brl, roundCents } from '@/lib/format/money';
import type { SaleItem } from '@/lib/loja/records';

/** A Pix that was asked for by its amount alone has none. */
export function SaleItems({ items }: { items: SaleItem[] }) {
  if (items.length === 0) return null;
  return (
    <Panel title="Itens">
      {items.map(({ name, qty, price }, place) => (
        <ListItem
          key={place}
          title={name}
          subtitle={`${qty} × ${brl(price)}`}
          right={brl(roundCents(qty * price))}
          last={place === items.length - 1}
        />
      ))}
    </Panel>
  );
}
