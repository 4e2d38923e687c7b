import { useRouter } from 'expo-router';

import { ListItem, Panel, TotalLine } from '@/components/ui';
import { useData } from '@/lib/data/records/DataProvider';
import { brl } from '@/lib/format/money';
import { cartTotals } from '@/lib/loja/cart';
import type { Sale } from '@/lib/loja/records';
import { team } from '@/lib/loja/stores';

export function SaleSummary({ sale }: { sale: Sale }) {
  const { push } = useRouter();
  const { clientById } = useData();
  const { items: members } = team.use();
  const { items, subtotal, discount, total, method, received, change, clientId, memberId } = sale;
  const { cost, profit } = cartTotals(items, discount);
  const client = clientId ? clientById(clientId) : undefined;
  const seller = members.find(({ id }) => id === memberId);
  return (
    <Panel title="Resumo">
      <TotalLine label="Subtotal" value={brl(subtotal)} />
      {discount !== 0 && <TotalLine label="Desconto" value={`− ${brl(discount)}`} />}
      <TotalLine large label="Total" value={brl(total)} />
      {method === 'dinheiro' && !!received && (
        <TotalLine label="Recebido / troco" value={`${brl(received)} / ${brl(change ?? 0)}`} />
      )}
      <ListItem
        title="Lucro bruto"
        subtitle={`Custo ${brl(cost)}`}
        right={brl(profit)}
        rightTone={profit >= 0 ? 'green' : 'danger'}
        last={!client && !seller}
      />
      {client && (
        <ListItem
          title="Cliente"
          right={client.name}
          last={!seller}
          onPress={() => push({ pathname: '/cliente/[id]', params: { id: client.id } })}
        />
      )}
      {seller && <ListItem title="Vendedor" right={seller.name} last />}
    </Panel>
  );
}
