/*
 * Offers the times to which a visit can move, as a section for each day with a button for each
 * time. A press reports date and time through onPick; the parent keeps the choice and gives it
 * back as picked, which draws the border. When no day was found, a hint points to editing instead.
 */
import { useState } from 'react';

import { Button, EmptyState, Row, Section } from '@/components/ui';
import { rescheduleOptions } from '@/lib/agenda/atendimento/reschedule';
import type { Slot } from '@/lib/agenda/atendimento/useReschedule';
import { useShop } from '@/lib/agenda/useShop';
import type { Appointment } from '@/lib/data/records';
import { relDay, timeOf, today } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { a: Appointment; picked: Slot | null; onPick: (slot: Slot) => void };

/** The times to which a visit can move. They stay as they were found, so that nothing jumps under the finger. */
export function SlotDays({ a, picked, onPick }: Props) {
  const shop = useShop();
  const { c } = useTheme();
  // The initializer runs on the first render, so a later change of the shop, the clock or a does
  // not rebuild the list. Whoever shows another visit in the same place has to remount this, for
  // example with a key.
  const [days] = useState(() => rescheduleOptions(shop, a, today(), timeOf(new Date())));

  if (days.length === 0) {
    return (
      <EmptyState
        icon="calendar-outline"
        title="Sem horário livre nas próximas 2 semanas"
        text="Use Editar para escolher qualquer dia e hora."
      />
    );
  }
  // The same time can stand under several days, so the mark needs both date and time to match.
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
