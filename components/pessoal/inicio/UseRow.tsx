import { View } from 'react-native';

import { ProgressBar, T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  name: string;
  /** How far it is, in words; `isOver` makes them red. */
  state: string;
  isOver?: boolean;
  /** Whole percent. */
  pct: number;
  color?: string;
};

/** Something that fills up: a goal with what is saved, a budget with what is spent. */
export function UseRow({ name, state, isOver = false, pct, color }: Props) {
  const { sp } = useTheme();
  return (
    <View style={{ gap: sp(6), paddingVertical: sp(8) }}>
      <View style={SPREAD}>
        <T size={15} weight="600" style={{ flexShrink: 1 }}>
          {name}
        </T>
        <T size={13} tone={isOver ? 'danger' : 'muted'}>
          {state}
        </T>
      </View>
      <ProgressBar value={pct / 100} color={color} label={`${name}: ${pct}%`} />
    </View>
  );
}

const SPREAD = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  alignItems: 'baseline',
  justifyContent: 'space-between',
  columnGap: 12,
} as const;
