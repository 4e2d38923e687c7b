import { Panel } from '@/components/ui';
import type { SettingsProps } from '@/lib/agenda/useBookingSettings';

import { DayHours } from './DayHours';
import { useWrongField } from './useWrongField';

const WEEK = [
  ['1', 'Segunda'],
  ['2', 'Terça'],
  ['3', 'Quarta'],
  ['4', 'Quinta'],
  ['5', 'Sexta'],
  ['6', 'Sábado'],
  ['0', 'Domingo'],
] as const;

export function WeekHours({ form: { hours }, errors, type }: SettingsProps) {
  const [firstWrong] = WEEK.find(([weekday]) => errors[weekday]) ?? [];
  const start = useWrongField(errors, firstWrong);
  return (
    <Panel title="Horário de atendimento">
      {WEEK.map(([weekday, name]) => (
        <DayHours
          key={weekday}
          ref={weekday === firstWrong ? start : null}
          name={name}
          periods={hours[weekday] ?? []}
          error={errors[weekday]}
          onChange={(periods) => {
            const { [weekday]: _, ...others } = hours;
            type({ hours: periods.length > 0 ? { ...others, [weekday]: periods } : others });
          }}
        />
      ))}
    </Panel>
  );
}
