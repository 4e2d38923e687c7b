import { View } from 'react-native';

import { HeroCard, Row, T } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import type { MonthStatement } from '@/lib/negocio/monthStatement';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What is left of a month, and what it is made of. */
export function MonthCard({ month }: { month: MonthStatement }) {
  const { c, sp } = useTheme();
  return (
    <HeroCard label="LUCRO DO MÊS" value={month.profit}>
      <Row gap={sp(16)} style={{ marginTop: sp(8) }}>
        <Figure label="Receita" value={month.revenue} color={c.cardText} />
        <Figure label="Despesas" value={month.spent} color={c.cardDanger} />
        <Figure label="A receber" value={month.toReceive} color={c.cardWarn} />
      </Row>
    </HeroCard>
  );
}

function Figure({ label, value, color }: { label: string; value: number; color: string }) {
  const { c } = useTheme();
  const money = useMoney();
  return (
    <View>
      <T size={12} style={{ color: c.cardMuted }}>
        {label}
      </T>
      <T size={15} weight="700" style={{ color }}>
        {money(value)}
      </T>
    </View>
  );
}
