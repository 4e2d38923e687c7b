import { useState } from 'react';

import { Button, EmptyState, Row, Section } from '@/components/ui';
import { rescheduleOptions } from '@/lib/agenda/atendimento/reschedule';
import type { Slot } from '@/lib/agenda/atendimento/useReschedule';
import { useOwnClasses } from '@/lib/agenda/turmas/useOwnClasses';
import { useTeam } from '@/lib/agenda/useTeam';
import type { Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { relDay, timeOf, today } from '@/lib/format/dates';
import { bookingOf } from '@/lib/perfil/defaults';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { a: Appointment; picked: Slot | null; onPick: (slot: Slot) => void };

/** The times to which a visit can move. They stay as they were found, so that nothing jumps under the finger. */
export function SlotDays({ a, picked, onPick }: Props) {
  const { appointments: appts } = useData();
  const { profile } = useProfile();
  const team = useTeam();
  const classes = useOwnClasses();
  const { c } = useTheme();
  const [days] = useState(() => {
    const { hours, step } = bookingOf(profile);
    const { timeOff, rotation } = profile;
    const settings = { appts, classes, rotation, hours, step, timeOff };
    return rescheduleOptions(settings, a, today(), timeOf(new Date()), team);
  });

  if (days.length === 0) {
    return (
      <EmptyState
        icon="calendar-outline"
        title="Sem horário livre nas próximas 2 semanas"
        text="Use Editar para escolher qualquer dia e hora."
      />
    );
  }
  return days.map(({ date, slots }) => (
    <Section key={date} title={relDay(date)}>
      <Row>
        {slots.map((time) => (
          <Button
            key={time}
            small
            variant="secondary"
            label={time}
            accessibilityLabel={`Remarcar para ${relDay(date)} às ${time}`}
            onPress={() => onPick({ date, time })}
            style={[
              { minWidth: 88 },
              picked?.date === date && picked.time === time && { borderColor: c.accentInk, borderWidth: 2 },
            ]}
          />
        ))}
      </Row>
    </Section>
  ));
}
