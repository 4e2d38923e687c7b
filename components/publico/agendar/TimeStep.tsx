import { View, type ViewStyle } from 'react-native';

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
  const cell = { flexGrow: 1, flexBasis: fs(64), paddingHorizontal: 0 };
  return (
    <Step title="3. Horário">
      {refusal && (
        <T weight="700" tone="danger" accessibilityLiveRegion="assertive">
          {refusal}
        </T>
      )}
      {!times && (
        <View role="progressbar" aria-label="Buscando horários" style={GRID}>
          {Array.from({ length: 6 }, (_, index) => (
            <Bone key={index} h={52} r={16} style={cell} />
          ))}
          <LastRow cell={cell} />
        </View>
      )}
      {times?.length === 0 && <T tone="muted">Nenhum horário livre neste dia. Tente outro.</T>}
      {times && times.length > 0 && (
        <View style={GRID}>
          {times.map((time) => (
            <Choice
              key={time}
              label={time}
              selected={time === chosenTime}
              onPress={() => onChoose(time)}
              style={cell}
            />
          ))}
          <LastRow cell={cell} />
        </View>
      )}
    </Step>
  );
}

const GRID: ViewStyle = { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, rowGap: 10 };

/** Cells without height, so that the last times are as wide as those above them. */
function LastRow({ cell }: { cell: ViewStyle }) {
  return Array.from({ length: 8 }, (_, index) => <View key={index} style={cell} />);
}
