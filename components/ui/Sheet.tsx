/*
 * Lays out a panel inside `Overlay`, which gets `visible` and `onClose` unchanged; no state of its
 * own says whether it is open. From top to bottom come a short bar, the title, the scrolling
 * content and the footer.
 */
import { useRef, type ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { ScrollContent } from './InSight';
import { Overlay } from './Overlay';
import { T } from './T';

type Props = {
  visible: boolean;
  onClose: () => void;
  /**
   * Also the label of the `Overlay`, which has none when this is left out.
   */
  title?: string;
  /** Stays in sight below a long content. */
  footer?: ReactNode;
  children?: ReactNode;
};

/** A panel that slides up from the bottom. Its owner holds `visible` and turns it off in `onClose`. */
export function Sheet({ visible, onClose, title, footer, children }: Props) {
  const { c, sp } = useTheme();
  // Added to the padding below, so that the last line or the footer clears the system's bar at the
  // bottom edge.
  const { bottom } = useSafeAreaInsets();
  const frame = useRef<ScrollView>(null);
  // The `ScrollView` may shrink but not grow: short content keeps the panel low, and long content
  // scrolls between title and footer.
  return (
    <Overlay
      visible={visible}
      onClose={onClose}
      label={title}
      kind="sheet"
      panelStyle={{
        width: '100%',
        maxWidth: 640,
        padding: sp(20),
        paddingBottom: sp(20) + bottom,
        borderTopLeftRadius: 24,
        borderTopRightRadius: 24,
        borderTopWidth: 1,
        borderColor: c.border,
        backgroundColor: c.surface,
      }}
    >
      <View
        style={{
          width: 40,
          height: 4,
          borderRadius: 2,
          alignSelf: 'center',
          marginBottom: sp(14),
          backgroundColor: c.border,
        }}
      />
      {title && (
        <T heading={2} size={20} weight="700" style={{ marginBottom: sp(14) }}>
          {title}
        </T>
      )}
      <ScrollView ref={frame} keyboardShouldPersistTaps="handled" style={{ flexGrow: 0, flexShrink: 1 }}>
        <ScrollContent frame={frame} top={0}>
          {children}
        </ScrollContent>
      </ScrollView>
      {footer && <View style={{ paddingTop: sp(12) }}>{footer}</View>}
    </Overlay>
  );
}
