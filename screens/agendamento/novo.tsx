/*
 * Opens the appointment form filled in from the route's parameters and, after a save, returns to
 * the agenda. The form's key is joined from parameters, so a change in one of those mounts a fresh
 * form instead of keeping what was typed.
 */
import { useLocalSearchParams } from 'expo-router';

import { AppointmentForm } from '@/components/agenda/AppointmentForm';
import type { Prefill } from '@/components/agenda/form/useVisitForm';
import { useAfterBooking } from '@/components/agenda/useAfterBooking';
import { backOr } from '@/components/home/backOr';
import { today } from '@/lib/format/dates';

export default function NovoAgendamento() {
  const { id, clientId, date, time, memberId, service, value } = useLocalSearchParams<
    Prefill & Record<string, string>
  >();
  const afterBooking = useAfterBooking();
  return (
    <AppointmentForm
      key={[id, clientId, date, time, service, value].join()}
      prefill={{ id, clientId, date, time, memberId, service, value }}
      onClose={() => backOr('/agenda')}
      onSaved={(visit) => {
        // Skipped when the route carries an id; otherwise it runs before the screen is left.
        if (!id) afterBooking(visit);
        // A visit for today goes back to the plain agenda; one for another day passes its date
        // along, so that the agenda can open there.
        backOr(visit.date === today() ? '/agenda' : { pathname: '/agenda', params: { date: visit.date } });
      }}
    />
  );
}
