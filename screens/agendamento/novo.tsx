import { useLocalSearchParams } from 'expo-router';

import { useActions } from '@/components/agenda/ActionsProvider';
import { AppointmentForm } from '@/components/agenda/AppointmentForm';
import type { Prefill } from '@/components/agenda/form/useVisitForm';
import { backOr } from '@/components/home/backOr';
import type { Appointment } from '@/lib/data/records';

/** The form has to be gone before the message to the client comes up. */
const LEAVING = 300;

export default function NovoAgendamento() {
  const { id, clientId, date, time, memberId } = useLocalSearchParams<Prefill & Record<string, string>>();
  const { confirmMsg } = useActions();
  const offerConfirmation = (visit: Appointment) => {
    if (!id) setTimeout(() => confirmMsg(visit), LEAVING);
  };
  return (
    <AppointmentForm
      key={[id, clientId, date, time].join()}
      prefill={{ id, clientId, date, time, memberId }}
      onClose={() => backOr('/agenda')}
      onSaved={offerConfirmation}
    />
  );
}
