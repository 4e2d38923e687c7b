import { useWindowDimensions, View } from 'react-native';

import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { FitText, SMALLEST } from './FitText';
import { Ico } from './Ico';
import { SIDE } from './side';
import { T, toneColor, type Tone } from './T';

type Props = {
  label: string;
  /** Null until it is known: its place is kept. */
  value: string | number | null;
  tone?: Tone;
  icon?: IconName;
  note?: string;
  /** Where label and value, read one after the other, don't make sense. */
  accessibilityLabel?: string;
};

/** Their usual width, as a part of the font size. */
const DIGIT = 0.5;
const LETTER = 0.6;

/** A figure with its name; two stand side by side in a `Row`, unless one is too long for that. */
export function Stat({ label, value, tone = 'default', icon, note, accessibilityLabel }: Props) {
  const { c, fs, sp } = useTheme();
  const { width } = useWindowDimensions();
  const shown = String(value ?? '\u00a0');
  const longestWord = Math.max(...label.split(' ').map(({ length }) => length));
  const narrowest = Math.max(SMALLEST * fs(24) * DIGIT * shown.length, fs(13) * LETTER * longestWord);
  return (
    <View
      accessible
      accessibilityRole="text"
      aria-label={accessibilityLabel ?? `${label}: ${shown}${note ? `. ${note}` : ''}`}
      style={{
        flexBasis: '47%',
        flexGrow: 1,
        minWidth: Math.min(narrowest + 2 * sp(14), width - 2 * sp(SIDE)),
        alignSelf: 'stretch',
        padding: sp(14),
        borderRadius: 16,
        borderWidth: 1,
        borderColor: c.border,
        backgroundColor: c.surface,
      }}
    >
      <View style={{ flexDirection: 'row', gap: 6 }}>
        {icon && <Ico name={icon} size={fs(16)} color={toneColor(c, tone)} />}
        <T size={13} tone="muted" weight="600" style={{ flexShrink: 1 }}>
          {label}
        </T>
      </View>
      <FitText size={fs(24)} color={toneColor(c, tone)} style={{ marginTop: 6 }}>
        {shown}
      </FitText>
      {note && (
        <T size={13} tone="muted">
          {note}
        </T>
      )}
    </View>
  );
}
