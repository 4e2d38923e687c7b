/*
 * Lets the day and hour of a visit be picked from chips or typed in full, and shows below what
 * stands in the way. Chips and fields alike report through `choose`, not through the plain `type`
 * of the form, because `choose` also adjusts the hour of a new visit to its day. The blocked days
 * and conflicts arrive ready in the form state and cover the whole series.
 */
import { useState } from 'react';

import { Chip, ChipBar, FieldRow, Section } from '@/components/ui';
import { addDays, fmtShort, today, weekday, type Day } from '@/lib/format/dates';

import { BlockedBanner } from '../BlockedBanner';
import { DateTimeInput } from '../DateTimeInput';

import { Conflicts } from './Conflicts';
import type { VisitFormState } from './useVisitForm';

const TIMES = ['08:00', '09:00', '10:00', '14:00', '16:00', '18:00'];
const DAYS_OFFERED = 14;

export function WhenSection({ form, days, conflicts, field, choose }: VisitFormState) {
  const { date, time } = form;
  // The function itself is passed, so the days are worked out once, when the section opens, and
  // stay the same while the person types.
  const [offered] = useState(nextDays);
  // In the two inputs, `onChangeText` must follow the spread of `field`, or the handler from
  // `field` would win over `choose`. `days` begins with the day of the visit itself, so `slice(1)`
  // leaves the later ones of a series.
  return (
    <>
      <Section title="Dia">
        <ChipBar style={{ marginBottom: 0 }}>
          {offered.map(([day, label]) => (
            <Chip key={day} label={label} selected={day === date} onPress={() => choose({ date: day })} />
          ))}
        </ChipBar>
      </Section>
      <Section title="Horário">
        <ChipBar style={{ marginBottom: 0 }}>
          {TIMES.map((each) => (
            <Chip key={each} label={each} selected={each === time} onPress={() => choose({ time: each })} />
          ))}
        </ChipBar>
      </Section>
      <FieldRow>
        <DateTimeInput
          kind="date"
          label="Data"
          {...field('date')}
          onChangeText={(typed) => choose({ date: typed })}
        />
        <DateTimeInput
          kind="time"
          label="Hora"
          {...field('time')}
          onChangeText={(typed) => choose({ time: typed })}
        />
      </FieldRow>
      <BlockedBanner date={date} later={days.slice(1)} />
      <Conflicts visits={conflicts} dated={days.length > 1}>
        Você ainda pode salvar se quiser.
      </Conflicts>
    </>
  );
}

function nextDays(): [day: Day, label: string][] {
  const first = today();
  // `later` counts from 0 to 13: 0 gives "Hoje", 1 gives "Amanhã", and from 2 on the lookup is
  // undefined, so the weekday and short date are used.
  return Array.from({ length: DAYS_OFFERED }, (_, later) => {
    const day = addDays(first, later);
    return [day, ['Hoje', 'Amanhã'][later] ?? `${weekday(day)} ${fmtShort(day)}`];
  });
}
