/*
 * Draws the panels for one month of services, from the headline to the absences. Each gets
 * finished figures and adds only wording, tone and scale. Two scales meet here: the rebooking rate
 * runs from 0 to 100, while the no-show rate is a fraction from 0 to 1.
 */
import { View } from 'react-native';

import { BarChart, Card, Chip, Panel, ProgressBar, Row, Stat, T } from '@/components/ui';
import type { RebookRate } from '@/lib/agenda/atendimento/rebookRate';
import { monthName, type Month } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { counted, wholePct } from '@/lib/format/words';
import type { MonthFigures } from '@/lib/negocio/relatorios/monthReport';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * Any visit, absence, booking or money received is enough to show the rates. Cancellations do not
 * count for this, so a month with nothing else reads as having no movement.
 */
export function MonthSummary({ month, figures }: { month: Month; figures: MonthFigures }) {
  const { c } = useTheme();
  const { total, noShows, noShowRate, scheduled, received } = figures;
  return (
    <Card accent={c.accentInk}>
      <T size={12} weight="800" tone="accent" style={{ letterSpacing: 0.8 }}>
        {`RESUMO DE ${monthName(month).toUpperCase()}`}
      </T>
      <T size={22} weight="800" style={{ marginTop: 4 }}>
        {counted(total, 'atendimento')}
      </T>
      <T size={14} tone="muted" style={{ marginTop: 2 }}>
        {total + noShows + scheduled + received > 0
          ? `${wholePct(noShowRate)}% de faltas · ${scheduled} ainda agendados`
          : 'Sem movimento neste mês ainda'}
      </T>
    </Card>
  );
}

/**
 * Takes the figures spread as props. Absences turn to the danger tone from the first one on,
 * without the threshold used in Absences.
 */
export function MonthStats({ total, noShows, received, pending }: MonthFigures) {
  const { sp } = useTheme();
  const money = useMoney();
  return (
    <Row gap={10} style={{ marginBottom: sp(14) }}>
      <Stat label="Atendimentos" value={total} tone="accent" />
      <Stat label="Faltas" value={noShows} tone={noShows > 0 ? 'danger' : 'default'} />
      <Stat label="Recebido" value={money(received)} tone="green" />
      <Stat label="Pendente" value={money(pending)} tone="warn" />
    </Row>
  );
}

/** Who left with the next visit booked. */
export function Rebooked({ rate, done, rebooked }: RebookRate) {
  // A null rate means there were no finished visits to measure, and differs from 0, which means
  // none of them was rebooked. A rate of 40 is printed as 40% and divided by 100 for the bar.
  const { sp } = useTheme();
  return (
    <Panel title="Saíram com velmora marcado">
      {rate === null ? (
        <T size={14} tone="muted">
          Sem atendimentos realizados neste mês ainda.
        </T>
      ) : (
        <View style={{ gap: sp(8) }}>
          <T
            size={28}
            weight="800"
            accessibilityLabel={`${rate}% dos atendimentos saíram com velmora marcado`}
          >
            {`${rate}%`}
          </T>
          <ProgressBar value={rate / 100} />
          <T size={13} tone="muted">
            {`${rebooked} de ${counted(done, 'atendimento já saiu', 'atendimentos já saíram')} com o próximo horário marcado. Ao marcar Concluído, o app sugere a data e 3 horários livres.`}
          </T>
        </View>
      )}
    </Panel>
  );
}

/**
 * The place in the array gives the week its label, so the first value becomes S1. The total is
 * passed in separately, not summed from the weeks.
 */
export function ReceivedByWeek({ weeks, received }: { weeks: number[]; received: number }) {
  const money = useMoney();
  const { hideValues } = useTheme().prefs;
  // Keeps bar labels short: 1500 becomes "1.5k" and 840.4 becomes "840".
  const short = (value: number) => {
    // With values hidden each label is a dot, because this formatter does not go through money.
    if (hideValues) return '•';
    return value >= 1000 ? `${(value / 1000).toFixed(1)}k` : `${Math.round(value)}`;
  };
  return (
    <Panel title="Recebido por semana">
      <BarChart data={weeks.map((value, week) => ({ label: `S${week + 1}`, value }))} format={short} />
      <T size={14} tone="muted" style={{ marginTop: 6 }}>
        {`Total do mês: ${money(received)}`}
      </T>
    </Panel>
  );
}

/** From here on, as a part of the visits, missed ones are a problem. */
const MANY = 0.1;

/**
 * The total does not include missed visits, so they are added for the text: 27 and 3 missed read
 * as 3 of 30.
 */
export function Absences({ noShowRate, noShows, total, scheduled, cancelled }: MonthFigures) {
  const { c, sp } = useTheme();
  // The limit itself is still fine: 0.1 stays green and 0.12 turns to danger. Number and bar share
  // this choice.
  const isHigh = noShowRate > MANY;
  return (
    <Panel title="Taxa de faltas">
      <Row gap={10} style={{ alignItems: 'baseline', marginBottom: sp(8) }}>
        <T size={28} weight="800" tone={isHigh ? 'danger' : 'green'}>
          {`${wholePct(noShowRate)}%`}
        </T>
        <T size={14} tone="muted">{`${noShows} de ${counted(total + noShows, 'atendimento')}`}</T>
      </Row>
      <ProgressBar value={noShowRate} color={isHigh ? c.danger : c.green} label="Taxa de faltas" />
      <Row style={{ marginTop: sp(10) }}>
        <Chip label={`Agendados: ${scheduled}`} />
        <Chip label={`Cancelados: ${cancelled}`} />
      </Row>
    </Panel>
  );
}
