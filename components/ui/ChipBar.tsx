import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';

type Props = { children?: ReactNode; style?: StyleProp<ViewStyle> };

/** Chips in one line that scrolls sideways. */
export function ChipBar({ children, style }: Props) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={[{ flexGrow: 0, marginBottom: 12, marginHorizontal: -4 }, style]}
      contentContainerStyle={{ gap: 8, alignItems: 'center', paddingHorizontal: 4 }}
    >
      {children}
    </ScrollView>
  );
}
