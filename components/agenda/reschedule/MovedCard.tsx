/*
 * Tells that a visit has moved, with its new day and time, and offers to pass this on to the
 * client. The text on the card is the same one that goes to the chat, so the user reads beforehand
 * what will be sent.
 */
import { backOr } from '@/components/home/backOr';
import { Button, Card, T } from '@/components/ui';
import { rescheduleText } from '@/lib/agenda/atendimento/reschedule';
import type { Appointment, Client } from '@/lib/data/records';
import { relDay } from '@/lib/format/dates';
import { firstName } from '@/lib/format/names';
import { confirmLink } from '@/lib/perfil/publicLinks';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The visit has moved: now the client has to know. */
export function MovedCard({ a, cl }: { a: Appointment; cl?: Client }) {
  const { c, sp } = useTheme();
  const chat = useWhatsApp();
  // Built from a as it is passed, so a has to hold the new date and time already. The client may
  // be missing: without a phone the WhatsApp button is left out, while the text stays on the card.
  const text = rescheduleText(firstName(cl?.name ?? ''), a, confirmLink(a));
  return (
    <Card style={{ gap: sp(8), borderWidth: 2, borderColor: c.accentInk }}>
      <T size={13} weight="800" tone="accent" style={{ letterSpacing: 1 }}>
        REMARCADO
      </T>
      <T size={24} weight="800" accessibilityLiveRegion="polite">{`${relDay(a.date)} às ${a.time}`}</T>
      <T size={14} tone="muted">
        {text}
      </T>
      {cl?.phone && (
        <Button icon="whatsapp" label="Avisar pelo WhatsApp" onPress={() => chat(cl.phone, text)} />
      )}
      <Button variant="ghost" label="Voltar ao atendimento" onPress={() => backOr('/agenda')} />
    </Card>
  );
}
