/*
 * Offers one visit in two ways: as a Google Calendar address opened outside the page, or as an
 * .ics text passed to shareFile. Both are built from the same event, and only when their button is
 * pressed.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { googleCalUrl, icsEvent, type CalendarEvent } from '@/lib/publico/calendar';
import { openOutside } from '@/native/links';
import { shareFile } from '@/native/shareFile';

import { Button } from './Button';

/** Puts a visit into the client's own calendar. */
export function AddToCalendar({ ev }: { ev: CalendarEvent }) {
  // Whoever closes the share sheet has nothing to be told.
  const share = () =>
    void shareFile(`horario-${ev.date}.ics`, icsEvent(ev), 'text/calendar').catch(() => undefined);
  // Both handlers drop their promise with void, so Button gets nothing to wait for. Equal flex
  // gives each button half of the row.
  return (
    <View style={{ gap: 8 }}>
      <T size={13} weight="600" tone="muted">
        Salvar na sua agenda
      </T>
      <View style={{ flexDirection: 'row', gap: 10 }}>
        <Button
          small
          stacked
          variant="secondary"
          icon="agenda"
          label="Google Agenda"
          onPress={() => void openOutside(googleCalUrl(ev))}
          style={{ flex: 1 }}
        />
        <Button
          small
          stacked
          variant="secondary"
          icon="download"
          label="iPhone / Outlook"
          onPress={share}
          style={{ flex: 1 }}
        />
      </View>
    </View>
  );
}
