import { View } from 'react-native';

import { T, type Tone } from './T';

type Props = { label: string; value: string; large?: boolean; tone?: Tone };

/** One line of a bill or a month: what, and how much. */
export function TotalLine({ label, value, large, tone }: Props) {
  const text = large ? ({ size: 20, weight: '800' } as const) : ({ size: 15 } as const);
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'space-between', gap: 12, paddingVertical: 4 }}>
      <T {...text} style={{ flexShrink: 1 }}>
        {label}
      </T>
      <T {...text} tone={tone} style={{ flexShrink: 0, maxWidth: '65%', textAlign: 'right' }}>
        {value}
      </T>
    </View>
  );
}
