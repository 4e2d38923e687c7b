import { HeroCard, HeroFigure, Row } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import type { MonthStatement } from '@/lib/negocio/monthStatement';
import { useTheme } from '@/lib/theme/ThemeProvider';

const NOTHING_YET = { profit: 0, revenue: 0, spent: 0, toReceive: 0 };

/** What is left of a month, and what it is made of. */
export function MonthCard({ month }: { month: MonthStatement | null }) {
  const { c, sp } = useTheme();
  const money = useMoney();
  const { profit, revenue, spent, toReceive } = month ?? NOTHING_YET;
  return (
    <HeroCard label="LUCRO DO MÊS" value={profit}>
      <Row gap={sp(16)} style={{ marginTop: sp(8) }}>
        <HeroFigure label="Receita" value={money(revenue)} />
        <HeroFigure label="Despesas" value={money(spent)} color={c.cardDanger} />
        <HeroFigure label="A receber" value={money(toReceive)} color={c.cardWarn} />
      </Row>
    </HeroCard>
  );
}
