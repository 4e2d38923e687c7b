/*
 * Draws the second step of booking: a button for each day the agenda offers, in a row that scrolls
 * sideways, or a muted sentence when there are none. It keeps no choice of its own: the chosen day
 * comes in as a prop, and a press hands the pressed day to onChoose.
 */
import { useMemo } from 'react';

import { T } from '@/components/ui/T';
import type { Day } from '@/lib/format/dates';
import { dayLabel, offeredDays } from '@/lib/publico/agenda';
import type { PublicAgenda } from '@/lib/publico/answers';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Choice } from '../frame/Choice';
import { Scroll } from '../frame/Scroll';

import { Step } from './Step';

type Props = { agenda: PublicAgenda; day: Day | null; onChoose: (day: Day) => void };

export function DayStep({ agenda, day: chosenDay, onChoose }: Props) {
  const { sp } = useTheme();
  // Worked out again when another agenda object comes in, not whenever a day is pressed.
  const days = useMemo(() => offeredDays(agenda), [agenda]);
  // Days leave at the edge of the card: whoever sees half a day knows that there are more.
  const edge = sp(18);
  // Margin and padding use the same edge and cancel out, so the first day stays in line with the
  // title.
  return (
    <Step title="2. Dia">
      {days.length === 0 ? (
        <T tone="muted">Sem dias disponíveis.</T>
      ) : (
        <Scroll
          horizontal
          style={{ marginHorizontal: -edge }}
          inside={{ gap: 8, paddingHorizontal: edge, paddingVertical: 3 }}
        >
          {days.map((day) => (
            <Choice
              key={day}
              label={dayLabel(day)}
              selected={day === chosenDay}
              onPress={() => onChoose(day)}
            />
          ))}
        </Scroll>
      )}
    </Step>
  );
}
