import { View } from 'react-native';

import { T, type Tone } from '@/components/ui';

/** An amount with its name above it. */
export const Figure = ({ label, value, tone }: { label: string; value: string; tone?: Tone }) => (
  <View accessible aria-label={`${label}: ${value}`}>
    <T size={12} tone="muted">
      {label}
    </T>
    <T weight="800" tone={tone}>
      {value}
    </T>
  </View>
);
