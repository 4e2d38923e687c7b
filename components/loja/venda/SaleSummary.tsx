/*
 * Sums up one sale in a panel: its amounts, the gross profit, and the client and seller tied to
 * it. The amounts are read from the sale itself, while cost and profit are worked out anew from
 * its items and discount. Names come from the clients and the team by id, and touching the client
 * opens their page.
 */
import { useRouter } from 'expo-router';

import { ListItem, Panel, TotalLine } from '@/components/ui';
import { useData } from '@/lib/data/records/DataProvider';
import { useMoney } from '@/lib/format/useMoney';
import { cartTotals } from '@/lib/loja/cart';
import type { Sale } from '@/lib/loja/records';
import { team } from '@/lib/loja/stores';

export function SaleSummary({ sale }: { sale: Sale }) {
  const money = useMoney();
  const { push } = useRouter();
  const { clientById } = useData();
  const { items: members } = team.use();
  const { items, subtotal, discount, total, method, received, change, clientId, memberId } = sale;
  const { cost, profit } = cartTotals(items, discount);
  // An empty id, or one that finds nobody, leaves out the client's line; the seller's line goes
  // the same way.
  const client = clientId ? clientById(clientId) : undefined;
  const seller = members.find(({ id }) => id === memberId);
  // The cash line needs the method "dinheiro" and an amount other than zero, and a missing change
  // counts as 0. A profit of exactly 0 is still drawn in green.
  return (
    <Panel title="Resumo">
      <TotalLine label="Subtotal" value={money(subtotal)} />
      {discount !== 0 && <TotalLine label="Desconto" value={`− ${money(discount)}`} />}
      <TotalLine large label="Total" value={money(total)} />
      {method === 'dinheiro' && !!received && (
        <TotalLine label="Recebido / troco" value={`${money(received)} / ${money(change ?? 0)}`} />
      )}
      <ListItem
        title="Lucro bruto"
        subtitle={`Custo ${money(cost)}`}
        right={money(profit)}
        rightTone={profit >= 0 ? 'green' : 'danger'}
      />
      {client && (
        <ListItem
          title="Cliente"
          right={client.name}
          onPress={() => push({ pathname: '/cliente/[id]', params: { id: client.id } })}
        />
      )}
      {seller && <ListItem title="Vendedor" right={seller.name} />}
    </Panel>
  );
}
