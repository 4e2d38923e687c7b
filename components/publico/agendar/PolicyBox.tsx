/*
 * Shows the cancellation policy line by line, with a check box to accept it. Whether it is
 * accepted is held by the caller; a press is only reported through onToggle.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { policyLines } from '@/lib/publico/agenda';
import type { BookingPolicy } from '@/lib/publico/answers';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { CheckBox } from '../frame/CheckBox';

type Props = { policy: BookingPolicy; accepted: boolean; onToggle: () => void };

export function PolicyBox({ policy, accepted, onToggle }: Props) {
  const { c } = useTheme();
  // Each line serves as its own key, so policyLines must not give the same sentence twice.
  return (
    <View style={{ gap: 6, padding: 14, borderRadius: 16, borderWidth: 1, borderColor: c.border }}>
      <T weight="700">Política de cancelamento</T>
      {policyLines(policy).map((line) => (
        <T key={line} size={14} tone="muted">
          {line}
        </T>
      ))}
      <CheckBox label="Li e aceito a política de cancelamento" checked={accepted} onToggle={onToggle} />
    </View>
  );
}
