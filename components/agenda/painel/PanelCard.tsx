/*
 * Frames a piece of the side of the panel: a heading in the given colour, perhaps a number at its
 * right, and below it whatever the caller passes in. The background comes from usePanelLook, so it
 * lets a page photo through.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { usePanelLook } from './look';

type Props = {
  title: string;
  /** Of the title. */
  color: string;
  /** Of the edge; a plain one without. */
  border?: string;
  /** At the right of the title. */
  count?: number;
  children: ReactNode;
};

/**
 * A given border also doubles the width of the edge, from 1 to 2. A count of 0 is still shown,
 * since only undefined leaves it out.
 */
export function PanelCard({ title, color, border, count, children }: Props) {
  const { c, sp } = useTheme();
  const { surface } = usePanelLook();
  const heading = { color, letterSpacing: 1 };
  return (
    <View
      style={{
        gap: sp(6),
        padding: sp(16),
        borderRadius: sp(20),
        borderWidth: border ? 2 : 1,
        borderColor: border ?? c.border,
        backgroundColor: surface,
      }}
    >
      <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
        <T heading={2} size={13} weight="800" style={heading}>
          {title}
        </T>
        {count !== undefined && (
          <T size={13} weight="800" style={heading}>
            {String(count)}
          </T>
        )}
      </View>
      {children}
    </View>
  );
}
