/*
 * Shows one queued visit as a card with its details, the reminder text and the ways to deal with
 * it. The card keeps no state of its own: it hands the item back to send or mark, and moves on
 * when its parent passes another one. The guard around it gets the visit's id, so it can tell that
 * the next visit has taken the place.
 */
import { Button, Card, T } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { wishOf } from '@/lib/agenda/atendimento/clientResponse';
import type { TomorrowQueueItem } from '@/lib/agenda/tomorrowQueue';
import type { Tomorrow } from '@/lib/agenda/useTomorrow';
import { firstName } from '@/lib/format/names';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { item: TomorrowQueueItem; tomorrow: Tomorrow };

/** Who comes next in the queue, with the message ready. */
export function NextReminder({ item, tomorrow: { textFor, mark, send } }: Props) {
  const { c } = useTheme();
  const { appt, client } = item;
  // A confirmed client is worded here and wishOf covers the rest; an empty result is filtered out
  // below, leaving just "10:00 · Corte".
  const said = appt.clientResponse === 'confirmado' ? 'já confirmou' : wishOf(appt);
  return (
    // Once one is sent the next moves up under the finger.
    <DoubleTapGuard shown={appt.id}>
      <Card accent={c.accentInk} style={{ gap: 10 }}>
        <T size={12} weight="800" tone="accent" style={{ letterSpacing: 1 }}>
          PRÓXIMO
        </T>
        <T size={22} weight="800">
          {client.name}
        </T>
        <T tone="muted">{[appt.time, appt.service, said].filter(Boolean).join(' · ')}</T>
        <T size={14} style={{ padding: 12, borderRadius: 12, backgroundColor: c.surface2 }}>
          {textFor(item)}
        </T>
        <Button
          icon="whatsapp"
          label="Abrir WhatsApp"
          accessibilityLabel={`Abrir WhatsApp para ${firstName(client.name)}`}
          onPress={() => void send(item)}
        />
        <Button small variant="ghost" label="Pular (já avisei)" onPress={() => mark(item, true)} />
      </Card>
    </DoubleTapGuard>
  );
}
