/*
 * Puts its children in a full-screen modal, centred and scrollable when they don't fit. A request
 * to close goes to leaveApp, so nothing in here takes the cover away: it goes when its parent
 * stops rendering it.
 */
import { useLayoutEffect, useRef, type ReactNode } from 'react';
import { Modal, ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTheme } from '@/lib/theme/ThemeProvider';
import { aloneOnScreen } from '@/native/aloneOnScreen';
import { leaveApp } from '@/native/leaveApp';

/** Lies over the whole app, also over open sheets. The back key leaves the app, never the cover. */
export function Cover({ label, children }: { label: string; children: ReactNode }) {
  return (
    <Modal statusBarTranslucent navigationBarTranslucent onRequestClose={leaveApp} aria-label={label}>
      <Page>{children}</Page>
    </Modal>
  );
}

/**
 * A component of its own inside the Modal, so that its effect runs when this content is mounted
 * and the ref already points at the view.
 */
function Page({ children }: { children: ReactNode }) {
  const { c, sp } = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  const view = useRef<View>(null);
  // A layout effect runs before the cover is painted, and what aloneOnScreen returns is the
  // clean-up for when the cover goes.
  useLayoutEffect(() => aloneOnScreen(view.current), []);
  return (
    <View ref={view} style={{ flex: 1, backgroundColor: c.bg }}>
      <ScrollView
        contentContainerStyle={{
          flexGrow: 1,
          justifyContent: 'center',
          alignSelf: 'center',
          width: '100%',
          maxWidth: 420,
          gap: sp(12),
          padding: sp(24),
          paddingTop: sp(24) + top,
          paddingBottom: sp(24) + bottom,
        }}
      >
        {children}
      </ScrollView>
    </View>
  );
}
