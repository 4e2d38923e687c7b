import { View } from 'react-native';

import { Screen, SkeletonList, T } from '@/components/ui';

type Props = { title: string; label: string; back?: boolean };

/** A page that waits for a link to sign the person in. */
export function Waiting({ title, label, back }: Props) {
  return (
    <Screen title={title} back={back}>
      <View role="progressbar" aria-label={label}>
        <SkeletonList />
      </View>
      <T size={13} tone="muted" style={{ textAlign: 'center' }}>
        {label}
      </T>
    </Screen>
  );
}
