import type { ComponentProps, ReactNode } from 'react';
import { View } from 'react-native';

import { useIsWhole } from '@/lib/data/sync/syncState';
import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Illustration } from './art/Illustration';
import { Ico } from './Ico';
import { SkeletonList } from './SkeletonList';
import { T } from './T';

type Props = {
  title: string;
  text?: string;
  /** Usually the button that fills the emptiness. */
  action?: ReactNode;
  /** False while the records are read from the device. */
  isRead?: boolean;
  /** Inside a panel it has no frame of its own. */
  inPanel?: boolean;
} & (
  { art: ComponentProps<typeof Illustration>['name']; icon?: undefined } | { icon: IconName; art?: undefined }
);

/** What a list or screen shows when there is nothing to show; on a new phone, once its records have arrived. */
export function EmptyState({ isRead = true, ...props }: Props) {
  return useIsWhole(isRead) ? <Empty {...props} /> : <SkeletonList />;
}

function Empty({ title, text, action, inPanel, art, icon }: Props) {
  const { c, fs, sp } = useTheme();
  return (
    <View
      style={[
        { alignItems: 'center', paddingVertical: sp(8) },
        !inPanel && {
          paddingTop: sp(24),
          paddingBottom: sp(26),
          paddingHorizontal: sp(20),
          marginBottom: sp(12),
          borderRadius: 20,
          borderWidth: 1,
          borderColor: c.border,
          backgroundColor: c.surface,
        },
      ]}
    >
      {art ? (
        <View style={{ marginBottom: sp(6) }}>
          <Illustration name={art} width={fs(180)} />
        </View>
      ) : (
        <View
          style={{
            width: 56,
            height: 56,
            alignItems: 'center',
            justifyContent: 'center',
            marginBottom: sp(10),
            borderRadius: 28,
            backgroundColor: c.accentSoft,
          }}
        >
          <Ico name={icon} size={fs(26)} color={c.accentInk} />
        </View>
      )}
      <T size={17} weight="800" style={{ letterSpacing: -0.2, textAlign: 'center' }}>
        {title}
      </T>
      {text && (
        <T size={14} tone="muted" style={{ marginTop: 6, maxWidth: 320, textAlign: 'center' }}>
          {text}
        </T>
      )}
      {action && <View style={{ maxWidth: '100%', marginTop: sp(14) }}>{action}</View>}
    </View>
  );
}
