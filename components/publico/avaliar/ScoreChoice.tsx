/*
 * Asks for a score from 0 to 10 with a wrapping row of buttons that act as one radio group. The
 * score itself belongs to the parent: a tap only reports the new value through `onChoose`, and the
 * colours follow when `score` comes back changed. The question is both the visible text and the
 * name of the group, so the two can't drift apart.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Tap } from '../frame/Tap';

/**
 * Eleven entries, as both 0 and 10 can be chosen.
 */
const SCORES = Array.from({ length: 11 }, (_, score) => score);
/** Six stand in a row on the narrowest phone. */
const SIDE = 43;

/**
 * `score` is null while nothing is chosen. 0 is a real answer, so a test for truth would mistake
 * it for none.
 */
type Props = { professional: string; score: number | null; onChoose: (score: number | null) => void };

/** Would the client recommend the professional? A second tap on the same number takes it back. */
export function ScoreChoice({ professional, score, onChoose }: Props) {
  const { c } = useTheme();
  const question = `De 0 a 10, quanto você recomendaria ${professional} a um amigo?`;
  return (
    <View style={{ gap: 8 }}>
      <T weight="700">{question}</T>
      <View
        role="radiogroup"
        aria-label={question}
        style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 4 }}
      >
        {SCORES.map((one) => {
          // With `score` 9, a tap on 9 reports null and a tap on 8 reports 8.
          const isChosen = one === score;
          return (
            <Tap
              key={one}
              role="radio"
              label={`Nota ${one} de 10`}
              chosen={isChosen}
              onPress={() => onChoose(isChosen ? null : one)}
              style={{
                width: SIDE,
                height: SIDE,
                alignItems: 'center',
                justifyContent: 'center',
                borderRadius: 12,
                borderWidth: 1.5,
                borderColor: isChosen ? c.accent : c.border,
                backgroundColor: isChosen ? c.accent : c.surface,
              }}
            >
              <T weight="700" style={isChosen && { color: c.onAccent }}>
                {one}
              </T>
            </Tap>
          );
        })}
      </View>
      <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
        <T size={13} tone="muted">
          Nada provável
        </T>
        <T size={13} tone="muted">
          Com certeza
        </T>
      </View>
    </View>
  );
}
