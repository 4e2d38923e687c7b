/*
 * Draws one visit of the reminder queue as a single pressable row. The item's sent flag picks
 * icon, colour and closing word together, and both kinds of press go to callbacks of the parent.
 * Nothing is stored here, so the mark changes only once the parent passes a changed item.
 */
import { Fill, Ico, T } from '@/components/ui';
import { Press } from '@/components/ui/Press';
import { longestWord } from '@/components/ui/textWidth';
import { wishOf } from '@/lib/agenda/atendimento/clientResponse';
import type { TomorrowQueueItem } from '@/lib/agenda/tomorrowQueue';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { item: TomorrowQueueItem; last: boolean; onSend: () => void; onSwitch: () => void };

/** A press sends the reminder, a long one only changes its mark. */
export function ReminderRow({ item: { appt, client, sent }, last, onSend, onSwitch }: Props) {
  const { c, fs, sp } = useTheme();
  const about = [appt.time, appt.service, wishOf(appt)].filter(Boolean).join(' · ');
  // Ends the spoken label too, so a screen reader hears what the icon shows by shape and colour,
  // as in "Ana Lima, 10:00 · Corte, enviar".
  const next = sent ? 'enviado' : 'enviar';
  return (
    <Press
      label={`${client.name}, ${about}, ${next}`}
      onPress={onSend}
      onLongPress={onSwitch}
      style={{
        flexDirection: 'row',
        flexWrap: 'wrap',
        alignItems: 'center',
        columnGap: 12,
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
      <Fill least={15 * longestWord(client.name)}>
        <T size={15} weight="600">
          {client.name}
        </T>
        <T size={13} tone="muted">
          {about}
        </T>
      </Fill>
      <T size={14} weight="700" tone={sent ? 'muted' : 'accent'} style={{ marginLeft: 'auto' }}>
        {next}
      </T>
    </Press>
  );
}
