import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Ico, T } from '@/components/ui';
import { useData } from '@/lib/data/DataProvider';
import { offlineLine } from '@/lib/data/offlineTexts';
import { useOnline } from '@/lib/data/online';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function OfflineBanner() {
  const online = useOnline();
  const { c } = useTheme();
  const { top } = useSafeAreaInsets();
  const data = useData();
  if (online) return null;
  return (
    <View
      role="alert"
      aria-live="polite"
      style={{
        position: 'absolute',
        top: top + 8,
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
        {offlineLine(data?.pendingCount ?? 0)}
      </T>
    </View>
  );
}
