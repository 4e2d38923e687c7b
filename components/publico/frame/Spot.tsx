import type { ReactNode } from 'react';
import { Pressable, type ViewStyle } from 'react-native';

export interface SpotProps {
  onPress?: () => void;
  style: ViewStyle;
  children: ReactNode;
}

/** A large place for the thumb around a small button that does the same: screen readers and keys know the button. */
export const Spot = (props: SpotProps) => <Pressable accessible={false} {...props} />;
