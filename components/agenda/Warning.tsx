/*
 * Draws a tinted box with a title above whatever is passed as children, with the alert role for
 * screen readers; it has no state and no buttons of its own.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What stands in the way of a time; it stops nobody. */
export function Warning({ title, children }: { title: string; children: ReactNode }) {
  const { c, sp } = useTheme();
  // The `55` added to the border colour is its alpha, one third, so `c.warn` has to be a six-digit
  // hex colour.
  return (
    <View
      role="alert"
      style={{
        gap: 2,
        padding: sp(14),
        marginBottom: sp(14),
        borderRadius: 14,
        borderWidth: 1,
        borderColor: `${c.warn}55`,
        backgroundColor: c.warnSoft,
      }}
    >
      <T weight="800" tone="warn">
        {title}
      </T>
      {children}
    </View>
  );
}
