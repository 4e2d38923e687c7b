/*
 * Lays a one-line bar over the top of the screens and moves them down while it shows. The line
 * follows from the connection, the sync state and the account; the bar then measures itself, and
 * its height reaches the children as a larger top inset. Only the children get the enlarged
 * insets: the bar itself is placed by the real ones.
 */
import { useMemo, useState, type PropsWithChildren } from 'react';
import { View, type ViewProps } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';

import { Ico, T, type IconName } from '@/components/ui';
import { useAuth } from '@/lib/conta/AuthProvider';
import { offlineLine } from '@/lib/data/sync/offlineTexts';
import { useOnline } from '@/lib/data/sync/online';
import { useArriving, useSyncState } from '@/lib/data/sync/syncState';
import { useTheme } from '@/lib/theme/ThemeProvider';

const GAP = 8;
const ARRIVING = 'Seus dados estão chegando a este aparelho…';

type Props = PropsWithChildren<{
  /** The screen on show says itself that there is no connection. */
  isTold: boolean;
}>;

/**
 * Says that there is no connection, or that the records are still on their way to a new phone. People work offline for
 * hours, so the screens make room for it.
 */
export function OfflineBanner({ isTold, children }: Props) {
  const online = useOnline();
  const { user } = useAuth();
  const { pendingCount } = useSyncState();
  const arriving = useArriving();
  // Offline, the pending count and whether somebody is signed in decide the words, unless the
  // screen tells it already. False means no bar and no room for one.
  const line = online ? arriving && ARRIVING : !isTold && offlineLine(pendingCount, user !== null);
  const insets = useSafeAreaInsets();
  const [height, setHeight] = useState(0);
  // The height is 0 until the first layout, so at first only the gap is added. A bar 40 high then
  // gives 8 + 40 = 48.
  const room = line ? GAP + height : 0;
  // Kept between renders, since a new object would make each reader of the insets render again.
  const below = useMemo(() => ({ ...insets, top: insets.top + room }), [insets, room]);
  return (
    <>
      <SafeAreaInsetsContext value={below}>{children}</SafeAreaInsetsContext>
      {line && (
        <Bar
          icon={online ? 'cloud-download-outline' : 'cloud-offline-outline'}
          line={line}
          top={insets.top + GAP}
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        />
      )}
    </>
  );
}

type BarProps = { icon: IconName; line: string; top: number } & Pick<ViewProps, 'onLayout'>;

function Bar({ icon, line, top, onLayout }: BarProps) {
  const { c } = useTheme();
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
      <Ico name={icon} size={18} color={c.bg} />
      <T size={13} weight="700" style={{ flex: 1, color: c.bg }}>
        {line}
      </T>
    </View>
  );
}
