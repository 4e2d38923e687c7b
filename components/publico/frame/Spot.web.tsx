import { View } from 'react-native';

import type { SpotProps } from './Spot';

/** A press of a button inside comes here as well, after the button has had it. */
export function Spot({ onPress, style, children }: SpotProps) {
  const events: object = { onClick: onPress };
  return (
    <View {...events} style={[style, onPress && { cursor: 'pointer' }]}>
      {children}
    </View>
  );
}
