/*
 * Lays out the seven weekdays and merges each day's edit into the form's hours, with the ref for
 * mending on the first wrong day.
 */
import { Panel } from '@/components/ui';
import { wrongTime } from '@/lib/agenda/horarios/workingHours';
import type { SettingsProps } from '@/lib/agenda/useBookingSettings';

import { DayHours } from './DayHours';

/**
 * The keys count from Sunday as 0, but the order is that of the screen, so Sunday comes last.
 */
const WEEK = [
  ['1', 'Segunda'],
  ['2', 'Terça'],
  ['3', 'Quarta'],
  ['4', 'Quinta'],
  ['5', 'Sexta'],
  ['6', 'Sábado'],
  ['0', 'Domingo'],
] as const;

export function WeekHours({ form: { hours }, errors, type, input }: SettingsProps) {
  // With Tuesday and Friday wrong, this is "2". With none wrong it is undefined and no day gets
  // the ref.
  const [firstWrong] = WEEK.find(([weekday]) => wrongTime(hours[weekday] ?? [])) ?? [];
  return (
    <Panel title="Horário de atendimento">
      {WEEK.map(([weekday, name]) => (
        <DayHours
          key={weekday}
          ref={weekday === firstWrong ? input('hours') : undefined}
          name={name}
          periods={hours[weekday] ?? []}
          checked={errors.hours !== undefined}
          onChange={(periods) => {
            const { [weekday]: _, ...others } = hours;
            // A closed day has no key at all, rather than an empty list.
            type({ hours: periods.length > 0 ? { ...others, [weekday]: periods } : others });
          }}
        />
      ))}
    </Panel>
  );
}
