/*
 * Draws a small heading with an optional number and action on its line, and the content below.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { T } from './T';

type Props = {
  title: string;
  /**
   * Zero is shown as well; leaving it undefined is what hides the number.
   */
  count?: number;
  /** Stands at the right of the title. */
  action?: ReactNode;
  children?: ReactNode;
};

export function Section({ title, count, action, children }: Props) {
  const { sp } = useTheme();
  // Without children the outer margin is 0. An empty array still counts as children and keeps it.
  return (
    <View style={{ marginBottom: children ? sp(20) : 0 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: sp(10) }}>
        <T
          heading={2}
          size={13}
          weight="700"
          tone="muted"
          style={{ flex: 1, letterSpacing: 1, textTransform: 'uppercase' }}
        >
          {title}
          {count !== undefined && <T size={13} weight="700" tone="accent">{`  ${count}`}</T>}
        </T>
        {action}
      </View>
      {children}
    </View>
  );
}
