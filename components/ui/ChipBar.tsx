import type { ReactNode } from 'react';
import { ScrollView, View, type StyleProp, type ViewStyle } from 'react-native';

type Props = { children?: ReactNode; style?: StyleProp<ViewStyle> };

/** What scrolls is cut at its edges; this leaves room for the ring around the chip that the keyboard is on. */
const RING = 5;

/** Chips in one line that scrolls sideways. */
export function ChipBar({ children, style }: Props) {
  return (
    <View style={[{ marginBottom: 12 }, style]}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={{ flexGrow: 0, margin: -RING }}
        contentContainerStyle={{ gap: 8, alignItems: 'center', padding: RING }}
      >
        {children}
      </ScrollView>
    </View>
  );
}
