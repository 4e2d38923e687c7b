import type { ReactNode } from 'react';
import { ScrollView, type ViewStyle } from 'react-native';

export interface ScrollProps {
  horizontal?: boolean;
  style?: ViewStyle;
  /** Of the content, which may be longer than the view. */
  inside: ViewStyle;
  children: ReactNode;
}

export function Scroll({ inside, ...rest }: ScrollProps) {
  return (
    <ScrollView
      {...rest}
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={inside}
    />
  );
}
