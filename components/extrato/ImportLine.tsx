import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { Check } from './Check';

type Props = {
  /** Whether it comes in. */
  include: boolean;
  /** Of the box to tick. */
  label: string;
  onCheck: () => void;
  children: ReactNode;
};

/** A line of a file that is about to be imported. */
export function ImportLine({ include, label, onCheck, children }: Props) {
  const { c, sp } = useTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        gap: 4,
        marginLeft: -10,
        paddingVertical: sp(10),
        borderBottomWidth: 1,
        borderBottomColor: c.border,
      }}
    >
      <Check on={include} label={label} onPress={onCheck} />
      {children}
    </View>
  );
}
