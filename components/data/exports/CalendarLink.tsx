/*
 * Shows the calendar's subscription link, or a single button to create it while there is none.
 * Once it exists, the person can copy it, open it in a calendar or have a new one made.
 */
import { Button, Row, T } from '@/components/ui';
import { googleSubscribeLink, subscribeLink } from '@/lib/agenda/calendarLink';
import { useCalendarLink } from '@/lib/agenda/useCalendarLink';
import { useCopyText } from '@/lib/toast/useCopyText';
import { openOutside } from '@/native/links';

/** The address that keeps other calendars up to date, and the ways to get it there. */
export function CalendarLink() {
  // Both buttons that call make show busy; false asks for the first link, true for a new one in
  // place of the present.
  const { link, busy, make } = useCalendarLink();
  const copy = useCopyText();
  if (!link) {
    return (
      <Row>
        <Button
          small
          icon="calendar-outline"
          label="Criar link para o Google Agenda"
          loading={busy}
          onPress={() => void make(false)}
        />
      </Row>
    );
  }
  // Gets an address derived from the link, not the link itself. If it cannot be opened, nothing
  // happens on screen.
  const open = (address: string) => void openOutside(address).catch(() => undefined);
  return (
    <Row>
      <T size={13} selectable style={{ width: '100%' }}>
        {link}
      </T>
      <Button
        small
        icon="copy-outline"
        label="Copiar link"
        onPress={() => copy(link, 'Link copiado. No Google Agenda: Outras agendas › Do URL.')}
      />
      <Button
        small
        variant="secondary"
        label="Abrir no Google Agenda"
        onPress={() => open(googleSubscribeLink(link))}
      />
      <Button small variant="secondary" label="Assinar no iPhone" onPress={() => open(subscribeLink(link))} />
      <Button small variant="ghost" label="Gerar novo link" loading={busy} onPress={() => void make(true)} />
    </Row>
  );
}
