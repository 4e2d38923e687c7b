/*
 * Lists what one client bought in the shop, each row opening its sale. `boughtBy` picks the sales,
 * `usePaged` cuts them, and the title counts them all.
 */
import { useCallback } from 'react';

import { useOpenSale } from '@/components/loja/useOpenSale';
import { ListItem, Panel, ShowMore, usePaged } from '@/components/ui';
import { boughtBy } from '@/lib/clientes/boughtBy';
import type { Client } from '@/lib/data/records';
import { fmtBR } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { METHOD_LABEL } from '@/lib/loja/records';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { soldMoney } from '@/lib/negocio/dinheiro/soldMoney';
import { useSums } from '@/lib/negocio/dinheiro/useSums';

/** What the client has bought in the shop: the figures above count it too. */
export function SalesPanel({ client }: { client: Client }) {
  // No result yet and no sales look the same here: both become an empty list, and the panel is not
  // drawn.
  const bought = useSums(useCallback((records: MoneyRecords) => boughtBy(records, client.id), [client.id]));
  const sales = bought ?? [];
  const { shown, rest } = usePaged(sales);
  const open = useOpenSale();
  const money = useMoney();
  if (sales.length === 0) return null;
  return (
    <Panel title={`Compras na loja (${sales.length})`}>
      {shown.map((sale, place) => {
        // The amount on the right is what is still due, or what was received once nothing is. With
        // 30 due and 20 received the row shows 30 as pending and adds the 20 paid below; with 0
        // due and 50 received it shows 50 as paid.
        const { due, received } = soldMoney(sale);
        const when = `${fmtBR(sale.date)} · ${METHOD_LABEL[sale.method]}`;
        return (
          <ListItem
            key={sale.id}
            title={`Venda nº ${sale.number}`}
            subtitle={due > 0 && received > 0 ? `${when} · pago ${money(received)}` : when}
            wrap
            right={money(due || received)}
            rightSub={due > 0 ? 'Pendente' : 'Pago'}
            rightTone={due > 0 ? 'warn' : 'green'}
            last={place === shown.length - 1}
            onPress={() => open(sale.id)}
          />
        );
      })}
      <ShowMore {...rest} noun="vendas" />
    </Panel>
  );
}
