import type { StyleProp, TextStyle } from 'react-native';

import { useCountUp } from '@/lib/theme/motion';

import { T, type Weight } from './T';

type Props = {
  value: number;
  format: (value: number) => string;
  size?: number;
  weight?: Weight;
  style?: StyleProp<TextStyle>;
  accessibilityLabel?: string;
};

/** A number that runs up to its value. Screen readers get the value at once. */
export function CountUp({ value, format, size, weight = '700', style, accessibilityLabel }: Props) {
  const shown = useCountUp(value);
  return (
    <T
      size={size}
      weight={weight}
      style={[{ fontVariant: ['tabular-nums'] }, style]}
      accessibilityLabel={accessibilityLabel ?? format(value)}
    >
      {format(shown)}
    </T>
  );
}
