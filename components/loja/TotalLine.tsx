/*
 * Sets a label and its amount at the two ends of a row, where `muted` touches the amount alone and
 * a long amount may shrink.
 */
import { View } from 'react-native';

import { T } from '@/components/ui';

type Props = { label: string; value: string; large?: boolean; muted?: boolean };

/** One line of a bill: what, and how much. */
export function TotalLine({ label, value, large, muted }: Props) {
  // Without `as const` the weight would widen to a plain string.
  const text = large ? ({ size: 20, weight: '800' } as const) : ({ size: 15 } as const);
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'space-between', gap: 12, paddingVertical: 4 }}>
      <T {...text}>{label}</T>
      <T {...text} tone={muted ? 'muted' : undefined} style={{ flexShrink: 1, textAlign: 'right' }}>
        {value}
      </T>
    </View>
  );
}
