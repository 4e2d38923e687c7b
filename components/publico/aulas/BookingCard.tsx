/*
 * Shows a client's place in a group class as confirmed, waiting or cancelled. The status steers
 * what is there: a calendar entry once confirmed, the position in large figures while waiting, and
 * a way to the other classes after cancelling. The card changes nothing by itself: the button
 * calls onCancel, and a new booking object brings the new state.
 */
import { useContext } from 'react';
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { fmtLong } from '@/lib/format/dates';
import type { PublicClassBooking } from '@/lib/publico/answers';
import { CALENDAR_UID_DOMAIN } from '@/lib/publico/calendar';

import { AddToCalendar } from '../frame/AddToCalendar';
import { Button } from '../frame/Button';
import { Card } from '../frame/Card';
import { PageHost } from '../frame/PageHost';

type Props = { booking: PublicClassBooking; onCancel: () => Promise<void> };

export function BookingCard({ booking, onCancel }: Props) {
  const { open } = useContext(PageHost);
  // Without a slug a cancelled booking shows no button, as there is no address for the other
  // classes.
  const { professional, status, position, date, time, token, slug } = booking;
  // class is a reserved word, so it is read from booking instead of being taken out above under
  // its own name.
  const title = `${booking.class} · ${professional}`;
  // The live region lets a screen reader announce the change when a waiting client gets a place.
  return (
    <View aria-live="polite">
      <Card>
        <T size={13} weight="700" tone="accent" style={{ letterSpacing: 1 }}>
          {professional.toUpperCase()}
        </T>
        <T size={24} weight="800" heading={1}>
          {headlineOf(booking)}
        </T>
        {status === 'espera' && (
          <T size={56} weight="800">
            {position}º
          </T>
        )}
        <T tone="muted">
          {booking.class} · {fmtLong(date)} · {time}
        </T>
        {status === 'confirmado' && (
          <AddToCalendar ev={{ title, date, time, uid: `${token}@${CALENDAR_UID_DOMAIN}` }} />
        )}
        {status === 'espera' && (
          <T size={13} tone="muted">
            Se abrir uma vaga, você entra sozinho e esta tela mostra a confirmação.
          </T>
        )}
        {status !== 'cancelado' && (
          <Button
            variant="ghost"
            label={status === 'espera' ? 'Sair da espera' : 'Cancelar reserva'}
            onPress={onCancel}
          />
        )}
        {status === 'cancelado' && slug && (
          <Button
            variant="secondary"
            label="Ver outras aulas"
            onPress={() => open(`/aulas/${slug}`, { replace: true })}
          />
        )}
      </Card>
    </View>
  );
}

/**
 * Whatever is neither "confirmado" nor "espera" is called cancelled here, while the buttons above
 * compare with "cancelado" itself. A new status therefore needs a look at both.
 */
function headlineOf({ status, first_name }: PublicClassBooking): string {
  if (status === 'confirmado') return `Vaga confirmada, ${first_name}!`;
  return status === 'espera' ? `Você está na espera, ${first_name}` : 'Reserva cancelada';
}
