/*
 * Switches a class between open and closed for online booking, and lists its next sessions while
 * it is open. All bookings come from the shared store, are grouped by date for this class and are
 * then handed to one row per session. The link and the button that sends it appear only once there
 * is a link.
 */
import { View } from 'react-native';

import { Chip, T } from '@/components/ui';
import { bookingsByDate } from '@/lib/agenda/turmas/bookings';
import { nextSessions } from '@/lib/agenda/turmas/classes';
import type { ClassGroup } from '@/lib/agenda/turmas/records';
import { classBookings } from '@/lib/agenda/turmas/stores';
import { useOnlineClasses } from '@/lib/agenda/turmas/useOnlineClasses';
import { useToday } from '@/lib/format/useNow';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useShareText } from '@/lib/toast/useShareText';

import { BookedDay } from './BookedDay';

/**
 * How many coming sessions are listed. It counts sessions, not calendar days.
 */
const DAYS = 3;

/** Opens a class for bookings by the link, and shows who has booked. */
export function OnlineBookings({ group }: { group: ClassGroup }) {
  const { link, setOnline } = useOnlineClasses();
  const { items } = classBookings.use();
  const { sp } = useTheme();
  const share = useShareText();
  const today = useToday();
  const { name, online } = group;
  // Grouped once per render, then looked up for each session. A date without an entry gets an
  // empty list, so a session nobody has booked is still shown.
  const booked = bookingsByDate(items, group.id);
  return (
    <View style={{ alignItems: 'flex-start', gap: sp(8), marginTop: sp(18) }}>
      <Chip
        label={`${online ? '✓ ' : ''}Agenda online`}
        selected={online}
        onPress={() => void setOnline(group, !online)}
      />
      {online && (
        <>
          <T size={13} tone="muted">
            Clientes reservam aulas avulsas pelo link (vagas livres além dos fixos; fila de espera
            automática).
          </T>
          {link && (
            <>
              <T size={14} weight="700" selectable>
                {link}
              </T>
              <Chip
                label="Enviar link"
                onPress={() => share(`Reserve sua aula de ${name}: ${link}`, 'Link copiado.')}
              />
            </>
          )}
          {nextSessions(group, today, DAYS).map((day) => (
            <BookedDay key={day} group={group} day={day} bookings={booked.get(day) ?? []} />
          ))}
        </>
      )}
    </View>
  );
}
