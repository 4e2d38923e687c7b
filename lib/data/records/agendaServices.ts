import type { Changes } from './recordsIn';
import type { Lists } from './store';

import type { Appointment, Client } from './';

/**
 * What other areas do when the agenda changes: reminders on this phone, the external calendar, the question for a
 * review. They install it here when the app starts, because records don't know who follows them.
 */
export interface AgendaServices {
  scheduleForAppointment(appointment: Appointment, client: Client | undefined): Promise<void>;
  cancelForAppointment(id: string): Promise<void>;
  rescheduleAll(appointments: Appointment[], clients: Client[]): Promise<void>;
  autoSyncIcs(): Promise<void>;
  successMoment(): Promise<void>;
}

let services: Partial<AgendaServices> = {};

export function installAgendaServices(more: Partial<AgendaServices>): void {
  services = { ...services, ...more };
}

/** More changes than these at once, and planning everything anew is less work. */
const MANY = 30;

/** The lists were read: at the start of the app. */
export function agendaOpened({ appointments, clients }: Lists): void {
  ignoreFailure(services.rescheduleAll?.(appointments, clients));
  ignoreFailure(services.autoSyncIcs?.());
}

/** Appointments changed, here or on another device: nobody is reminded of a visit that was cancelled elsewhere. */
export function agendaChanged(changed: Changes['appointments'], { appointments, clients }: Lists): void {
  if (changed.size > MANY) return ignoreFailure(services.rescheduleAll?.(appointments, clients));
  for (const [id, appointment] of changed) {
    if (!appointment) ignoreFailure(services.cancelForAppointment?.(id));
    else {
      const client = clients.find((one) => one.id === appointment.clientId);
      ignoreFailure(services.scheduleForAppointment?.(appointment, client));
    }
  }
}

/** A payment was received: the toast and the confetti come first. */
export function paymentReceived(): void {
  setTimeout(() => ignoreFailure(services.successMoment?.()), 2500);
}

/** All clients of tomorrow were written to; WhatsApp is still in front. */
export function tomorrowReminded(): void {
  setTimeout(() => ignoreFailure(services.successMoment?.()), 3000);
}

/** None of it may stop the work with the records. */
function ignoreFailure(work: Promise<void> | undefined): void {
  work?.catch(() => undefined);
}
