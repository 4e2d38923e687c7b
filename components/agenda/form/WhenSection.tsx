import { useState } from 'react';

import { Chip, ChipBar, FieldRow, Section } from '@/components/ui';
import type { VisitForm } from '@/lib/agenda/visitForm';
import { addDays, fmtShort, today, weekday, type Day } from '@/lib/format/dates';

import { BlockedBanner } from '../BlockedBanner';
import { DateTimeInput } from '../DateTimeInput';

import { ConflictWarning } from './ConflictWarning';

const TIMES = ['08:00', '09:00', '10:00', '14:00', '16:00', '18:00'];
const DAYS_OFFERED = 14;

type Props = {
  form: VisitForm;
  /** The visit being edited, which is in nobody's way. */
  editedId?: string;
  onChange: (change: Partial<VisitForm>) => void;
};

export function WhenSection({ form: { date, time }, editedId, onChange }: Props) {
  const [days] = useState(nextDays);
  return (
    <>
      <Section title="Dia">
        <ChipBar style={{ marginBottom: 0 }}>
          {days.map(([day, label]) => (
            <Chip key={day} label={label} selected={day === date} onPress={() => onChange({ date: day })} />
          ))}
        </ChipBar>
      </Section>
      <Section title="Horário">
        <ChipBar style={{ marginBottom: 0 }}>
          {TIMES.map((each) => (
            <Chip key={each} label={each} selected={each === time} onPress={() => onChange({ time: each })} />
          ))}
        </ChipBar>
      </Section>
      <FieldRow>
        <DateTimeInput kind="date" label="Data" value={date} onChange={(date) => onChange({ date })} />
        <DateTimeInput kind="time" label="Hora" value={time} onChange={(time) => onChange({ time })} />
      </FieldRow>
      <BlockedBanner date={date} />
      <ConflictWarning id={editedId} date={date} time={time} />
    </>
  );
}

function nextDays(): [day: Day, label: string][] {
  const first = today();
  return Array.from({ length: DAYS_OFFERED }, (_, later) => {
    const day = addDays(first, later);
    return [day, ['Hoje', 'Amanhã'][later] ?? `${weekday(day)} ${fmtShort(day)}`];
  });
}
