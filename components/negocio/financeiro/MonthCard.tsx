import { HeroCard, HeroFigure, Row } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import type { MonthStatement } from '@/lib/negocio/monthStatement';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What is left of a month, and what it is made of. */
export function MonthCard({ month }: { month: MonthStatement }) {
  const { c, sp } = useTheme();
  const money = useMoney();
  return (
    <HeroCard label="LUCRO DO MÊS" value={month.profit}>
      <Row gap={sp(16)} style={{ marginTop: sp(8) }}>
        <HeroFigure label="Receita" value={money(month.revenue)} />
        <HeroFigure label="Despesas" value={money(month.spent)} color={c.cardDanger} />
        <HeroFigure label="A receber" value={money(month.toReceive)} color={c.cardWarn} />
      </Row>
    </HeroCard>
  );
}
