import { View } from 'react-native';

import { InSight, SwitchRow } from '@/components/ui';
import type { ToldMoney } from '@/lib/extrato/useTold';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What the typed money settles, between the fields of its form. Nearly always there is no such row. */
export function ToldRow({ meant }: Pick<ToldMoney, 'meant'>) {
  const { sp } = useTheme();
  if (!meant) return null;
  const { title, subtitle, isOn, turn } = meant;
  return (
    <View style={{ marginTop: sp(-8), marginBottom: sp(6) }}>
      <InSight news={title}>
        <SwitchRow title={title} subtitle={isOn ? subtitle : undefined} value={isOn} onChange={turn} />
      </InSight>
    </View>
  );
}
