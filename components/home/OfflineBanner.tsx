import { useMemo, useState, type PropsWithChildren } from 'react';
import { View, type ViewProps } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';

import { Ico, T } from '@/components/ui';
import { offlineLine } from '@/lib/data/sync/offlineTexts';
import { useOnline } from '@/lib/data/sync/online';
import { useSyncState } from '@/lib/data/sync/useSync';
import { useTheme } from '@/lib/theme/ThemeProvider';

const GAP = 8;

/** Says that there is no connection. People work offline for hours, so the screens make room for it. */
export function OfflineBanner({ children }: PropsWithChildren) {
  const online = useOnline();
  const insets = useSafeAreaInsets();
  const [height, setHeight] = useState(0);
  const room = online ? 0 : GAP + height;
  const below = useMemo(() => ({ ...insets, top: insets.top + room }), [insets, room]);
  return (
    <>
      <SafeAreaInsetsContext value={below}>{children}</SafeAreaInsetsContext>
      {!online && (
        <Bar top={insets.top + GAP} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} />
      )}
    </>
  );
}

function Bar({ top, onLayout }: { top: number } & Pick<ViewProps, 'onLayout'>) {
  const { c } = useTheme();
  const { pendingCount } = useSyncState();
  return (
    <View
      role="alert"
      aria-live="polite"
      onLayout={onLayout}
      style={{
        position: 'absolute',
        top,
        left: 12,
        right: 12,
        zIndex: 60,
        flexDirection: 'row',
        alignItems: 'center',
        gap: 10,
        paddingVertical: 10,
        paddingHorizontal: 14,
        borderRadius: 14,
        pointerEvents: 'none',
        backgroundColor: c.text,
      }}
    >
      <Ico name="cloud-offline-outline" size={18} color={c.bg} />
      <T size={13} weight="700" style={{ flex: 1, color: c.bg }}>
        {offlineLine(pendingCount)}
      </T>
    </View>
  );
}
