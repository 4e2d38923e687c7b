/*
 * Shows today's sales with yesterday, the month and the average ticket. While `day` is null the
 * same cards and labels stay in place with null values, and a single space holds the detail line,
 * so the layout keeps its shape until the figures arrive. A day without sales is different: `day`
 * is then an object, and its total of 0 is passed on as 0.
 */
import { HeroCard, Row, Stat, T } from '@/components/ui';
import { fmtLong } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { counted } from '@/lib/format/words';
import type { SalesDay } from '@/lib/loja/useSalesDay';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What today brought in, beside yesterday and the month. */
export function DayCard({ day }: { day: SalesDay | null }) {
  const { c, sp } = useTheme();
  const money = useMoney();
  const today = useToday();
  return (
    <>
      <HeroCard label={`Vendas de hoje · ${fmtLong(today)}`} value={day && day.total}>
        <T size={13} style={{ color: c.cardMuted }}>
          {day
            ? `${counted(day.count, 'venda')} · lucro bruto ${money(day.profit)} · ontem ${money(day.yesterday)}`
            : ' '}
        </T>
      </HeroCard>
      <Row gap={10} style={{ marginBottom: sp(18) }}>
        <Stat label="Ticket médio" value={day && money(day.ticket)} />
        <Stat label="No mês" value={day && money(day.month)} tone="green" />
      </Row>
    </>
  );
}
