/*
 * Shows a short label, with an optional icon, in a small tinted box whose border and fill are
 * derived from the text colour.
 */
import { View } from 'react-native';

import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Ico } from './Ico';
import { T } from './T';

type Props = {
  label: string;
  /** "#RRGGBB", for the text, its border and its fill. */
  color: string;
  icon?: IconName;
};

/**
 * Two hex digits are appended to `color` as its opacity: 55 is about a third for the border, 24
 * about 14% for the fill. A short form or a named colour would break this.
 */
export function Badge({ label, color, icon }: Props) {
  const { fs } = useTheme();
  return (
    <View
      style={{
        maxWidth: '100%',
        flexDirection: 'row',
        alignItems: 'center',
        gap: 4,
        paddingHorizontal: 9,
        paddingVertical: 4,
        borderRadius: 8,
        borderWidth: 1,
        borderColor: `${color}55`,
        backgroundColor: `${color}24`,
      }}
    >
      {icon && <Ico name={icon} size={fs(13)} color={color} />}
      <T size={12} weight="800" style={{ flexShrink: 1, color }}>
        {label}
      </T>
    </View>
  );
}
