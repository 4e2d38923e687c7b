import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { policyLines } from '@/lib/publico/agenda';
import type { BookingPolicy } from '@/lib/publico/answers';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Icon } from '../frame/Icon';
import { Tap } from '../frame/Tap';

type Props = { policy: BookingPolicy; accepted: boolean; onToggle: () => void };

const ACCEPT = 'Li e aceito a política de cancelamento';

export function PolicyBox({ policy, accepted, onToggle }: Props) {
  const { c } = useTheme();
  return (
    <View style={{ gap: 6, padding: 14, borderRadius: 16, borderWidth: 1, borderColor: c.border }}>
      <T weight="700">Política de cancelamento</T>
      {policyLines(policy).map((line) => (
        <T key={line} size={14} tone="muted">
          {line}
        </T>
      ))}
      <Tap
        role="checkbox"
        label={ACCEPT}
        chosen={accepted}
        onPress={onToggle}
        style={{ minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12 }}
      >
        <View
          style={{
            width: 28,
            height: 28,
            alignItems: 'center',
            justifyContent: 'center',
            borderRadius: 9,
            borderWidth: 2,
            borderColor: accepted ? c.accent : c.muted,
            backgroundColor: accepted ? c.accent : 'transparent',
          }}
        >
          {accepted && <Icon name="check" color={c.onAccent} size={16} />}
        </View>
        <T size={15} weight="600" style={{ flex: 1 }}>
          {ACCEPT}
        </T>
      </Tap>
    </View>
  );
}
