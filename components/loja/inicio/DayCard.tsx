import { HeroCard, Row, Stat, T } from '@/components/ui';
import { fmtLong } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import type { SalesDay } from '@/lib/loja/useSalesDay';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What today brought in, beside yesterday and the month. */
export function DayCard({ day }: { day: SalesDay }) {
  const { c, sp } = useTheme();
  const money = useMoney();
  const { today, total, count, profit, yesterday, ticket, month } = day;
  return (
    <>
      <HeroCard label={`Vendas de hoje · ${fmtLong(today)}`} value={total}>
        <T size={13} style={{ color: c.cardMuted }}>
          {`${counted(count, 'venda')} · lucro bruto ${money(profit)} · ontem ${money(yesterday)}`}
        </T>
      </HeroCard>
      <Row gap={10} style={{ marginBottom: sp(18) }}>
        <Stat label="Ticket médio" value={money(ticket)} />
        <Stat label="No mês" value={money(month)} tone="green" />
      </Row>
    </>
  );
}
