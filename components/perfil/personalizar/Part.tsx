import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Panel, T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { title?: string; text?: string; children: ReactNode };

/** One part of the screen, with room between what stands in it. */
export function Part({ title, text, children }: Props) {
  const { sp } = useTheme();
  return (
    <Panel title={title}>
      <View style={{ gap: sp(12), paddingVertical: title ? 0 : sp(10) }}>
        {text && (
          <T size={14} tone="muted">
            {text}
          </T>
        )}
        {children}
      </View>
    </Panel>
  );
}
