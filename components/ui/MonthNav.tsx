import { View } from 'react-native';

import { monthCaption, shiftMonth, type Month } from '@/lib/format/months';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { IconButton } from './IconButton';
import { T } from './T';

type Props = { month: Month; onChange: (month: Month) => void };

/** The month that a screen shows, between two arrows to its neighbours. */
export function MonthNav({ month, onChange }: Props) {
  const { sp } = useTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: sp(14) }}>
      <IconButton icon="chevron-back" label="Mês anterior" onPress={() => onChange(shiftMonth(month, -1))} />
      <T size={17} weight="700" style={{ flex: 1, textAlign: 'center' }} accessibilityLiveRegion="polite">
        {monthCaption(month)}
      </T>
      <IconButton icon="chevron-forward" label="Próximo mês" onPress={() => onChange(shiftMonth(month, 1))} />
    </View>
  );
}
