import { View } from 'react-native';

import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Ico } from './Ico';
import { T } from './T';

type Props = { text: string; icon?: IconName; /** Of something that needs attention. */ warn?: boolean };

/** A word to the person between the things of a screen. */
export function InfoBox({ text, icon = 'information-circle-outline', warn = false }: Props) {
  const { c, fs, sp } = useTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        gap: 10,
        padding: sp(14),
        marginBottom: sp(14),
        borderRadius: 14,
        backgroundColor: warn ? c.warnSoft : c.accentSoft,
      }}
    >
      <Ico name={icon} size={fs(20)} color={warn ? c.warn : c.accentInk} />
      <T size={14} tone={warn ? 'warn' : 'default'} accessibilityLiveRegion="polite" style={{ flex: 1 }}>
        {text}
      </T>
    </View>
  );
}
