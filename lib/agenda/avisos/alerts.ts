import { STATUS_LABEL, type Appointment } from '@/lib/data/records';
import { addDays, type Day } from '@/lib/format/dates';

import { isConfirmed, PANEL_LABEL } from '../atendimento/status';
import { isActive } from '../isActive';
import { onDay } from '../onDay';
import { isRequest } from '../onlineRequests';

/** The visits of today and tomorrow that nobody has had yet, out of the list as `useData()` gives it. */
export const soonVisits = (appointments: readonly Appointment[], today: Day): Appointment[] =>
  [today, addDays(today, 1)].flatMap((day) =>
    onDay(appointments, day).filter((visit) => isActive(visit) && !isRequest(visit)),
  );

/** What is known of a client who is still to come. */
export function comingState(visit: Appointment): string {
  if (visit.clientResponse === 'remarcar') return 'Pediu outro horário';
  if (visit.checkedInAt) return PANEL_LABEL.chegou;
  return isConfirmed(visit) ? STATUS_LABEL.Confirmado : 'Ainda não confirmou — envie o lembrete';
}
