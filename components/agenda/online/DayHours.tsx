import type { Ref } from 'react';
import { View, type TextInput } from 'react-native';

import { Button, FieldRow, T, Toggle } from '@/components/ui';
import { WHOLE_DAY, withBreak, withoutBreak, type Period } from '@/lib/agenda/workingHours';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { DateTimeInput } from '../DateTimeInput';

type Props = {
  /** The first field of an open day. */
  ref: Ref<TextInput>;
  name: string;
  /** None on a closed day. */
  periods: Period[];
  error?: string;
  onChange: (periods: Period[]) => void;
};

/** One weekday: closed, or open for one or two periods. */
export function DayHours({ ref, name, periods, error, onChange }: Props) {
  const { c, sp } = useTheme();
  const [first, second] = periods;
  const state = first ? 'Aberto' : 'Fechado';
  const line = { borderTopWidth: 1, borderTopColor: c.border, paddingVertical: sp(8) };
  return (
    <View role="group" aria-label={name} style={line}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        <T weight="600" style={{ flex: 1 }}>
          {name}
        </T>
        <T size={14} tone={first ? 'green' : 'muted'}>
          {state}
        </T>
        <Toggle
          accessibilityLabel={`${name}: ${state.toLowerCase()}`}
          value={Boolean(first)}
          onValueChange={(open) => onChange(open ? WHOLE_DAY : [])}
        />
      </View>
      {first && (
        <PeriodFields
          ref={ref}
          labels={['Início', 'Fim']}
          period={first}
          onChange={(period) => onChange(second ? [period, second] : [period])}
        />
      )}
      {first && second && (
        <PeriodFields
          labels={['2º período: início', 'Fim']}
          period={second}
          onChange={(period) => onChange([first, period])}
        />
      )}
      {first && (
        <Button
          small
          variant="ghost"
          label={second ? 'Remover 2º período' : 'Adicionar intervalo (ex.: almoço)'}
          onPress={() => onChange(second ? withoutBreak([first, second]) : withBreak(first))}
          style={{ alignSelf: 'flex-start' }}
        />
      )}
      {error && (
        <T size={13} tone="danger" accessibilityLiveRegion="polite">
          {error}
        </T>
      )}
    </View>
  );
}

type PeriodProps = {
  ref?: Ref<TextInput>;
  labels: [string, string];
  period: Period;
  onChange: (period: Period) => void;
};

function PeriodFields({ ref, labels: [from, to], period: [start, end], onChange }: PeriodProps) {
  return (
    <FieldRow>
      <DateTimeInput
        ref={ref}
        kind="time"
        label={from}
        value={start}
        onChange={(time) => onChange([time, end])}
      />
      <DateTimeInput kind="time" label={to} value={end} onChange={(time) => onChange([start, time])} />
    </FieldRow>
  );
}
