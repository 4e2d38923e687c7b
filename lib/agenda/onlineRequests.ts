import { awaitsDeposit } from '@/lib/cobrancas/deposit';
import type { Appointment } from '@/lib/data/records';
import type { AppointmentFields } from '@/lib/data/records/operations';
import type { Day } from '@/lib/format/dates';
import { fold } from '@/lib/format/search';

import { isActive } from './isActive';
import { fromDay } from './onDay';

/** Booked by the client online, and still without the professional's answer. */
export const isRequest = ({ pendingApproval, status }: Appointment): boolean =>
  pendingApproval === true && status === 'Agendado';

/** Still to come, or nobody has marked yet how it went; and the professional has said yes to it. */
export const isAgreed = (visit: Appointment): boolean => isActive(visit) && !isRequest(visit);

/** The client waits for the professional: for an answer, for another time, or until the deposit is found in the bank. */
export const awaitsAnswer = (visit: Appointment): boolean =>
  isActive(visit) &&
  (isRequest(visit) ||
    visit.clientResponse === 'remarcar' ||
    (awaitsDeposit(visit) && visit.depositStatus === 'informado'));

/** The requests to be answered, out of the list as `useData()` gives it: in order of time. */
export const openRequests = (appointments: readonly Appointment[], today: Day): Appointment[] =>
  fromDay(appointments, today).filter(isRequest);

/**
 * The name typed with a booking, when it isn't that of the client whom the phone number belongs to: anybody can type the
 * number of somebody else.
 */
export function typedName({ bookedAs }: Appointment, clientName = ''): string | null {
  return bookedAs && fold(bookedAs).trim() !== fold(clientName).trim() ? bookedAs : null;
}

/** What changes in a request that is accepted. Whoever accepts it has found the deposit in the bank. */
export const accepted = (visit: Appointment): AppointmentFields => ({
  pendingApproval: false,
  status: 'Confirmado',
  ...(awaitsDeposit(visit) && { depositStatus: 'pago' }),
});

/** What the professional says yes to. Nobody notes money as received without reading so. */
export const acceptLabel = (visit: Appointment): string =>
  awaitsDeposit(visit) ? 'Sinal recebido' : 'Confirmar';

export const DECLINED: AppointmentFields = { pendingApproval: false, status: 'Cancelado' };
