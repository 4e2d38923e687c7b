import { View } from 'react-native';

import { Ico, T } from '@/components/ui';
import { Press } from '@/components/ui/Press';
import type { TomorrowQueueItem } from '@/lib/agenda/tomorrowQueue';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { item: TomorrowQueueItem; last: boolean; onSend: () => void; onSwitch: () => void };

/** A press sends the reminder, a long one only changes its mark. */
export function ReminderRow({ item: { appt, client, sent }, last, onSend, onSwitch }: Props) {
  const { c, fs, sp } = useTheme();
  return (
    <Press
      label={`${client.name}, ${appt.time} · ${appt.service}, ${sent ? 'enviado' : 'enviar'}`}
      onPress={onSend}
      onLongPress={onSwitch}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        minHeight: 56,
        paddingVertical: sp(10),
        borderBottomWidth: last ? 0 : 1,
        borderBottomColor: c.border,
      }}
    >
      <Ico
        name={sent ? 'checkmark-circle' : 'ellipse-outline'}
        size={fs(24)}
        color={sent ? c.green : c.muted}
      />
      <View style={{ flex: 1 }}>
        <T size={15} weight="600">
          {client.name}
        </T>
        <T size={13} tone="muted">{`${appt.time} · ${appt.service}`}</T>
      </View>
      <T size={14} weight="700" tone={sent ? 'muted' : 'accent'}>
        {sent ? 'enviado' : 'enviar'}
      </T>
    </Press>
  );
}
