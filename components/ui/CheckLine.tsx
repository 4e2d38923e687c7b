/*
 * Draws a round mark beside a label or other content, for a point that is met, open or in need of
 * attention. The sign follows `ok` and `warn` alone, while `markColor` also weighs `tone`, so a
 * tone can recolour the mark without changing its sign. With a label the row is one group for
 * screen readers, which begins with "Sim" or "Pendente".
 */
import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import type { ThemeColors } from '@/lib/theme/colors';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Ico } from './Ico';
import { T } from './T';

type Props = {
  ok?: boolean;
  /** Of what is not ok: it needs attention. */
  warn?: boolean;
  size?: number;
  tone?: 'danger' | 'muted' | 'green';
  style?: StyleProp<ViewStyle>;
} & ({ label: string; children?: undefined } | { label?: undefined; children: ReactNode });

/** One line of a checklist. */
export function CheckLine({ ok = true, warn = false, label, size = 14, tone, style, children }: Props) {
  const { c, fs } = useTheme();
  const color = markColor(c, { ok, warn, tone });
  // At the default size of 14 the disc is fs(20) across and its icon fs(14).
  const across = fs(size + 6);
  return (
    <View
      {...(label && {
        role: 'group',
        accessible: true,
        'aria-label': `${ok ? 'Sim' : 'Pendente'}: ${label}`,
      })}
      style={[{ flexDirection: 'row', alignItems: 'flex-start', gap: 8, paddingVertical: 2 }, style]}
    >
      <View
        style={{
          width: across,
          height: across,
          alignItems: 'center',
          justifyContent: 'center',
          marginTop: 1,
          borderRadius: across / 2,
          backgroundColor: `${color}22`,
        }}
      >
        <Ico name={ok ? 'checkmark' : warn ? 'alert' : 'remove'} size={fs(size)} color={color} />
      </View>
      {label === undefined ? (
        <View style={{ flex: 1 }}>{children}</View>
      ) : (
        <T
          size={size}
          weight={tone === 'green' ? '700' : '500'}
          tone={tone === 'green' ? 'green' : 'default'}
          style={{ flex: 1, lineHeight: 1.4 * fs(size) }}
        >
          {label}
        </T>
      )}
    </View>
  );
}

/**
 * Has to give "#RRGGBB", because `CheckLine` appends 22 to it as the alpha of the disc.
 */
function markColor(c: ThemeColors, { ok, warn, tone }: Pick<Props, 'ok' | 'warn' | 'tone'>): string {
  // These two win even over `ok`; 'green' falls through, so an open point with that tone keeps a
  // muted or warning mark.
  if (tone === 'danger' || tone === 'muted') return c[tone];
  if (ok) return c.green;
  return warn ? c.warn : c.muted;
}
