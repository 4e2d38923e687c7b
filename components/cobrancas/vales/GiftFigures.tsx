/*
 * Shows the gift card income of the current month beside the balance still to be used. The first
 * figure comes from the money records and the second from the `cards` prop, so they needn't match:
 * a card sold in an earlier month can still add to the balance.
 */
import { useCallback } from 'react';

import { Row, Stat } from '@/components/ui';
import { balanceToUse } from '@/lib/cobrancas/vales/balance';
import type { GiftCard } from '@/lib/cobrancas/vales/records';
import type { Day } from '@/lib/format/dates';
import { monthOf } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { incomeBy } from '@/lib/negocio/dinheiro/incomeOf';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { useSums } from '@/lib/negocio/dinheiro/useSums';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function GiftFigures({ cards, today }: { cards: readonly GiftCard[]; today: Day }) {
  const { sp } = useTheme();
  const money = useMoney();
  const month = monthOf(today);
  // Keeps the same function until the month changes, so that `useSums` isn't given a new one on
  // each render.
  const income = useSums(
    useCallback((records: MoneyRecords) => incomeBy(records, month, 'gift').total, [month]),
  );
  // Null stays null instead of turning into a zero amount, so a missing sum can't be taken for a
  // month without sales.
  const sold = income === null ? null : money(income);
  const left = money(balanceToUse(cards, today));
  return (
    <Row gap={10} style={{ marginBottom: sp(14) }}>
      <Stat
        label="VENDIDO NO MÊS"
        value={sold}
        tone="green"
        accessibilityLabel={`Vendido no mês ${sold ?? ''}`}
      />
      <Stat label="SALDO A USAR" value={left} accessibilityLabel={`Saldo a usar ${left}`} />
    </Row>
  );
}
