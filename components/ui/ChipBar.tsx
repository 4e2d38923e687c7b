import { createContext, useRef, useState, type ReactNode } from 'react';
import { ScrollView, View, type StyleProp, type ViewStyle } from 'react-native';

type Props = { children?: ReactNode; style?: StyleProp<ViewStyle> };

/** What scrolls is cut at its edges; this leaves room for the ring around the chip that the keyboard is on. */
const RING = 5;

/** So much of the chips before it shows that there are some. */
const BEFORE = 56;

/** Told the place of the chip that is chosen when the line opens. */
export const ChosenChipContext = createContext<((x: number) => void) | null>(null);

/** Chips in one line that scrolls sideways. It opens where the chosen one can be seen. */
export function ChipBar({ children, style }: Props) {
  const scroller = useRef<ScrollView>(null);
  const isOpen = useRef(false);
  const [onChosen] = useState(() => (x: number) => {
    // Once only: later it would move away under the finger that chooses.
    if (!isOpen.current) scroller.current?.scrollTo({ x: x - BEFORE, animated: false });
    isOpen.current = true;
  });
  return (
    <View style={[{ marginBottom: 12 }, style]}>
      <ScrollView
        ref={scroller}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={{ flexGrow: 0, margin: -RING }}
        contentContainerStyle={{ gap: 8, alignItems: 'center', padding: RING }}
      >
        <ChosenChipContext value={onChosen}>{children}</ChosenChipContext>
      </ScrollView>
    </View>
  );
}
