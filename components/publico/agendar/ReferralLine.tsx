import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Icon } from '../frame/Icon';

export function ReferralLine() {
  const { c } = useTheme();
  return (
    <View style={{ flexDirection: 'row', gap: 10 }}>
      <Icon name="gift" color={c.accentInk} />
      <T size={14} tone="muted" style={{ flex: 1 }}>
        Você veio por indicação. Se for seu primeiro horário, a indicação é registrada (e o desconto, se
        houver, aparece no valor).
      </T>
    </View>
  );
}
