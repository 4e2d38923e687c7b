/*
 * Shows one sale, picked by the route's id from the list that the sales store holds. The record
 * found goes down whole to the badges, summary, payments and actions, and its items alone to the
 * list of items. Without a match, the store's ready flag decides between a placeholder and a
 * message.
 */
import { useLocalSearchParams } from 'expo-router';

import { PaymentsPanel } from '@/components/cobrancas/Payments';
import { SaleActions } from '@/components/loja/venda/SaleActions';
import { SaleBadges } from '@/components/loja/venda/SaleBadges';
import { SaleItems } from '@/components/loja/venda/SaleItems';
import { SaleSummary } from '@/components/loja/venda/SaleSummary';
import { EmptyState, Screen, SkeletonList } from '@/components/ui';
import { fmtLong } from '@/lib/format/dates';
import { useToday } from '@/lib/format/useNow';
import { sales } from '@/lib/loja/stores';

export default function Venda() {
  const { id } = useLocalSearchParams();
  const { items, ready } = sales.use();
  const today = useToday();
  const sale = items.find((one) => one.id === id);
  // Before the store is ready, a missing sale may still arrive, so only a ready store says "não
  // encontrada".
  if (!sale) {
    return (
      <Screen title="Venda" back>
        {ready ? <EmptyState icon="receipt-outline" title="Venda não encontrada" /> : <SkeletonList />}
      </Screen>
    );
  }
  return (
    <Screen
      title={`Venda nº ${sale.number}`}
      subtitle={`${fmtLong(sale.date, today)} às ${sale.time}`}
      back
      bottomPad={32}
    >
      <SaleBadges sale={sale} />
      <SaleItems items={sale.items} />
      <SaleSummary sale={sale} />
      <PaymentsPanel of={{ kind: 'sale', record: sale }} />
      <SaleActions sale={sale} />
    </Screen>
  );
}
