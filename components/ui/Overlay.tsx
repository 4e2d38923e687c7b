import { memo, useEffect, useEffectEvent, useState, type ReactNode } from 'react';
import { Animated, Modal, Platform, StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';
import { onBackKey } from '@/native/backKey';

import { DoubleTapGuard } from './DoubleTapGuard';
import { KeyboardRoom } from './KeyboardRoom';
import { Outlet, useAwakeScreen } from './Outlet';
import { Press } from './Press';
import { usePresence } from './usePresence';

type Props = {
  visible: boolean;
  /** Asked for by a press beside the panel, the phone's back button or the Escape key. */
  onClose: () => void;
  label?: string;
  /** A sheet slides up from the bottom, a dialog fades in at the centre, and so does what fills the screen. */
  kind: 'sheet' | 'dialog' | 'full';
  panelStyle: ViewStyle;
  children: ReactNode;
};

/** A panel over the dimmed screen: what sheets and dialogs share. */
export function Overlay(props: Props) {
  const { present, shown } = usePresence(props.visible);
  // Drawn anew at each opening, which puts it above whatever else is open by then.
  return present && <Layer {...props} shown={shown} />;
}

type LayerProps = Props & { shown: Animated.Value };

function Layer({ visible, shown, onClose, label, kind, panelStyle, children }: LayerProps) {
  const { c } = useTheme();
  const { height } = useWindowDimensions();
  useFocusReturn();
  useAwakeScreen();
  useClosedByBack(visible, onClose);
  const tallest = height * 0.88;
  const below = shown.interpolate({ inputRange: [0, 1], outputRange: [tallest, 0] });
  const isSheet = kind === 'sheet';

  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onClose}
      aria-label={label}
    >
      {/* What is on its way out takes no taps either. */}
      <DoubleTapGuard shown={Number(visible)} style={{ flex: 1 }}>
        {/* A dialog fades together with its backdrop, a sheet stays solid while it slides. */}
        <Animated.View style={{ flex: 1, opacity: isSheet ? 1 : shown }}>
          {/* Before the backdrop, because the keyboard's focus goes to what comes first: a sheet as a whole, in
            which the next Tab finds the first control, or the first button of a dialog. */}
          <KeyboardRoom style={[styles.room, styles[kind]]}>
            <Animated.View
              tabIndex={isSheet ? -1 : undefined}
              style={[
                styles.panel,
                kind !== 'full' && { maxHeight: tallest },
                panelStyle,
                isSheet && { transform: [{ translateY: below }] },
              ]}
            >
              <Frozen still={!visible}>{children}</Frozen>
            </Animated.View>
          </KeyboardRoom>
          <Animated.View style={[StyleSheet.absoluteFill, isSheet && { opacity: shown }]}>
            <Press
              label="Fechar"
              onPress={onClose}
              pressedStyle={null}
              style={[styles.backdrop, { backgroundColor: c.overlay, outlineColor: c.accentInk }]}
            />
          </Animated.View>
        </Animated.View>
      </DoubleTapGuard>
      {visible && <Outlet />}
    </Modal>
  );
}

const styles = StyleSheet.create({
  room: { flex: 1, zIndex: 1, alignItems: 'center', pointerEvents: 'box-none' },
  sheet: { justifyContent: 'flex-end' },
  dialog: { justifyContent: 'center' },
  full: { alignItems: 'stretch' },
  panel: { flexShrink: 1, outlineColor: 'transparent' },
  backdrop: { flex: 1, cursor: 'auto', outlineOffset: -3 },
});

/** While a panel moves out it keeps its last content, though its owner may have emptied it already. */
const Frozen = memo(
  function Frozen({ children }: { still: boolean; children: ReactNode }) {
    return children;
  },
  (_, next) => next.still,
);

/** A browser's back button closes what is on top, as a phone's does. */
function useClosedByBack(visible: boolean, onClose: () => void) {
  const close = useEffectEvent(onClose);
  useEffect(() => (visible ? onBackKey(() => close()) : undefined), [visible]);
}

/** In a browser the keyboard's focus goes back to where it was before the panel opened. */
function useFocusReturn() {
  const [before] = useState(() => (Platform.OS === 'web' ? document.activeElement : null));
  useEffect(
    () => () => {
      if (before instanceof HTMLElement) before.focus({ preventScroll: true });
    },
    [before],
  );
}
