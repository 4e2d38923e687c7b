/*
 * Shows a month's profit with revenue, expenses and open amounts beneath. Until the statement is
 * there, `month` is null and that null is passed on to each figure, so a missing value stays
 * distinct from a real zero.
 */
import { HeroCard, HeroFigure, Row } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import type { MonthStatement } from '@/lib/negocio/monthStatement';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What is left of a month, and what it is made of. */
export function MonthCard({ month }: { month: MonthStatement | null }) {
  const { c, sp } = useTheme();
  const money = useMoney();
  return (
    <HeroCard label="LUCRO DO MÊS" value={month && month.profit}>
      <Row gap={sp(16)} style={{ marginTop: sp(8) }}>
        <HeroFigure label="Receita" value={month && money(month.revenue)} />
        <HeroFigure label="Despesas" value={month && money(month.spent)} color={c.cardDanger} />
        <HeroFigure label="A receber" value={month && money(month.toReceive)} color={c.cardWarn} />
      </Row>
    </HeroCard>
  );
}
