/*
 * Draws a tinted box with an optional icon. A plain string gets the box's own text style; other
 * children, such as the lines in ReadyStep, are placed as they are and must bring their own T,
 * since React Native doesn't allow bare strings in a View.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Ico, T, type IconName } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { icon?: IconName; children: ReactNode };

/** A line that stands out from the text around it. */
export function Highlight({ icon, children }: Props) {
  const { c, fs, sp } = useTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        gap: 10,
        padding: sp(12),
        marginBottom: sp(16),
        borderRadius: 14,
        backgroundColor: c.accentSoft,
      }}
    >
      {icon && <Ico name={icon} size={fs(20)} color={c.accentInk} />}
      <View style={{ flex: 1, gap: 4 }}>
        {typeof children === 'string' ? (
          <T size={14} weight="600">
            {children}
          </T>
        ) : (
          children
        )}
      </View>
    </View>
  );
}
