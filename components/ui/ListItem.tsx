import { View, type TextStyle, type ViewStyle } from 'react-native';

import type { AreaKey } from '@/lib/theme/colors';
import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Ico } from './Ico';
import { IconCircle } from './IconCircle';
import { itemLabel } from './itemLabel';
import { Press } from './Press';
import { T, type Tone } from './T';
import { longestWord } from './textWidth';

type Props = {
  title: string;
  subtitle?: string;
  icon?: IconName;
  iconColor?: string;
  iconBg?: string;
  area?: AreaKey;
  /** Texts at the right end, one over the other. */
  right?: string;
  rightSub?: string;
  rightTone?: Tone;
  onPress?: () => void;
  /** False for a row that changes something where it stands, and leads nowhere. */
  chevron?: boolean;
  /** Lets long texts run on over more lines; otherwise they are cut. */
  wrap?: boolean;
  /** The last row of a list has no line below it. */
  last?: boolean;
  /** Said by screen readers together with the row's texts. */
  accessibilityLabel?: string;
};

export function ListItem({ onPress, chevron = true, last, accessibilityLabel, ...texts }: Props) {
  const { c, fs, sp } = useTheme();
  const row: ViewStyle = {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingVertical: sp(12),
    borderBottomWidth: last ? 0 : 1,
    borderBottomColor: c.border,
  };
  if (!onPress) {
    return (
      <View style={row}>
        <Content {...texts} />
      </View>
    );
  }
  return (
    <Press
      label={itemLabel(texts.title, [texts.subtitle, texts.right, texts.rightSub], accessibilityLabel)}
      onPress={onPress}
      style={row}
    >
      <Content {...texts} />
      {chevron && <Ico name="chevron-forward" size={fs(18)} color={c.muted} />}
    </Press>
  );
}

type ContentProps = Omit<Props, 'onPress' | 'chevron' | 'last' | 'accessibilityLabel'>;

function Content({
  title,
  subtitle,
  icon,
  iconColor,
  iconBg,
  area,
  right,
  rightSub,
  rightTone,
  wrap,
}: ContentProps) {
  const { fs } = useTheme();
  return (
    <>
      {icon && <IconCircle icon={icon} color={iconColor} bg={iconBg} area={area} size={40} />}
      <View style={{ flex: 1 }}>
        <View style={LINE}>
          <T
            size={15}
            weight="600"
            // As long as people's names are, in letters of any size.
            numberOfLines={wrap ? undefined : 3}
            // Where a word of it doesn't fit beside the amount, that goes below.
            style={[FIRST, { flexBasis: Math.ceil(fs(15) * longestWord(title)) }]}
          >
            {title}
          </T>
          {right && (
            <T size={15} weight="700" tone={rightTone} style={SECOND}>
              {right}
            </T>
          )}
        </View>
        {(subtitle || rightSub) && (
          <View style={LINE}>
            {subtitle && (
              <T
                size={13}
                tone="muted"
                numberOfLines={wrap ? undefined : 2}
                style={[FIRST, { flexBasis: Math.ceil(fs(13) * longestWord(subtitle)) }]}
              >
                {subtitle}
              </T>
            )}
            {rightSub && (
              <T size={12} tone="muted" style={SECOND}>
                {rightSub}
              </T>
            )}
          </View>
        )}
      </View>
    </>
  );
}

const LINE: ViewStyle = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  alignItems: 'baseline',
  justifyContent: 'flex-end',
  columnGap: 8,
};
const FIRST: TextStyle = { flexGrow: 1, flexShrink: 1 };
const SECOND: TextStyle = { flexShrink: 1, textAlign: 'right' };
