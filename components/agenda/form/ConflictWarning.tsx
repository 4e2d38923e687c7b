import { View } from 'react-native';

import { T } from '@/components/ui';
import { conflictsWith } from '@/lib/agenda/conflicts';
import { useData } from '@/lib/data/DataProvider';
import type { Day, Time } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { id?: string; date: Day; time: Time };

/** Names the visits around a time. It warns only: some professionals attend two clients at once. */
export function ConflictWarning(when: Props) {
  const { appointments, clientById } = useData();
  const { c, sp } = useTheme();
  const conflicts = conflictsWith(appointments, when);
  if (conflicts.length === 0) return null;
  return (
    <View
      role="alert"
      style={{
        gap: 2,
        padding: sp(14),
        marginBottom: sp(14),
        borderRadius: 14,
        borderWidth: 1.5,
        borderColor: c.warn,
        backgroundColor: c.warnSoft,
      }}
    >
      <T weight="800" tone="warn">
        Atenção: conflito de horário
      </T>
      {conflicts.map(({ id, clientId, time, service }) => (
        <T key={id} size={14}>{`${time} · ${clientById(clientId)?.name ?? 'Cliente'} (${service})`}</T>
      ))}
      <T size={14} tone="muted">
        Você ainda pode salvar se quiser.
      </T>
    </View>
  );
}
