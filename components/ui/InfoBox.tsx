/*
 * Draws a tinted, rounded row with an icon beside a text that takes the remaining width. The tone
 * decides the colours and how a screen reader announces the text: "danger" interrupts what is
 * being read, the others wait their turn.
 */
import { View } from 'react-native';

import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Ico } from './Ico';
import { T } from './T';

type Props = {
  text: string;
  icon?: IconName;
  /** "warn" for what needs attention, "danger" for what went wrong. */
  tone?: 'info' | 'warn' | 'danger';
};

/** A word to the person between the things of a screen. */
export function InfoBox({ text, icon = 'information-circle-outline', tone = 'info' }: Props) {
  const { c, fs, sp } = useTheme();
  // Background first, then the icon's colour. A "danger" box gets dangerSoft behind a danger icon
  // while its words keep the default tone; "warn" colours the words as well.
  const [back, front] = {
    info: [c.accentSoft, c.accentInk],
    warn: [c.warnSoft, c.warn],
    danger: [c.dangerSoft, c.danger],
  }[tone];
  return (
    <View
      style={{
        flexDirection: 'row',
        gap: 10,
        padding: sp(14),
        marginBottom: sp(14),
        borderRadius: 14,
        backgroundColor: back,
      }}
    >
      <Ico name={icon} size={fs(20)} color={front} />
      <T
        size={14}
        tone={tone === 'warn' ? 'warn' : 'default'}
        accessibilityLiveRegion={tone === 'danger' ? 'assertive' : 'polite'}
        style={{ flex: 1 }}
      >
        {text}
      </T>
    </View>
  );
}
