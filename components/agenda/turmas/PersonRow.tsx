import { View } from 'react-native';

import { Chip, T } from '@/components/ui';

type Props = { text: string; action: string; accessibilityLabel: string; onPress: () => void };

/** Somebody in a class or waiting for it, and what takes them out. */
export function PersonRow({ text, action, accessibilityLabel, onPress }: Props) {
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 6 }}>
      <T style={{ flex: 1 }}>{text}</T>
      <Chip label={action} accessibilityLabel={accessibilityLabel} onPress={onPress} />
    </View>
  );
}
