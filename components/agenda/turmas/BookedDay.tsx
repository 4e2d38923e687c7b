import { View } from 'react-native';

import { T } from '@/components/ui';
import { onlineSpots } from '@/lib/agenda/turmas/bookings';
import type { ClassBooking, ClassGroup } from '@/lib/agenda/turmas/records';
import { useCancelBooking } from '@/lib/agenda/turmas/useCancelBooking';
import { fmtLong, type Day } from '@/lib/format/dates';

import { Heading } from './Heading';
import { PersonRow } from './PersonRow';

type Props = { group: ClassGroup; day: Day; bookings: ClassBooking[] };

/** Who has booked one day of a class by the link. */
export function BookedDay({ group, day, bookings }: Props) {
  const cancel = useCancelBooking();
  return (
    <View style={{ alignSelf: 'stretch' }}>
      <Heading>{`${fmtLong(day)} · ${onlineSpots(group, bookings)} vaga(s) online`}</Heading>
      {bookings.length === 0 && (
        <T size={14} tone="muted">
          Sem reservas.
        </T>
      )}
      {bookings.map((booking) => (
        <PersonRow
          key={booking.id}
          text={booking.status === 'confirmado' ? `✓ ${booking.name}` : `⏳ ${booking.name} (espera)`}
          action="Cancelar"
          accessibilityLabel={`Cancelar a reserva de ${booking.name}`}
          onPress={() => void cancel(booking, group)}
        />
      ))}
    </View>
  );
}
