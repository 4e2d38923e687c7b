import { View } from 'react-native';

import { Bone } from '@/components/ui/Bone';
import { T } from '@/components/ui/T';
import type { Time } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Choice } from '../frame/Choice';
import { Step } from './Step';

type Props = {
  /** Null while they load. */
  times: Time[] | null;
  time: Time | null;
  /** Someone else was faster. */
  refusal: string | null;
  onChoose: (time: Time) => void;
};

export function TimeStep({ times, time: chosenTime, refusal, onChoose }: Props) {
  const { fs } = useTheme();
  const width = fs(78);
  const grid = { flexDirection: 'row', flexWrap: 'wrap', gap: 10 } as const;
  return (
    <Step title="3. Horário">
      {refusal && (
        <T weight="700" tone="danger" accessibilityLiveRegion="assertive">
          {refusal}
        </T>
      )}
      {!times && (
        <View role="progressbar" aria-label="Buscando horários" style={grid}>
          {Array.from({ length: 6 }, (_, index) => (
            <Bone key={index} w={width} h={52} r={16} />
          ))}
        </View>
      )}
      {times?.length === 0 && <T tone="muted">Nenhum horário livre neste dia. Tente outro.</T>}
      {times && times.length > 0 && (
        <View style={grid}>
          {times.map((time) => (
            <Choice
              key={time}
              label={time}
              selected={time === chosenTime}
              onPress={() => onChoose(time)}
              style={{ width, paddingHorizontal: 0 }}
            />
          ))}
        </View>
      )}
    </Step>
  );
}
