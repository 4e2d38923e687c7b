import { useMemo } from 'react';
import { ScrollView } from 'react-native';

import { T } from '@/components/ui/T';
import type { Day } from '@/lib/format/dates';
import { dayLabel, offeredDays } from '@/lib/publico/agenda';
import type { PublicAgenda } from '@/lib/publico/answers';

import { Choice } from '../frame/Choice';
import { Step } from './Step';

type Props = { agenda: PublicAgenda; day: Day | null; onChoose: (day: Day) => void };

export function DayStep({ agenda, day: chosenDay, onChoose }: Props) {
  const days = useMemo(() => offeredDays(agenda), [agenda]);
  return (
    <Step title="2. Dia">
      {days.length === 0 ? (
        <T tone="muted">Sem dias disponíveis.</T>
      ) : (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={{ gap: 8 }}>
          {days.map((day) => (
            <Choice
              key={day}
              label={dayLabel(day)}
              selected={day === chosenDay}
              onPress={() => onChoose(day)}
            />
          ))}
        </ScrollView>
      )}
    </Step>
  );
}
