import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

type Props = {
  children?: ReactNode;
  gap?: number;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
};

/** Things side by side; what doesn't fit goes on to the next line. */
export function Row({ gap = 8, style, ...rest }: Props) {
  return (
    <View {...rest} style={[{ flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap }, style]} />
  );
}
