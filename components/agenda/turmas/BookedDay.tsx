/*
 * Shows the online bookings of a class on one day, with the spots that are left and a way to
 * cancel each booking. A day off changes only the texts at the top.
 */
import { View } from 'react-native';

import { Nothing, T } from '@/components/ui';
import { blockedBy } from '@/lib/agenda/horarios/daysOff';
import { onlineSpots, tooManyOn } from '@/lib/agenda/turmas/bookings';
import type { ClassBooking, ClassGroup } from '@/lib/agenda/turmas/records';
import { useCancelBooking } from '@/lib/agenda/turmas/useCancelBooking';
import { fmtLong, type Day } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { Heading } from './Heading';
import { PersonRow } from './PersonRow';

/**
 * `bookings` is shown and counted as it comes, without a look at the day, so the caller has to
 * pass those of `day` alone.
 */
type Props = { group: ClassGroup; day: Day; bookings: ClassBooking[] };

/** Who has booked one day of a class by the link. */
export function BookedDay({ group, day, bookings }: Props) {
  const cancel = useCancelBooking();
  // On a day off the heading says 0 spots and the warning about too many people gives way to the
  // reason. The bookings stay listed, so they can still be cancelled.
  const dayOff = blockedBy(useProfile().profile.timeOff, day);
  const tooMany = tooManyOn(group, bookings);
  return (
    <View style={{ alignSelf: 'stretch' }}>
      <Heading>{`${fmtLong(day)} · ${dayOff ? 0 : onlineSpots(group, bookings)} vaga(s) online`}</Heading>
      {dayOff && (
        <T size={14} tone="muted">
          {`Sem aula: ${dayOff.label}.`}
        </T>
      )}
      {tooMany > 0 && !dayOff && (
        <T size={14} weight="700" tone="warn">
          {`${counted(tooMany, 'pessoa')} a mais do que as vagas.`}
        </T>
      )}
      {bookings.length === 0 && <Nothing size={14}>Sem reservas.</Nothing>}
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
