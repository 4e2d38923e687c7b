import { useRouter } from 'expo-router';
import { useCallback } from 'react';
import { View } from 'react-native';

import { HeroCard, HeroFigure, Row } from '@/components/ui';
import { monthReport } from '@/lib/cobrancas/monthReport';
import type { Day } from '@/lib/format/dates';
import { dayIn, monthName, monthOf } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { expectedIn } from '@/lib/negocio/dinheiro/expectedIn';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { useSums } from '@/lib/negocio/dinheiro/useSums';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What the month has brought in, and what it may still bring. */
export function MonthHero({ today }: { today: Day }) {
  const { push } = useRouter();
  const { c, sp } = useTheme();
  const money = useMoney();
  const month = monthOf(today);
  const figures = useSums(
    useCallback(
      (records: MoneyRecords) => {
        const { received, pending, total } = monthReport([], records, month);
        const ahead = expectedIn(records, { from: today, to: dayIn(month, 31) }).total;
        return { received, pending, total, ahead };
      },
      [today, month],
    ),
  );
  const { received, pending, total, ahead } = figures ?? { received: 0, pending: 0, total: 0, ahead: 0 };

  return (
    <HeroCard
      label={`RECEBIDO EM ${monthName(month).toUpperCase()}`}
      value={received}
      to={{
        label: `Recebido no mês ${money(received)}. Abrir financeiro`,
        onPress: () => push('/financeiro'),
      }}
    >
      <View style={{ height: 1, marginVertical: sp(10), backgroundColor: c.cardMuted, opacity: 0.25 }} />
      {/* Its place is kept while the records are read: a zero would look like an answer. */}
      <Row style={{ justifyContent: 'space-between', columnGap: 12, opacity: figures ? 1 : 0 }}>
        <HeroFigure label="A receber" value={money(pending)} color={c.cardWarn} />
        <HeroFigure label="Previsto no mês" value={money(ahead)} />
        <HeroFigure label="Atendimentos" value={String(total)} />
      </Row>
    </HeroCard>
  );
}
