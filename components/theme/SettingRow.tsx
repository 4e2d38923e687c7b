import { Pressable, View } from 'react-native';
import { IconCircle, itemLabel, T, type IconName } from '@/components/ui';
import { focusRing } from '@/components/ui/focusRing';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  icon: IconName;
  iconColor: string;
  iconBg: string;
  title: string;
  subtitle?: string;
  /** How it stands now: "Ativo", "Desligado". */
  state?: string;
  stateTone?: 'accent' | 'muted';
  accessibilityLabel?: string;
  last?: boolean;
  onPress: () => void;
};

/**
 * A setting that changes where it stands. Unlike a list row it leads nowhere, and its texts explain: they are
 * never cut, and in large type the state moves below them.
 */
export function SettingRow({ title, subtitle, state, stateTone = 'accent', last, ...props }: Props) {
  const { c, fs, sp } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={itemLabel(title, [subtitle, state], props.accessibilityLabel)}
      onPress={props.onPress}
      style={({ pressed }) => [
        focusRing(c.accent),
        {
          flexDirection: 'row',
          alignItems: 'center',
          gap: 12,
          minHeight: 56,
          paddingVertical: sp(12),
          borderBottomWidth: last ? 0 : 1,
          borderBottomColor: c.border,
        },
        pressed && { opacity: 0.6 },
      ]}
    >
      <IconCircle icon={props.icon} color={props.iconColor} bg={props.iconBg} size={40} />
      <View style={{ flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12 }}>
        <View style={{ flexGrow: 1, flexShrink: 1, flexBasis: fs(90) }}>
          <T size={15} weight="600">
            {title}
          </T>
          {subtitle && (
            <T size={13} tone="muted">
              {subtitle}
            </T>
          )}
        </View>
        {state && (
          <T size={15} weight="700" tone={stateTone}>
            {state}
          </T>
        )}
      </View>
    </Pressable>
  );
}
