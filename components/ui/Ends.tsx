import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { Fill } from './Fill';

type Props = {
  children: ReactNode;
  /** Stands at the right: an amount, a button. Where it doesn't fit it goes below. */
  end: ReactNode;
  /** The room that is left for `children` at least; see `twoLines`. */
  least?: number;
  style?: StyleProp<ViewStyle>;
};

/** A line of a list or a bill, with what belongs to it at its end. */
export function Ends({ children, end, least, style }: Props) {
  return (
    <View style={[LINE, style]}>
      <Fill least={least}>{children}</Fill>
      {end}
    </View>
  );
}

const LINE: ViewStyle = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  alignItems: 'baseline',
  justifyContent: 'flex-end',
  columnGap: 12,
};
