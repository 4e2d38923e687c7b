import { View, type TextStyle, type ViewStyle } from 'react-native';

import type { AreaKey } from '@/lib/theme/colors';
import type { IconName } from '@/lib/theme/icons';
import { MOST_LETTERS, useTheme } from '@/lib/theme/ThemeProvider';

import { Ends } from './Ends';
import { Ico } from './Ico';
import { IconCircle } from './IconCircle';
import { itemLabel } from './itemLabel';
import { Press } from './Press';
import { T, type Tone } from './T';
import { twoLines } from './textWidth';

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
  const { letters } = useTheme();
  return (
    <>
      {/* The words of the largest letters need its room. */}
      {icon && letters <= MOST_LETTERS && (
        <IconCircle icon={icon} color={iconColor} bg={iconBg} area={area} size={40} />
      )}
      <View style={{ flex: 1 }}>
        <Ends
          least={twoLines(title, 15)}
          end={
            right && (
              <T size={15} weight="700" tone={rightTone} style={END}>
                {right}
              </T>
            )
          }
        >
          {/* As long as people's names are on the narrowest phones. */}
          <T size={15} weight="600" numberOfLines={wrap ? undefined : 4}>
            {title}
          </T>
        </Ends>
        {(subtitle || rightSub) && (
          <Ends
            least={twoLines(subtitle ?? '', 13)}
            end={
              rightSub && (
                <T size={12} tone="muted" style={END}>
                  {rightSub}
                </T>
              )
            }
          >
            {subtitle && (
              // An amount is never cut.
              <T size={13} tone="muted" numberOfLines={wrap || subtitle.includes('R$') ? undefined : 2}>
                {subtitle}
              </T>
            )}
          </Ends>
        )}
      </View>
    </>
  );
}

const END: TextStyle = { flexShrink: 1, textAlign: 'right' };
