import type { ReactNode } from 'react';
import { Pressable, type StyleProp, type ViewStyle } from 'react-native';

import { chosen } from '@/components/ui/Chip';
import { focusRing } from '@/components/ui/focusRing';
import { T } from '@/components/ui/T';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  label: string;
  selected: boolean;
  onPress: () => void;
  /** One of a list of which exactly one is chosen. */
  radio?: boolean;
  /** In place of the label. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** Something to choose with the thumb: a service, a day, a time. */
export function Choice({ label, selected, onPress, radio, children, style }: Props) {
  const { c, sp } = useTheme();
  return (
    <Pressable
      role={radio ? 'radio' : 'button'}
      aria-label={label}
      {...(radio ? { 'aria-checked': selected } : chosen(selected))}
      onPress={onPress}
      style={[
        focusRing(c.text),
        {
          minHeight: 52,
          justifyContent: 'center',
          paddingHorizontal: sp(14),
          borderRadius: 16,
          borderWidth: 2,
          borderColor: selected ? c.accent : c.border,
          backgroundColor: selected ? c.accentSoft : c.surface,
        },
        style,
      ]}
    >
      {children ?? (
        <T weight="700" style={{ textAlign: 'center' }}>
          {label}
        </T>
      )}
    </Pressable>
  );
}
