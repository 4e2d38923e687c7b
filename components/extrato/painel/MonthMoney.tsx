/*
 * Shows one month as four figures and then as two rows, business against household. Income,
 * expense and the results come from `useUnifiedMonth`, while the fees are summed apart from the
 * entries the parent hands in. Both are asked for the same `month`, so the figures belong
 * together.
 */
import { useMemo } from 'react';

import { resultTone } from '@/components/pessoal/relatorio/MonthPanels';
import { ListItem, Panel, Row, Stat } from '@/components/ui';
import { feesPaid } from '@/lib/extrato/conciliacao/words/reconStatus';
import type { Month } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import type { FinTransaction } from '@/lib/pessoal/records';
import { useUnifiedMonth } from '@/lib/pessoal/useMonths';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What came in and went out in a month, of the business and of the household. */
export function MonthMoney({ month, entries }: { month: Month; entries: readonly FinTransaction[] }) {
  const money = useMoney();
  const { sp } = useTheme();
  const figures = useUnifiedMonth(month);
  // The entries are gone through again only when they or the month change. This hook has to come
  // before the return below, or the number of hooks would differ between renders with and without
  // figures.
  const fees = useMemo(() => feesPaid(entries, month), [entries, month]);
  if (!figures) return null;

  // The two results are taken out by name because each is used for both an amount and its tone;
  // `of` holds the remaining figures.
  const { bizProfit, personalNet, ...of } = figures;
  // Both rows word their subtitle through this, so business and household always read alike.
  const inAndOut = (income: number, expense: number) =>
    `Entradas ${money(income)} · saídas ${money(expense)}`;
  return (
    <>
      <Row gap={10} style={{ marginBottom: sp(14) }}>
        <Stat label="Entradas" value={money(of.income)} tone="green" />
        <Stat label="Saídas" value={money(of.expense)} />
        <Stat label="Lucro do negócio" value={money(bizProfit)} tone={resultTone(bizProfit)} />
        <Stat label="Taxas pagas" value={money(fees)} />
      </Row>
      <Panel title="Negócio × pessoal">
        <ListItem
          icon="briefcase-outline"
          area="financeiro"
          title="Negócio"
          subtitle={inAndOut(of.bizIn, of.bizOut)}
          right={money(bizProfit)}
          rightTone={resultTone(bizProfit)}
          wrap
        />
        <ListItem
          icon="home-outline"
          area="financeiro"
          title="Pessoal"
          subtitle={inAndOut(of.personalIncome, of.personalExpense)}
          right={money(personalNet)}
          rightTone={resultTone(personalNet)}
          wrap
        />
      </Panel>
    </>
  );
}
