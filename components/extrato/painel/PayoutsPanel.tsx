/*
 * Shows what `openPayouts` finds in the card sales as of today: payouts still expected, one row
 * each, and a single row that sums up the sales whose payout is missing. The panel vanishes when
 * there is neither.
 */
import { ListItem, Panel } from '@/components/ui';
import { openPayouts } from '@/lib/extrato/painel/payouts';
import type { CardSale } from '@/lib/extrato/records';
import { providerName } from '@/lib/extrato/vendas/providers';
import { fmtShort } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { counted } from '@/lib/format/words';

/**
 * Bounds only the expected payouts; the row for missing ones comes on top of these, so up to seven
 * rows can appear.
 */
const SHOWN = 6;

/** Money that the card machine still owes, or that came and was never imported. */
export function PayoutsPanel({ cardSales }: { cardSales: readonly CardSale[] }) {
  const money = useMoney();
  const { expected, missing } = openPayouts(cardSales, useToday());
  // Both have to be empty: missing payouts alone still bring up the panel, as they ask the person
  // to import a statement.
  if (expected.length === 0 && missing.count === 0) return null;
  // The cut keeps the order of `openPayouts`. The rows are keyed by provider and date, so each
  // such pair may occur only once in that list.
  const shown = expected.slice(0, SHOWN);
  return (
    <Panel title="Repasses da maquininha">
      {shown.map(({ provider, date, net }) => (
        <ListItem
          key={`${provider} ${date}`}
          icon="card-outline"
          area="financeiro"
          title={`${providerName(provider)} · ${fmtShort(date)}`}
          subtitle="Previsto"
          right={money(net)}
        />
      ))}
      {missing.count > 0 && (
        <ListItem
          icon="alert-circle-outline"
          area="cobrancas"
          title={`${counted(missing.count, 'venda')} sem repasse no extrato`}
          subtitle="Importe o extrato da conta que recebe da maquininha"
          right={money(missing.net)}
          wrap
        />
      )}
    </Panel>
  );
}
