/*
 * Shows the state of the connection as a coloured dot, with its label beside it unless space is
 * short.
 */
import { View } from 'react-native';

import { T } from '@/components/ui';
import { useConnection } from '@/lib/agenda/painel/useConnection';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function Connection({ compact }: { compact: boolean }) {
  const { c, sp } = useTheme();
  const { label, tone } = useConnection();
  // Width, height and radius share this size, which makes the dot round.
  const dot = sp(10);
  // The compact form has no text, so the label on the group is what tells a screen reader the
  // state. A tone needs both its own colour and its "Soft" one in the theme.
  return (
    <View
      role="img"
      aria-label={label}
      style={{
        flexShrink: 1,
        flexDirection: 'row',
        alignItems: 'center',
        gap: sp(8),
        paddingHorizontal: compact ? sp(4) : sp(12),
        paddingVertical: sp(6),
        borderRadius: 999,
        backgroundColor: compact ? undefined : c[`${tone}Soft`],
      }}
    >
      <View style={{ width: dot, height: dot, borderRadius: dot, backgroundColor: c[tone] }} />
      {!compact && (
        <T size={14} weight="700" tone={tone} style={{ flexShrink: 1 }}>
          {label}
        </T>
      )}
    </View>
  );
}
