import { Card, CountUp, Row, Stat, T } from '@/components/ui';
import { CardGlow } from '@/components/ui/art';
import { fmtLong } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import type { SalesDay } from '@/lib/loja/useSalesDay';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What today brought in, beside yesterday and the month. */
export function DayCard({ day }: { day: SalesDay }) {
  const { c, sp } = useTheme();
  const money = useMoney();
  const { today, total, count, profit, yesterday, ticket, month } = day;
  const muted = { color: c.cardMuted };
  return (
    <>
      <Card style={{ overflow: 'hidden', borderRadius: 24, padding: sp(20), backgroundColor: c.isDarkCard }}>
        <CardGlow />
        <T size={13} weight="600" style={muted}>{`Vendas de hoje · ${fmtLong(today)}`}</T>
        <CountUp
          value={total}
          format={money}
          size={36}
          weight="800"
          style={{ marginVertical: 4, color: c.cardText, letterSpacing: -0.8 }}
        />
        <T size={13} style={muted}>
          {`${count} ${count === 1 ? 'venda' : 'vendas'} · lucro bruto ${money(profit)} · ontem ${money(yesterday)}`}
        </T>
      </Card>
      <Row gap={10} style={{ marginBottom: sp(18) }}>
        <Stat label="Ticket médio" value={money(ticket)} />
        <Stat label="No mês" value={money(month)} tone="green" />
      </Row>
    </>
  );
}
