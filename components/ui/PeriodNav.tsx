import { View } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { IconButton } from './IconButton';
import { T } from './T';

type Props = {
  caption: string;
  /** What the arrows say to a screen reader. */
  back: string;
  forward: string;
  /** By one period, back or forward. */
  onMove: (by: -1 | 1) => void;
  /** Nothing comes after it. */
  isLast?: boolean;
};

/** The period that a screen shows, between two arrows to its neighbours. */
export function PeriodNav({ caption, back, forward, onMove, isLast }: Props) {
  const { sp } = useTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: sp(14) }}>
      <IconButton icon="chevron-back" label={back} onPress={() => onMove(-1)} />
      <T size={17} weight="700" style={{ flex: 1, textAlign: 'center' }} accessibilityLiveRegion="polite">
        {caption}
      </T>
      <IconButton icon="chevron-forward" label={forward} disabled={isLast} onPress={() => onMove(1)} />
    </View>
  );
}
