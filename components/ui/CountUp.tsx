import type { StyleProp, TextStyle } from 'react-native';

import { useCountUp } from '@/lib/theme/motion';

import { T, type Weight } from './T';

type Props = {
  /** Null until it is known: its line stays empty. */
  value: number | null;
  format: (value: number) => string;
  size?: number;
  weight?: Weight;
  style?: StyleProp<TextStyle>;
  accessibilityLabel?: string;
};

/**
 * A number that runs up to its value. Screen readers get the value at once. On a busy phone its first zero would stand
 * long enough to be read, so that one is not shown.
 */
export function CountUp({ value, format, size, weight = '700', style, accessibilityLabel }: Props) {
  const shown = useCountUp(value ?? 0);
  const isThere = value !== null && (shown !== 0 || value === 0);
  return (
    <T
      size={size}
      weight={weight}
      style={[{ fontVariant: ['tabular-nums'] }, style]}
      accessibilityLabel={accessibilityLabel ?? (value === null ? undefined : format(value))}
    >
      {isThere ? format(shown) : ' '}
    </T>
  );
}
