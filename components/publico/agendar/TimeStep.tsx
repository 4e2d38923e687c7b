import { View, type ViewStyle } from 'react-native';

import { Bone } from '@/components/ui/Bone';
import { T } from '@/components/ui/T';
import type { Time } from '@/lib/format/dates';
import type { FreeTimes } from '@/lib/publico/useFreeTimes';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Button } from '../frame/Button';
import { Choice } from '../frame/Choice';
import { ErrorLine } from '../frame/ErrorLine';

import { Step } from './Step';

type Props = {
  times: FreeTimes;
  time: Time | null;
  /** Whose times they are, in a team. */
  person: string | undefined;
  /** Someone else was faster. */
  refusal: string | null;
  onChoose: (time: Time) => void;
  onRetry: () => void;
};

export function TimeStep({ times, time: chosenTime, person, refusal, onChoose, onRetry }: Props) {
  const { fs } = useTheme();
  const cell = { flexGrow: 1, flexBasis: fs(64) };
  const box = { ...cell, paddingHorizontal: 0, marginBottom: GAP };
  return (
    // Another one once the times are there: they take more room, and come into view too.
    <Step key={times ? 'there' : 'awaited'} title="3. Horário">
      {refusal && <ErrorLine text={refusal} />}
      {!times && (
        <View role="progressbar" aria-label="Buscando horários" style={GRID}>
          {Array.from({ length: 6 }, (_, index) => (
            <Bone key={index} h={52} r={16} style={box} />
          ))}
          <LastRow cell={cell} />
        </View>
      )}
      {times === 'offline' && (
        <>
          <T tone="muted">Sem internet. Tente de novo.</T>
          <Button small variant="secondary" icon="refresh" label="Tentar de novo" onPress={onRetry} />
        </>
      )}
      {times?.length === 0 && (
        <>
          <T tone="muted">Nenhum horário livre neste dia. Tente outro.</T>
          {person && (
            <T tone="muted">{`A agenda de ${person} está cheia neste dia. Outra pessoa da equipe pode ter horário.`}</T>
          )}
        </>
      )}
      {Array.isArray(times) && times.length > 0 && (
        <View style={GRID}>
          {times.map((time) => (
            <Choice
              key={time}
              label={time}
              selected={time === chosenTime}
              onPress={() => onChoose(time)}
              style={box}
            />
          ))}
          <LastRow cell={cell} />
        </View>
      )}
    </Step>
  );
}

const GAP = 10;
/** The gap hangs below each time: those that fill up the last row have none, and take no height. */
const GRID: ViewStyle = { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, marginBottom: -GAP };

/** Keeps the last times as wide as those above them. */
function LastRow({ cell }: { cell: ViewStyle }) {
  return Array.from({ length: 8 }, (_, index) => <View key={index} style={cell} />);
}
