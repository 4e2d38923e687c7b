import { View } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { T } from './T';

type Props = {
  label: string;
  /** Null until it is known: its place is kept. */
  value: string | null;
  /** One of the card colours of the theme. */
  color?: string;
};

/** About as wide as an amount, at the size of one. */
const AMOUNT = 68;

/** A small figure below the amount of a `HeroCard`. */
export function HeroFigure({ label, value, color }: Props) {
  const { c, fs } = useTheme();
  return (
    // The names beside it stay where they are when it comes.
    <View style={value === null && { minWidth: fs(AMOUNT) }}>
      <T size={12} style={{ color: c.cardMuted }}>
        {label}
      </T>
      <T size={15} weight="700" style={{ color: color ?? c.cardText }}>
        {value ?? ' '}
      </T>
    </View>
  );
}
