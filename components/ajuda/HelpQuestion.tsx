/*
 * Draws one entry of a help list that can be folded open. Which entry is open is the parent's
 * decision: a press only calls `onPress`, and `open` then sets the arrow, the expanded state for
 * screen readers and whether the answer is drawn.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { Button, Ico, Press, T } from '@/components/ui';
import type { HelpItem } from '@/lib/ajuda/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * `last` drops the line below the entry, so that the list does not end with a border.
 */
type Props = { item: HelpItem; open: boolean; last: boolean; onPress: () => void };

/** A question, and below it the answer once it is open. */
export function HelpQuestion({ item, open, last, onPress }: Props) {
  const { c, fs, sp } = useTheme();
  const { push } = useRouter();
  // The default label applies only where `link` is undefined. The button itself depends on `href`,
  // so a `link` without an `href` shows nothing.
  const { q, a, href, link = 'Abrir' } = item;
  return (
    <View style={{ borderBottomWidth: last ? 0 : 1, borderBottomColor: c.border }}>
      <Press
        label={q}
        aria-expanded={open}
        onPress={onPress}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          gap: 10,
          minHeight: 48,
          paddingVertical: sp(10),
          borderRadius: 8,
        }}
      >
        <T size={15} weight="600" style={{ flex: 1 }}>
          {q}
        </T>
        <Ico name={open ? 'chevron-up' : 'chevron-down'} size={fs(18)} color={c.muted} />
      </Press>
      {open && (
        <View style={{ alignItems: 'flex-start', gap: sp(10), paddingBottom: sp(14) }}>
          <T size={15} tone="muted">
            {a}
          </T>
          {href && (
            <Button small variant="secondary" icon="arrow-forward" label={link} onPress={() => push(href)} />
          )}
        </View>
      )}
    </View>
  );
}
