/*
 * Shows the text of one card with buttons to hear it, to change the letter size and to move on or
 * back. It keeps no state: place and size come from the parent, and each press is reported through
 * a callback. The row of dots marks the same place for the eye.
 */
import { View } from 'react-native';

import { Button, Card, Row, T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { speak } from '@/native/speech';

type Props = {
  text: string;
  /**
   * Counted from 0; at 0 the back button is disabled, so onBack is not called with no card before
   * this one.
   */
  place: number;
  /** Of all cards. */
  count: number;
  isLarge: boolean;
  /**
   * Gets the new value, not the old one; the letters change once the parent passes it back as
   * isLarge.
   */
  onLarge: (isLarge: boolean) => void;
  /** Says what comes next. */
  onLabel: string;
  onBack: () => void;
  onNext: () => void;
};

/** One card of a lesson, to be read or listened to. */
export function LessonCard({ text, place, count, isLarge, onLarge, onLabel, onBack, onNext }: Props) {
  const { fs, sp } = useTheme();
  // The line height has to grow along, as React Native takes it in absolute units and not as a
  // factor. Where fs leaves sizes unchanged, 18 gives 26.1 and 22 gives 31.9.
  const size = isLarge ? 22 : 18;
  return (
    <>
      <Card style={{ minHeight: 260, justifyContent: 'center', padding: sp(20) }}>
        <T size={size} accessibilityLiveRegion="polite" style={{ lineHeight: 1.45 * fs(size) }}>
          {text}
        </T>
      </Card>
      <Row>
        <Button
          small
          variant="secondary"
          icon="volume-high-outline"
          label="Ouvir"
          onPress={() => void speak(text)}
        />
        <Button
          small
          variant="secondary"
          icon="text-outline"
          label={isLarge ? 'Letra normal' : 'Letra maior (A+)'}
          onPress={() => onLarge(!isLarge)}
        />
      </Row>
      <Dots place={place} count={count} />
      <Row style={{ flexWrap: 'nowrap', marginBottom: sp(14) }}>
        <Button
          variant="secondary"
          label="Voltar"
          accessibilityLabel="Voltar ao card anterior"
          disabled={place === 0}
          onPress={onBack}
          style={{ flex: 1 }}
        />
        <Button label={onLabel} onPress={onNext} style={{ flex: 1 }} />
      </Row>
    </>
  );
}

/** The screen's subtitle says the same in words. */
function Dots({ place, count }: Pick<Props, 'place' | 'count'>) {
  // With a count of 4 and place 1, the second dot gets the accent colour and the other three the
  // border colour.
  const { c, sp } = useTheme();
  return (
    <View
      aria-hidden
      style={{ flexDirection: 'row', justifyContent: 'center', gap: 8, marginVertical: sp(16) }}
    >
      {Array.from({ length: count }, (_, dot) => (
        <View
          key={dot}
          style={{
            width: 9,
            height: 9,
            borderRadius: 5,
            backgroundColor: dot === place ? c.accentInk : c.border,
          }}
        />
      ))}
    </View>
  );
}
