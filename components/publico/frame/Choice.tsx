import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { T } from '@/components/ui/T';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Tap } from './Tap';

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
    <Tap
      role={radio ? 'radio' : 'button'}
      label={label}
      chosen={selected}
      onPress={onPress}
      style={[
        {
          minHeight: 52,
          maxWidth: '100%',
          justifyContent: 'center',
          paddingHorizontal: sp(14),
          paddingVertical: 8,
          borderRadius: 16,
          borderWidth: 1.5,
          borderColor: selected ? c.accentInk : c.border,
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
    </Tap>
  );
}
