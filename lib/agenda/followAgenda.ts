import type { Appointment } from '@/lib/data/records';
import type { Lists } from '@/lib/data/records/store';

import {
  cancelForAppointment,
  notificationsSupported,
  rescheduleAll,
  scheduleForAppointment,
} from './notifications';

/** More changes than these at once, and planning everything anew is less work. */
const MANY = 30;

/** The lists were read, at the start of the app: the notices of visits follow them. */
export function agendaOpened({ appointments, clients }: Lists): void {
  if (notificationsSupported) ignoreFailure(rescheduleAll(appointments, clients));
}

/** Appointments changed, here or on another device: nobody is reminded of a visit that was cancelled elsewhere. */
export function agendaChanged(
  changed: ReadonlyMap<string, Appointment | null>,
  { appointments, clients }: Lists,
): void {
  if (!notificationsSupported) return;
  if (changed.size > MANY) return ignoreFailure(rescheduleAll(appointments, clients));
  for (const [id, appointment] of changed) {
    if (!appointment) ignoreFailure(cancelForAppointment(id));
    else {
      const client = clients.find((one) => one.id === appointment.clientId);
      ignoreFailure(scheduleForAppointment(appointment, client));
    }
  }
}

/** None of it may stop the work with the records. */
function ignoreFailure(work: Promise<void>): void {
  work.catch(() => undefined);
}
