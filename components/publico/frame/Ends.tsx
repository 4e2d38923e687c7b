import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { Fill } from '@/components/ui/Fill';

type Props = {
  children: ReactNode;
  /** Stands at the right: a price, a button. Where it doesn't fit it goes below. */
  end: ReactNode;
  least?: number;
  style?: StyleProp<ViewStyle>;
};

/** A line of a list or a bill, with what belongs to it at its end. */
export function Ends({ children, end, least, style }: Props) {
  return (
    <View style={[{ flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 }, style]}>
      <Fill least={least}>{children}</Fill>
      {end}
    </View>
  );
}
