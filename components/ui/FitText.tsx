import type { StyleProp, TextStyle } from 'react-native';

import { isAmount, wholeAmounts } from './amounts';
import { OneLine } from './OneLine';

type Props = { children: string; size: number; color: string; style?: StyleProp<TextStyle> };

/** As a part of the size asked for. */
export const SMALLEST = 0.75;

/** A bold line that shrinks until it fits; what would be too small to read goes on over more lines instead. */
export const FitText = ({ children, size, color, style }: Props) => (
  <OneLine
    allowFontScaling={false}
    smallest={isAmount(children) ? 0 : SMALLEST}
    style={[{ flexShrink: 1, color, fontSize: size, fontWeight: '800' }, style]}
  >
    {wholeAmounts(children)}
  </OneLine>
);
