import { useRouter } from 'expo-router';
import { useMemo } from 'react';
import { View } from 'react-native';

import { HeroCard, HeroFigure, Row } from '@/components/ui';
import { isActive } from '@/lib/agenda/isActive';
import { fromDay } from '@/lib/agenda/onDay';
import { monthReport } from '@/lib/cobrancas/monthReport';
import { useExtraReceived } from '@/lib/cobrancas/useExtraReceived';
import { useData } from '@/lib/data/records/DataProvider';
import type { Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { monthName, monthOf } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What the month has brought in, and what it may still bring. */
export function MonthHero({ today }: { today: Day }) {
  const { push } = useRouter();
  const { c, sp } = useTheme();
  const { appointments, ready } = useData();
  const money = useMoney();
  const month = monthOf(today);
  const extra = useExtraReceived(month);
  const { received, pending, total, ahead } = useMemo(() => {
    const ofMonth = fromDay(appointments, `${month}-01`).filter(({ date }) => monthOf(date) === month);
    const booked = ofMonth.filter((a) => a.date >= today && isActive(a));
    return {
      ...monthReport([], ofMonth, month, extra),
      ahead: sum(booked.map(({ value }) => value)),
    };
  }, [appointments, today, month, extra]);

  return (
    <HeroCard
      label={`RECEBIDO EM ${monthName(month).toUpperCase()}`}
      value={ready ? received : 0}
      to={{
        label: `Recebido no mês ${money(received)}. Abrir financeiro`,
        onPress: () => push('/financeiro'),
      }}
    >
      <View style={{ height: 1, marginVertical: sp(10), backgroundColor: c.cardMuted, opacity: 0.25 }} />
      {/* Its place is kept while the records are read: a zero would look like an answer. */}
      <Row style={{ justifyContent: 'space-between', columnGap: 12, opacity: ready ? 1 : 0 }}>
        <HeroFigure label="A receber" value={money(pending)} color={c.cardWarn} />
        <HeroFigure label="Previsto no mês" value={money(ahead)} />
        <HeroFigure label="Atendimentos" value={String(total)} />
      </Row>
    </HeroCard>
  );
}
