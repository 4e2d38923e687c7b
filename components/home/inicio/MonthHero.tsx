/*
 * Shows the month's received total as the main figure, with three smaller ones beneath it. One
 * callback given to useSums joins the results of monthReport and expectedIn, so all four figures
 * come from the same records. A press on the main part opens the finances.
 */
import { useRouter } from 'expo-router';
import { useCallback } from 'react';
import { View } from 'react-native';

import { HeroCard, HeroFigure, Row } from '@/components/ui';
import type { Day } from '@/lib/format/dates';
import { dayIn, monthName, monthOf } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { expectedIn } from '@/lib/negocio/dinheiro/expectedIn';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { useSums } from '@/lib/negocio/dinheiro/useSums';
import { monthReport } from '@/lib/negocio/relatorios/monthReport';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What the month has brought in, and what it may still bring. */
export function MonthHero({ today }: { today: Day }) {
  const { push } = useRouter();
  const { c, sp } = useTheme();
  const money = useMoney();
  const month = monthOf(today);
  // The callback depends on today as well as the month, because the expected amount starts from
  // today and shifts with each day.
  const figures = useSums(
    useCallback(
      (records: MoneyRecords) => {
        const { received, pending, total } = monthReport([], records, month);
        // Days of the month that have already passed are outside this range, unlike in the report
        // above, which takes the whole month.
        const ahead = expectedIn(records, { from: today, to: dayIn(month, 31) }).total;
        return { received, pending, total, ahead };
      },
      [today, month],
    ),
  );

  // While useSums has no result, the figures receive that empty value instead of a formatted
  // amount, and the spoken label drops its sum. The layout and the link are there from the start.
  return (
    <HeroCard
      label={`RECEBIDO EM ${monthName(month).toUpperCase()}`}
      value={figures && figures.received}
      to={{
        label: figures ? `Recebido no mês ${money(figures.received)}. Abrir financeiro` : 'Abrir financeiro',
        onPress: () => push('/financeiro'),
      }}
    >
      <View style={{ height: 1, marginVertical: sp(10), backgroundColor: c.cardMuted, opacity: 0.25 }} />
      <Row style={{ justifyContent: 'space-between', columnGap: 12 }}>
        <HeroFigure label="A receber" value={figures && money(figures.pending)} color={c.cardWarn} />
        <HeroFigure label="Previsto no mês" value={figures && money(figures.ahead)} />
        <HeroFigure label="Atendimentos" value={figures && String(figures.total)} />
      </Row>
    </HeroCard>
  );
}
