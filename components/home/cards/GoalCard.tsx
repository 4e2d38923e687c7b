/*
 * Sets the month's income against the goal kept in the profile, or invites the user to set one
 * while there is none. The goal and the current month go through useSums into monthForecast, and
 * the result is spread as props into Progress. Progress writes the figures and lays two Bars over
 * each other in one track. Both states of the card lead to the same settings screen.
 */
import { useRouter } from 'expo-router';
import { useCallback } from 'react';
import { View } from 'react-native';

import { ListItem, Panel, T } from '@/components/ui';
import type { Day } from '@/lib/format/dates';
import { monthOf } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { useSums } from '@/lib/negocio/dinheiro/useSums';
import { monthForecast, type MonthForecast } from '@/lib/negocio/monthForecast';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** How far the month is on its way to the goal. */
export function GoalCard({ today }: { today: Day }) {
  const { push } = useRouter();
  // A goal that was never set counts as 0, and 0 selects the invitation below, so the bars, which
  // divide by the goal, are not drawn for it.
  const goal = useProfile().profile.monthlyGoal ?? 0;
  const month = monthOf(today);
  // The callback stays the same function until the month or the goal changes. The call stands
  // above the early return because hooks must run in the same order on every render.
  const forecast = useSums(
    useCallback((records: MoneyRecords) => monthForecast(records, month, goal), [month, goal]),
  );
  const edit = () => push('/ajustes/meta');
  if (goal === 0) {
    return (
      <Panel title="Meta do mês">
        <ListItem
          icon="flag-outline"
          area="relatorio"
          title="Defina uma meta de faturamento"
          subtitle="Acompanhe o progresso e a previsão do mês"
          wrap
          onPress={edit}
        />
      </Panel>
    );
  }
  // The title and Editar are there even while useSums has no result; Progress joins them once it
  // has one.
  return (
    <Panel title="Meta do mês" action="Editar" onAction={edit}>
      {forecast && <Progress {...forecast} />}
    </Panel>
  );
}

function Progress({ goal, received, pending, scheduled, forecast, pct, missing }: MonthForecast) {
  const { c, sp } = useTheme();
  const money = useMoney();
  // pct is a fraction, so 0.256 reads as 26 here.
  const percent = Math.round(pct * 100);
  // The order matters: a reached goal wins over the amount still missing. When pct is below 1 and
  // nothing is missing, what is already booked is enough, which gives the last text.
  const outlook =
    pct === 1
      ? 'Meta batida!'
      : missing > 0
        ? `Faltam ${money(missing)} em novos atendimentos.`
        : 'Com a agenda atual, você bate a meta.';
  // A screen reader takes the block as one element and reads the label, instead of stopping at
  // each text.
  return (
    <View
      accessible
      aria-label={`Meta ${money(goal)}. Recebido ${money(received)}, ${percent} por cento. Previsão ${money(forecast)}.`}
      role="group"
    >
      <View
        style={{
          flexDirection: 'row',
          flexWrap: 'wrap',
          alignItems: 'baseline',
          justifyContent: 'space-between',
        }}
      >
        <T size={24} weight="800" style={{ letterSpacing: -0.5 }}>
          {money(received)}
        </T>
        <T size={14} tone="muted">{`de ${money(goal)} · ${percent}%`}</T>
      </View>
      <View
        style={{
          height: 10,
          marginVertical: sp(10),
          borderRadius: 5,
          overflow: 'hidden',
          backgroundColor: c.surface2,
        }}
      >
        <Bar part={Math.min(1, forecast / goal)} color={c.accentSoft} />
        <Bar part={pct} color={pct === 1 ? c.green : c.accentInk} />
      </View>
      <T size={13} tone="muted">
        {`Previsão: ${money(forecast)} (a receber ${money(pending)} + agendado ${money(scheduled)}). ${outlook}`}
      </T>
    </View>
  );
}

/**
 * Fills the track by a part from 0 to 1, so 0.4 becomes a width of 40%. Both bars are absolute and
 * start at the same edge, so the later one covers the earlier: received lies over forecast, and
 * the soft colour shows only where the forecast reaches further.
 */
const Bar = ({ part, color }: { part: number; color: string }) => (
  <View
    style={{
      position: 'absolute',
      height: '100%',
      width: `${100 * part}%`,
      borderRadius: 5,
      backgroundColor: color,
    }}
  />
);
